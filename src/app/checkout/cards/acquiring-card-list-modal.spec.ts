/*
 * Plays through the ways to pay in the card sheet: with a saved card, with another card for once,
 * and with one that is registered first. Each case renders the sheet with mocked requests and a
 * mocked registration sheet, taps its way to the apply button and then compares three things: what
 * the sheet closed with, whether registration was opened, and what the cart state holds. The cases
 * differ only in the optional fields, whose absence stands for the usual course.
 */
import { TestBed } from '@angular/core/testing';
import { cartTestBed } from '../../../testing/cart-test-bed';
import type { SavedCard } from '../../core/records/buyer';
import { SheetHandle } from '../../core/sheets/sheet-handle';
import { CartStateService } from '../../order/cart-state/cart-state-service';
import { AcquiringCardsStore } from '../../order/customer/acquiring-cards-store';
import { ShopSettingsStore } from '../../order/settings/shop-settings-store';
import { AcquiringCardListModal } from './acquiring-card-list-modal';

const card: SavedCard = { id: 'm', card_type: 'MIR', card_number: '2200701234564242777' };
/**
 * Same number as the saved card, so only the id tells them apart.
 */
const newCard = (id: string): SavedCard => ({ ...card, id, is_recurrent: true });
const another = 'Оплатить другой картой';

/**
 * Without taps the guest stays with another card, which is chosen from the start.
 */
interface Case {
  name: string;
  bank?: 'sber';
  taps?: string;
  /** The sheet has its list, and the app has lost its own. */
  isListLost?: true;
  savesIt?: false;
  fromOrderPage?: true;
  /** What the bank's page closes with. */
  registers?: boolean;
  /** The cards that the platform knows afterwards. */
  added?: SavedCard[];
  /**
   * The arguments of all calls to close, in one list. Empty means that the sheet has stayed open.
   */
  closesWith: unknown[];
}

describe('AcquiringCardListModal', () => {
  it.each<Case>([
    { name: 'a saved card', taps: '2200 7012 3456 4242777', closesWith: [true] },
    {
      name: 'a saved card at the counter, though the app has lost its own list',
      taps: '2200 7012 3456 4242777',
      isListLost: true,
      fromOrderPage: true,
      closesWith: [true],
    },
    { name: 'another card for once', savesIt: false, closesWith: [true] },
    { name: 'another card that the bank saves with the payment', bank: 'sber', closesWith: [true] },
    { name: 'another card, which is registered first', registers: true, closesWith: [] },
    {
      name: 'another card at the counter, where it is registered, too',
      fromOrderPage: true,
      registers: true,
      added: [newCard('new')],
      closesWith: ['new'],
    },
    {
      name: 'another card at the counter, when the app learns only meanwhile which ones there were',
      isListLost: true,
      fromOrderPage: true,
      registers: true,
      added: [newCard('new')],
      closesWith: ['new'],
    },
    {
      name: 'a card that they still have to choose, when nobody knows which one was registered at the counter',
      fromOrderPage: true,
      registers: true,
      added: [newCard('new'), newCard('from elsewhere')],
      closesWith: [],
    },
    {
      name: 'no other card at the counter when the bank refuses it',
      fromOrderPage: true,
      registers: false,
      added: [newCard('from elsewhere')],
      closesWith: [false],
    },
  ])(
    'lets the guest pay with $name',
    async ({ bank, taps, isListLost, savesIt, fromOrderPage, registers, added = [], closesWith }) => {
      const around = cartTestBed();
      const close = vi.fn();
      TestBed.overrideProvider(SheetHandle, { useValue: { close } });
      // The standing answer, given whenever no one-time answer is queued.
      around.api.loadAcquiringCard.mockResolvedValue({ data: [card] });
      if (isListLost) {
        // The first load succeeds and the second is rejected. Any later one falls back to the
        // standing answer.
        around.api.loadAcquiringCard.mockResolvedValueOnce({ data: [card] }).mockRejectedValueOnce('lost');
      }
      // Stands in for the registration sheet and resolves to what the bank's page would close
      // with.
      around.nav.openModal.mockImplementation(async () => {
        // Loaded before the answer changes, so the app's own list still lacks the new cards. In
        // the other order they would already count as known, and none could be told apart as new.
        await TestBed.inject(AcquiringCardsStore).load();
        // From here on the platform knows the added cards. One new id can be picked by comparison;
        // with two the sheet can't tell which was registered, and stays open.
        around.api.loadAcquiringCard.mockResolvedValue({ data: [card, ...added] });
        return registers;
      });
      TestBed.inject(ShopSettingsStore).setData({
        acquiring_id: 'bank-1',
        acquiring_type: bank ?? 'other',
      });

      const sheet = TestBed.createComponent(AcquiringCardListModal);
      const inputs = { selectMode: true, onlyRecurrent: true, fromOrderPage: !!fromOrderPage };
      for (const [name, value] of Object.entries(inputs)) sheet.componentRef.setInput(name, value);
      await sheet.whenStable();
      const element = sheet.nativeElement as HTMLElement;
      // Finds a button by its whole trimmed text, so the groups of digits must match: 2200 7012
      // 3456 and then the last seven together.
      const button = (name: string) =>
        [...element.querySelectorAll('button')].find(({ textContent }) => textContent.trim() === name)!;
      // The cards arrive asynchronously, and tapping before that would fail on a missing button.
      await vi.waitFor(() => expect(button('2200 7012 3456 4242777')).toBeDefined());
      expect(button(another).ariaPressed).toBe('true');
      if (taps) button(taps).click();
      // Saving is switched on at first, so one click turns it off.
      if (savesIt === false) element.querySelector('input')!.click();
      button('Применить').click();
      await sheet.whenStable();
      // The button is enabled again when the work behind it has ended. Checked earlier, the calls
      // to close might still be incomplete.
      await vi.waitFor(() => expect(button('Применить').disabled).toBe(false));

      expect(close.mock.calls.flat()).toEqual(closesWith);
      expect(around.api.loadAcquiringCard).toHaveBeenCalledWith(
        { acquiring_id: 'bank-1', only_recurrent: true },
        true,
      );
      // Compared with undefined because a refusal, false, also has to have opened the
      // registration.
      expect(around.nav.openModal.mock.calls.map(([id, inputs]) => [id, inputs])).toEqual(
        registers !== undefined ? [['AcquiringCardAddModal', { acquiringId: 'bank-1' }]] : [],
      );
      const { acquiringCardId, newCardPayment } = TestBed.inject(CartStateService);
      // A tapped card has to be in the app's list even where that list was lost. Without a tap the
      // id is null, which the list doesn't contain.
      expect(TestBed.inject(AcquiringCardsStore).has(acquiringCardId)).toBe(!!taps);
      // A saved card and a new one exclude each other: either the id is set or the new card
      // payment is active.
      expect([acquiringCardId, newCardPayment]).toEqual([
        taps ? 'm' : null,
        { isActive: !taps, isBind: savesIt !== false },
      ]);
    },
  );
});
