/*
 * Checks which code the page asks for and which card it names beside it, with the card store, the
 * code service, navigation and the sheet handle replaced by small fakes. The fakes share state:
 * `saved` is what loading brings, `list` is what the page knows, and a faked card sheet changes
 * the list or the chosen card before it resolves. The later tests hold a promise back to check
 * what happens when an answer comes too late.
 */
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideAppStores } from '../../../testing/app-stores';
import { OrderCodeService } from '../../core/cashier-code/order-code-service';
import { NavService } from '../../core/navigation/nav-service';
import type { SavedCard } from '../../core/records/buyer';
import { SheetHandle } from '../../core/sheets/sheet-handle';
import { CartStateService } from '../../order/cart-state/cart-state-service';
import { AcquiringCardsStore } from '../../order/customer/acquiring-cards-store';
import { OrderCodePage } from './order-code-page';

/**
 * The number equals the id, so the title shown on the page tells directly which card it is.
 */
const card = (id: string): SavedCard => ({ id, is_recurrent: true, card_type: 'mir', card_number: id });

describe('OrderCodePage', () => {
  const getCodeHtml = vi.fn();
  const openModal = vi.fn();
  const list = signal<SavedCard[]>([]);
  /** What the platform knows. */
  let saved: SavedCard[];
  let sheet: { isClosed: boolean };
  let cartState: CartStateService;

  beforeEach(() => {
    // The code text names the card it was made for, which lets a test see whether code and card
    // belong together.
    getCodeHtml.mockReset().mockImplementation(async (_type, cardId) => [`code ${cardId ?? 'of the buyer'}`]);
    openModal.mockReset();
    list.set([]);
    saved = [card('A'), card('B')];
    sheet = { isClosed: false };
    const find = (id: unknown) => list().find((known) => known.id === id);
    const cards = {
      list,
      // Loading copies `saved` into the signal, so the list is empty until the page has asked for
      // it.
      load: async () => list.set(saved),
      cardListExists: () => list().length > 0,
      has: (id: unknown) => !!find(id),
      getTitle: (id: unknown) => find(id)?.card_number ?? '',
    };
    TestBed.configureTestingModule({
      providers: [
        provideAppStores(),
        { provide: AcquiringCardsStore, useValue: cards },
        { provide: OrderCodeService, useValue: { getCodeHtml } },
        { provide: NavService, useValue: { openModal } },
        { provide: SheetHandle, useValue: sheet },
      ],
    });
    cartState = TestBed.inject(CartStateService);
  });

  async function open(inputs: object) {
    const page = TestBed.createComponent(OrderCodePage);
    // The payment type goes in as the string '3' and is expected in the calls as the number 3. The
    // inputs of a case come last and override these defaults.
    const all = { cardPaymentEnabled: true, codeTypeCommon: 1, codeTypePayment: '3', ...inputs };
    for (const [name, value] of Object.entries(all)) page.componentRef.setInput(name, value);
    await page.whenStable();
    // Gives undefined where the element is missing, which differs from the empty string of an
    // element without text.
    const text = (selector: string) => page.nativeElement.querySelector(selector)?.textContent.trim();
    return { page, shown: () => [text('.codes'), text('.card b')] };
  }

  // Acts as a card sheet in which the guest picks a card, or with null ends up with none: the
  // choice goes through the cart state, not through the result.
  const chooses = (id: string | null) => async () => {
    cartState.setAcquiringCardId(id);
    return true;
  };
  // Here the new card's id is the result of the sheet, and the chosen card isn't set. The page has
  // to take the card from what the sheet returns.
  const registers = (id: string) => async () => {
    list.update((cards) => [...cards, card(id)]);
    return id;
  };
  // The prompt and the card name when no card is chosen. Where card payment is disabled, only the
  // prompt is expected, and the card's name is missing altogether.
  const noCard = ['Выберите банковскую карту для оплаты', 'Не выбрана'];

  it.each([
    { name: 'the buyer', inputs: {}, asked: [[1]], shows: ['code of the buyer', undefined] },
    { name: 'the chosen card', chosen: 'B', asked: [[3, 'B']], shows: ['code B', 'B'] },
    {
      name: 'the card that the guest chooses now',
      sheet: chooses('A'),
      asked: [[3, 'A']],
      shows: ['code A', 'A'],
    },
    { name: 'a card that was deleted', chosen: 'gone', sheet: chooses(null), asked: [], shows: noCard },
    { name: 'no card', sheet: async () => undefined, asked: [], shows: noCard },
    {
      name: 'a card that the guest has registered instead',
      sheet: registers('new'),
      asked: [[3, 'new']],
      shows: ['code new', 'new'],
    },
    {
      name: 'no card, where none can be chosen',
      inputs: { cardPaymentEnabled: false, cardPaymentSelected: true },
      asked: [],
      shows: [noCard[0], undefined],
    },
  ])('shows the code of $name', async ({ inputs, chosen, sheet, asked, shows }) => {
    if (chosen) cartState.setAcquiringCardId(chosen);
    if (sheet) openModal.mockImplementation(sheet);
    const { shown } = await open(inputs ?? { cardPaymentSelected: true });
    await vi.waitFor(() => {
      expect(shown()).toEqual(shows);
      // A case without a faked sheet also proves that none was opened: a known card needs no
      // question.
      expect(openModal).toHaveBeenCalledTimes(sheet ? 1 : 0);
    });
    expect(getCodeHtml.mock.calls).toEqual(asked);
  });

  // The last value counts all openings. In the second case the click itself opens the sheet once,
  // and the list that arrives afterwards must not open it again.
  it.each<[string, () => unknown, opened: number]>([
    ['the page is closed', () => (sheet.isClosed = true), 0],
    ['the guest has seen it already', () => document.querySelector<HTMLElement>('.card')!.click(), 1],
  ])('doesn’t open a list that comes late, when %s', async (_case, meanwhile, opened) => {
    let listComes!: () => void;
    // The real fake is taken before the spy replaces it; looked up later, `load` would be the spy
    // and call itself.
    const { load } = TestBed.inject(AcquiringCardsStore);
    const late = new Promise<void>((resolve) => (listComes = resolve));
    vi.spyOn(TestBed.inject(AcquiringCardsStore), 'load').mockImplementation(() =>
      late.then(() => load(true)),
    );
    const { page } = await open({ cardPaymentSelected: true });
    meanwhile();
    listComes();
    // Only when the list has arrived does the count below mean anything; before that the sheet
    // couldn't have been opened by it.
    await vi.waitFor(() => expect(list()).toEqual(saved));
    await page.whenStable();
    expect(openModal).toHaveBeenCalledTimes(opened);
  });

  it('never shows the code of one card beside the name of another', async () => {
    cartState.setAcquiringCardId('A');
    const { page, shown } = await open({ cardPaymentSelected: true });
    let answer!: (codes: string[]) => void;
    // Only the next request, the one for card B, hangs. Later ones fall back to the default fake
    // and answer at once.
    getCodeHtml.mockReturnValueOnce(new Promise((resolve) => (answer = resolve)));
    openModal.mockImplementationOnce(chooses('B'));
    page.nativeElement.querySelector('.card').click();
    // While the code of B is on its way the code is empty, and the code of A must not stand beside
    // the name B.
    await vi.waitFor(() => expect(shown()).toEqual(['', 'B']));

    openModal.mockImplementationOnce(chooses('A'));
    page.nativeElement.querySelector('.card').click();
    await vi.waitFor(() => expect(shown()).toEqual(['code A', 'A']));
    // The answer for B arrives when A is chosen again, and it must not replace the code of A.
    answer(['code B']);
    await page.whenStable();
    expect(shown()).toEqual(['code A', 'A']);
  });
});
