import { inputBinding, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideAppStores } from '../../testing/app-stores';
import { organizations, type Brand } from '../core/deployment/organizations';
import { NavService } from '../core/navigation/nav-service';
import { PageData } from '../core/page-data/page-data';
import { GLOBAL_WINDOW } from '../core/platform/global-window';
import { PlatformService } from '../core/platform/platform-service';
import type { BalanceCard, MainPageContent } from '../core/records/main-page';
import type { AppSettings } from '../core/records/start';
import { AuthService } from '../core/session/auth-service';
import { AppSettingsStateService } from '../core/settings/app-settings-state-service';
import { StyleStateService } from '../core/settings/style-state-service';
import { PhoneCountryService } from '../core/phone/phone-country-service';
import { OrderTypesOnOffer } from '../order/type/order-types-on-offer';
import type { OrderType } from '../core/records/order-type';
import { BrandCards } from './brand-cards';
import { MainPageBlockCardComponent } from './main-page-block-card-component';

/**
 * The sums are chosen to be told apart: 240 + 300 + 95.5 = 635.5 in total, and 540 without the
 * bonuses of promotions. One of them is a string, so cards have to cope with both kinds. The group
 * has a name and a percentage, which some cards show separately.
 */
const buyer = {
  isLoggedIn: true,
  name: 'Анна Мария Петрова',
  phone: '79161234567',
  group: 'Друг 7%',
  payment_amount: 1234.99,
  card: { balance_total: 635.5, balance_accumulated: 240, balance_present: '300.00', balance_action: 95.5 },
} as unknown as MainPageContent;

/** What the card says to this buyer, and where its taps lead. */
const facesForBuyers: [brand: Brand, words: string, leadsTo: string][] = [
  ['pelta', 'статус Друг 7% кэшбэк бонусы 635.5', 'profile OrderCodeTypePage'],
  ['varnel', 'ПРОФИЛЬ: 79161234567 БАЛАНС: 635.5', 'profile'],
  [
    'olbris',
    'Профиль 79161234567 Баланс бонусов 635.5 Статус карты друг 7%',
    'profile profile profile OrderCodePage',
  ],
  ['mirtelle', '635.5 баллов Анна Мария Петрова 79161234567', ''],
  ['dostrelov', 'Статус: Анна Мария Петрова Друг 7% 540 бонусы 95.5 фишки', 'OrderCodePage'],
  ['kavrino', '+7 916 123 45 67 Анна Мария Баланс: 635.5 Показать код', 'OrderCodePage'],
  ['ambrelo', 'Статус: Карта Друг 7% Бонусы: 635.5', 'profile'],
  [
    'sovanteq',
    '79161234567 Бонусный баланс 635.5 Акционный баланс 95.5 Мои заказы QR-код Покажите код на кассе',
    'OrderCodePage purchases OrderCodePage',
  ],
  [
    'brulavo',
    'Статус Друг 7% Баланс 540 показать карту Мои подарки Забрать 0',
    'profile OrderCodePage OrderCodePage',
  ],
  ['fennick', 'По акциям 95.5 Бонусы 540', 'profile'],
  ['hortella', '+7 916 123 45 67 635.5 Бонусы Друг 7% Статус', 'profile'],
  ['zelmirov', 'Друг 7% 635.5', 'OrderCodePage'],
  ['quintara', 'Друг 7% БАЛАНС 635.5Р ОБЩАЯ СУММА 1234 Р', 'OrderCodePage'],
  ['talverin', '635.5 Бонусов Анна Мария Петрова Друг 7%', 'OrderCodePage'],
  [
    'rasmovin',
    'Баланс бонусов 635.5 Статус карты Друг 7% Ваши звезды Подробнее 300.00',
    'profile profile OrderCodePage',
  ],
  ['peskavo', '635.5 БОНУСОВ Анна Мария Петрова 79161234567', 'profile OrderCodePage'],
  ['lindqorGroup', 'друг 7% 635.5', 'OrderCodePage'],
  ['morvesta', 'Анна Мария Петрова', 'profile'],
  ['galvoria', 'Баланс 540 Депозит 95.5', 'profile df6eaff2-8c83-fc61-611c-da2f22597f87'],
  ['vey6', 'Друг 7% Анна Мария Петрова', 'OrderCodePage'],
  ['krolm', '79161234567 Баланс бонусов 635.5 Статус карты друг 7%', 'profile profile profile OrderCodePage'],
  [
    'krolmKz',
    '79161234567 Баланс бонусов 635.5 Статус карты друг 7%',
    'profile profile profile OrderCodePage',
  ],
  [
    'krolmBy',
    '79161234567 Баланс бонусов 635.5 Статус карты друг 7%',
    'profile profile profile OrderCodePage',
  ],
  ['sevrin', '635.5', 'OrderCodePage'],
  ['sevrinUz', '635.5', 'OrderCodePage'],
  [
    'tobrazel',
    'Баланс: 635.5 Карта Друг 7% 79161234567 Анна Мария Петрова Показать код Профиль',
    'OrderCodePage profile',
  ],
  ['tesmaro', 'Карта бонусов См.примеры Профиль: 79161234567 Баланс: 635.5', 'profile'],
  ['felvaro', 'Статус: Карта 3% Бонусы: 635.5 Профиль: 79161234567', 'profile'],
  ['umbrick', 'Баланс 635.5 Карта 79161234567', 'OrderCodePage'],
  ['neltavi', 'Анна Мария Петрова 79161234567 Бонусы 635.5', 'OrderCodePage'],
  ['pordalux', '79161234567 635.5', 'profile'],
  ['wexburn', 'Статус карты 7% Баланс бонусов 335.5 Мои подарки Забрать 1', 'OrderCodePage OrderCodePage'],
  [
    'tilvana',
    'Анна Мария Петрова 4567 Статус Друг 7% Бонусы Накопленные 240 Подарочные 300.00',
    'OrderCodePage',
  ],
  ['brendo', 'Профиль 79161234567 635.5 Бонусов Друг 7% Статус', 'profile'],
  ['volteka', 'Друг 7% 635.5', 'profile profile OrderCodePage'],
  ['gruvik', '79161234567 Доставка С собой 635.5 бонусы Друг 7% статус', 'profile'],
  [
    'selmarin',
    'место, куда хочется возвращаться Привет, Анна Мария Петрова! Баланс баллов 635.5 баллов Мой статус Друг 7%',
    'OrderCodePage',
  ],
  ['plumeta', '635.5 Бонусы Друг 7% Статус', 'OrderCodePage'],
  ['yardelo', '635.5 Бонусы Друг 7% Статус', 'OrderCodePage'],
  ['hazmira', 'Анна Мария Петрова +79161234567 635.5 Друг 7%', 'profile'],
  ['trevolon', 'Бонусы 635.5 Статус Друг 7%', 'OrderCodePage'],
  ['qel', 'Статус Бонусы 635.5', 'OrderCodePage'],
  ['ostraval', 'Анна Мария Петрова +79161234567 Бонусов 635.5 Статус Друг 7%', 'OrderCodePage'],
  [
    'navelix',
    'Статус Друг 7% Бонусы 635.5 Анна Мария Петрова +79161234567 240 - накопленные, 300.00 - подарочные, 95.5 - акционные',
    'OrderCodePage',
  ],
  ['elvork', 'Бонусы 635.5 Статус Друг 7%', 'profile'],
  ['jorvane', 'Баланс 635.5 Статус Друг 7%', 'OrderCodePage'],
  ['kastilo', 'Анна Мария Петрова, Может кофе? 635.5 Б Друг 7%', 'OrderCodePage'],
];

/**
 * A brand gets the tests for guests, pictures and missing sums by having a row in the table above.
 */
const brandsWithCards = facesForBuyers.map(([brand]) => brand);

/**
 * One special case of a card. Content and card replace single fields of the buyer above, and the
 * rest stays.
 */
interface Rule {
  brand: Brand;
  content?: Partial<MainPageContent>;
  card?: BalanceCard;
  shows: string;
  /**
   * Must not appear anywhere in the card's text. Without it, nothing is checked for absence.
   */
  hides?: string;
}

/**
 * Exceptions that the common buyer doesn't reach. The word for points follows the number: 21 балл,
 * 1.5 балла, -112 баллов. Some expected texts run on into the next part to prove that nothing
 * stands between: in "Скидка 25% 7" the last 7 is the first digit of the phone number, and in
 * "635.5 7916" an empty group has left no trace. Sums that earn gifts are rounded down: 1049 gives
 * 2 where the common 95.5 gives 0.
 */
const rules: Rule[] = [
  { brand: 'pelta', content: { group: ' Друг 7%' }, shows: 'статус Друг кэшбэк 7% бонусы' },
  { brand: 'mirtelle', card: { balance_total: 21 }, shows: '21 балл Анна' },
  { brand: 'mirtelle', card: { balance_total: 1.5 }, shows: '1.5 балла' },
  { brand: 'mirtelle', card: { balance_total: -112 }, shows: '-112 баллов' },
  {
    brand: 'dostrelov',
    card: { next_expire: { balance: '150.00', expire_at: '2024-12-30 10:00:00' } },
    shows: '150 бонусов сгорит 30.12.2024',
  },
  { brand: 'ambrelo', content: { group: 'Карта 3%' }, shows: 'Статус: Карта 3%' },
  { brand: 'brulavo', card: { balance_action: 1049 }, shows: 'Забрать 2' },
  { brand: 'brulavo', card: { balance_action: 0 }, shows: 'показать карту', hides: 'Забрать' },
  { brand: 'talverin', content: { name: '' }, shows: '79161234567' },
  { brand: 'rasmovin', content: { group: 'золотой Гость клуба' }, shows: 'Золотой Гость', hides: 'клуба' },
  { brand: 'rasmovin', content: { group: 'ГОСТЬ' }, shows: 'Статус карты Ваши звезды' },
  { brand: 'peskavo', content: { name: '' }, shows: 'не указано' },
  { brand: 'tobrazel', content: { group: 'Дисконт 10%' }, shows: 'Скидка 10%', hides: 'Карта' },
  { brand: 'tobrazel', content: { group: 'Персонал' }, shows: 'Карта Персонал Скидка 25%' },
  { brand: 'tobrazel', content: { group: 'Дисконт 25%(Персонал)' }, shows: 'Скидка 25% 7', hides: 'ал)' },
  { brand: 'tobrazel', content: { group: '' }, shows: 'Баланс: 635.5 7916' },
  { brand: 'tesmaro', content: { group: 'Дисконт 25%(Персонал)' }, shows: 'Скидка 25%' },
  { brand: 'felvaro', content: { group: '2%' }, shows: 'Карта 2% Статус: Карта 3%' },
  { brand: 'umbrick', content: { group: 'Скидка 15%' }, shows: 'Карта 15 %' },
  { brand: 'neltavi', content: { group: 'Стандартная группа' }, shows: 'Карта 5%', hides: 'Бонусы' },
  { brand: 'wexburn', content: { group: 'Золото 10%' }, shows: 'Статус карты 10% Баланс' },
  { brand: 'wexburn', content: { group: 'Гость' }, shows: 'Статус карты Гость Баланс' },
  { brand: 'wexburn', card: { balance_present: 597 }, shows: 'Забрать 3' },
  { brand: 'wexburn', card: { balance_present: 0 }, shows: 'Баланс бонусов', hides: 'Забрать' },
  { brand: 'tilvana', content: { group: '5% Лучший друг' }, shows: 'Статус Лучший друг 5% Бонусы' },
  { brand: 'tilvana', content: { group: '7.5% Золото' }, shows: 'Статус Золото 7.5% Бонусы' },
  { brand: 'tilvana', content: { group: 'Золото 7,5%' }, shows: 'Статус Золото 7,5% Бонусы' },
  { brand: 'tilvana', content: { group: 'Серебро' }, shows: 'Статус Серебро Бонусы' },
  { brand: 'volteka', content: { group: 'Гость' }, shows: 'Уточняется' },
  { brand: 'selmarin', content: { name: '' }, shows: 'Заполни профиль' },
  {
    brand: 'qel',
    content: { group: 'Лейтенант 5%' },
    shows: 'Лейтенант 5% 40000₽ Коммандер 7% от 150000₽',
  },
  { brand: 'qel', content: { group: 'Коммандер 7%' }, shows: 'Статус Коммандер 7% Бонусы' },
];

// Within a test, show has to come first, since it empties the records below and sets the login
// state.
describe('balance cards', () => {
  /** Where the taps of a test have led. */
  const roads: unknown[] = [];
  const nav = {
    openModal: vi.fn<(sheet: string) => Promise<unknown>>(async (sheet) => void roads.push(sheet)),
    profileView: vi.fn(async () => roads.push('profile')),
    purchaseList: vi.fn(async () => roads.push('purchases')),
    shopProductList: vi.fn(async (category: string) => roads.push(category)),
  };
  let isLogged: boolean;
  // The order of the two types matters: the test of the tabs takes the second one for take-away.
  const delivery = { code: 10, name: 'Доставка', value: 'delivery' } as unknown as OrderType;
  const takeAway = { code: 20, name: 'С собой', value: 'takeaway' } as unknown as OrderType;
  // Counts the requests for a new page without changing the content. A test that needs new content
  // fills it in itself.
  const reload = vi.fn(async () => {});

  // Draws the main page's card block for one brand. Margin is the side margin of the theme, 0
  // unless given. The providers have to be set before the first injection, because the testing
  // module can't be configured after that; a test that calls this twice has to reset the module in
  // between.
  async function show(
    brand: Brand,
    content: Partial<MainPageContent>,
    { margin = 0, brandPicturesAddress = 'https://store/' } = {},
  ) {
    vi.clearAllMocks();
    roads.length = 0;
    // Login state and content agree at first. Tests that need them to differ change the state
    // afterwards.
    isLogged = !!content.isLoggedIn;
    TestBed.configureTestingModule({
      providers: [
        provideAppStores(),
        { provide: AuthService, useValue: { isLogged: () => isLogged } },
        { provide: NavService, useValue: nav },
        { provide: PhoneCountryService, useValue: { country: signal(null) } },
        { provide: OrderTypesOnOffer, useValue: { correctOrderTypes: [delivery, takeAway] } },
        { provide: PlatformService, useValue: { width: 375, height: 667 } },
        {
          provide: GLOBAL_WINDOW,
          useValue: {
            location: new URL('https://app/'),
            ORGANIZATION_ID: organizations[brand],
            DEPLOYMENT: { pictureServiceAddress: 'https://sizes/', brandPicturesAddress },
          },
        },
      ],
    });
    // The two types differ, so that a mix-up of them would show in the last test.
    const codeTypes = { common_code_type: 1, card_payment_code_type: 3 };
    TestBed.inject(AppSettingsStateService).setData(codeTypes as AppSettings);
    TestBed.inject(StyleStateService).setStyle({ blockBalanceHorizontalMargin: margin });
    // Awaited before the component is created, so that the first drawing happens when loading is
    // over.
    await TestBed.inject(BrandCards).load();
    const data = new PageData(content as MainPageContent, async () => content as MainPageContent);
    vi.spyOn(data, 'reload').mockImplementation(reload);
    // Only the code for card payment is switched on. The common code isn't mentioned, so the card
    // has to take it as off.
    const fixture = TestBed.createComponent(MainPageBlockCardComponent, {
      bindings: [
        inputBinding('block', signal({ type: 'balance', params: { balance_card_payment_code: true } })),
        inputBinding('data', signal(data)),
      ],
    });
    fixture.detectChanges();
    const host: HTMLElement = fixture.nativeElement;
    // Reads the card anew at each call, so it can be used before and after a change. The style
    // elements would add their CSS to the text and are removed from a copy, which leaves the card
    // itself untouched. Runs of white space become one space.
    const text = () => {
      const shown = host.cloneNode(true) as HTMLElement;
      shown.querySelectorAll('style').forEach((style) => style.remove());
      return shown.textContent.replace(/\s+/g, ' ').trim();
    };
    return {
      data,
      host,
      text,
      // The result is typed as present. A selector that matches nothing gives null, and the test
      // fails where it uses it.
      find: (selector: string) => host.querySelector<HTMLElement>(selector)!,
      fixture,
    };
  }

  // The screen is 375 px wide.
  it.each([
    { brand: 'fennick', face: 'guest', margin: 0, height: 88.306, fetched: '0x88' },
    { brand: 'fennick', face: 'guest', margin: 16, height: 80.771, fetched: '0x81' },
    { brand: 'fennick', face: 'buyer', margin: 0, height: 88.306, fetched: '0x177' },
    { brand: 'rasmovin', face: 'guest', margin: 0, height: 185.864, fetched: '0x372' },
    { brand: 'rasmovin', face: 'guest', margin: 8, height: 187.958, fetched: '0x376' },
    { brand: 'galvoria', face: 'guest', margin: 0, height: 64.445, fetched: '0x129' },
    { brand: 'galvoria', face: 'buyer', margin: 0, height: 64.445, fetched: '0x234' },
    { brand: 'krolmKz', face: 'guest', margin: 0, height: 115.838, fetched: '0x87' },
    { brand: 'tobrazel', face: 'buyer', margin: 16, height: 173.43, fetched: '0x347' },
    { brand: 'lindqorGroup', face: 'buyer', margin: 16, height: 28, fetched: '148x0' },
  ] as const)(
    'beside margins of $margin the card of $brand is $height high for a $face',
    async ({ brand, face, margin, height, fetched }) => {
      // For fennick the height of 88.306 belongs to the full width of 375. Two margins of 16 leave
      // 343, and 88.306 * 343 / 375 = 80.771. For rasmovin a theme without margins gives a lower
      // card than one with 8, because the card's own default margin is then used. The height of
      // lindqorGroup is fixed, so its margin of 16 plays no part.
      const { find, fixture } = await show(brand, { ...buyer, isLoggedIn: face === 'buyer' }, { margin });
      // The test tells the card that its drawing has come, since the background is only set then.
      find('.card-artwork > img').dispatchEvent(new Event('load'));
      fixture.detectChanges();
      const { style } = find('.card-artwork');
      expect(parseFloat(style.height)).toBeCloseTo(height, 2);
      // The size in the address is rounded: 88.306 gives 88 at density 1 and 177 at density 2. For
      // krolmKz, 87 fits neither 116 nor 232, the single and double height, because its picture is
      // fetched as if it had another size.
      expect(style.backgroundImage).toContain(`https://sizes/${fetched}/https://store/tmq-upload/brands/`);
    },
  );

  it.each(brandsWithCards)('the card of %s can be used until its pictures come', async (brand) => {
    for (const isLoggedIn of [false, true]) {
      // Both faces are drawn in one test, and the module of the first pass can't be configured
      // again.
      TestBed.resetTestingModule();
      const { host, fixture } = await show(brand, { ...buyer, isLoggedIn });
      // Sends the same event to the pictures that are on the card at this moment, then draws the
      // card again.
      const tellPictures = (event: 'error' | 'load') => {
        host.querySelectorAll('img').forEach((picture) => picture.dispatchEvent(new Event(event)));
        fixture.detectChanges();
      };
      tellPictures('error');
      // A drawing that hasn't come is replaced by the name of its tap.
      const isSeen = (part: Element) =>
        part.matches('.card-undrawn[aria-label], .gruvik-profile') ||
        part.querySelector('i') ||
        part.textContent.trim();
      // Collects what can be tapped, and the tiles, where neither a label for an undrawn part, an
      // icon nor a text can be seen.
      const emptyParts = [...host.querySelectorAll('[role=button], .card-tile')].filter(
        (part) => !isSeen(part),
      );
      // Comparing with an empty list makes a failure show the elements themselves, where a count
      // would only give a number.
      expect(emptyParts).toEqual([]);
      // The pictures come after they have failed. They must still be on the card to hear of it,
      // and the replacements have to go again.
      tellPictures('load');
      expect(host.querySelector('.card-undrawn, .card-replaced')).toBeNull();
    }
  });

  it.each(brandsWithCards)(
    'a guest finds the login on the card of %s, and nothing of a buyer',
    async (brand) => {
      // The guest's content keeps the buyer's name, sums and group, so a card that shows them to a
      // guest is caught.
      const { data, host, text, fixture } = await show(brand, { ...buyer, isLoggedIn: false });
      // The brand's own card has to appear, not the default one.
      expect(host.querySelector('block-card-default')).toBeNull();
      expect(text()).not.toMatch(/Анна|635|Друг/);
      const login = host.querySelector<HTMLElement>('[role=button]')!;
      // A login that is only a drawing has its name in the label, any other has it in its text.
      expect(login.ariaLabel ?? login.textContent).toMatch(/войти|вход|регистрация/i);
      login.click();
      // Exactly one call also proves that the tap didn't reach a second part around the button.
      expect(nav.openModal).toHaveBeenCalledExactlyOnceWith('LoginPage');
      await vi.waitFor(() => expect(reload).toHaveBeenCalledOnce());

      // The reload changes nothing here, so the buyer's content is put in by hand. The same card
      // has to change its face without being created again.
      data.fill(buyer);
      fixture.detectChanges();
      // The cards show different things of a buyer: morvesta only the name, others a sum or the
      // percentage. One of them is enough.
      expect(text()).toMatch(/Анна|635|540|7%/);
    },
  );

  it.each(facesForBuyers)('a buyer reads on the card of %s: %s', async (brand, words, leadsTo) => {
    const { host, text } = await show(brand, buyer);
    // The whole text is compared, so an extra word or another order of the parts fails too.
    expect(text()).toBe(words);
    // Buttons are tapped in the order of the document, which is the order of the expected roads. A
    // button inside another adds only its own road, as its tap doesn't travel on.
    host.querySelectorAll<HTMLElement>('[role=button]').forEach((part) => part.click());
    expect(roads.join(' ')).toBe(leadsTo);
  });

  it.each(brandsWithCards)('without a record of the card %s shows no sum', async (brand) => {
    // The record is there but empty, and the amount paid is missing as well.
    const { host, text } = await show(brand, { ...buyer, payment_amount: undefined, card: {} });
    // A sum may also be hidden in what a screen reader says, so labels are read together with the
    // text.
    const spoken = [...host.querySelectorAll('[aria-label]')].map(({ ariaLabel }) => ariaLabel);
    // Looks for a 0 with no digit beside it: "0" and "0 Р" are caught, "10" and "40000" are not.
    expect([text(), ...spoken].join(' ')).not.toMatch(/(?<!\d)0(?!\d)/);
  });

  it.each(rules)('$brand: $content', async ({ brand, content, card, shows, hides }) => {
    // The card's record is merged by itself. Otherwise a rule that gives only the total would
    // remove the other sums.
    const { text } = await show(brand, { ...buyer, ...content, card: { ...buyer.card, ...card } });
    expect(text()).toContain(shows);
    if (hides) expect(text()).not.toContain(hides);
  });

  it('on the card of gruvik a tab leads to the place and time of an order of its type', async () => {
    const { host } = await show('gruvik', buyer);
    // The first tab is skipped.
    const [, takeAwayTab] = host.querySelectorAll<HTMLElement>('order-type-tabs button');
    takeAwayTab.click();
    const inputs = { isSmall: true, orderType: takeAway };
    expect(nav.openModal).toHaveBeenCalledExactlyOnceWith('OrderParamsModal', inputs);
    // A tap elsewhere on this card opens the profile, so the tap on a tab has to stop before it
    // gets there.
    expect(nav.profileView).not.toHaveBeenCalled();
  });

  // Only the answer true counts as a login. In both cases the page is asked to reload, but the
  // code opens in the first alone.
  it.each([
    { does: 'logs in', answer: true, roads: ['LoginPage', 'OrderCodePage'] },
    { does: 'doesn’t log in', answer: undefined, roads: ['LoginPage'] },
  ])('a guest who taps the code is asked to log in, and $does', async ({ answer, roads: expected }) => {
    // The code doesn't wait for the page.
    reload.mockReturnValueOnce(new Promise(() => {}));
    const { find } = await show('sovanteq', { ...buyer, isLoggedIn: false });
    nav.openModal.mockImplementationOnce(async (sheet) => {
      roads.push(sheet);
      return answer;
    });
    find('.sovanteq-code').click();
    await vi.waitFor(() => expect(reload).toHaveBeenCalledOnce());
    // The code's sheet opens some steps after the click, when the login has been answered, so the
    // roads are looked at until they match.
    await vi.waitFor(() => expect(roads).toEqual(expected));
  });

  it('a buyer whose main page didn’t come after the login has a code, and no second login', async () => {
    const { find } = await show('sovanteq', { ...buyer, isLoggedIn: false });
    // The buyer is logged in from here on, while the content and so the card are still those of a
    // guest.
    isLogged = true;
    find('.sovanteq-code').click();
    await vi.waitFor(() => expect(roads).toEqual(['OrderCodePage']));
    // The first button is the login. It finds the buyer logged in and opens no sheet, but asks for
    // the page once more.
    find('[role=button]').click();
    // Tapping the code didn't reload anything, as it needed no login, so this call comes from the
    // login button.
    await vi.waitFor(() => expect(reload).toHaveBeenCalled());
    expect(roads).toEqual(['OrderCodePage']);
  });

  it('a build without the brand’s pictures asks for none of them, and its card can be read and used', async () => {
    const { host, text } = await show('hortella', buyer, { brandPicturesAddress: '' });
    // The text is the same as in the table for buyers, so nothing of it depends on the pictures.
    expect(text()).toBe('+7 916 123 45 67 635.5 Бонусы Друг 7% Статус');
    // An image element may remain, but without an address it fetches nothing.
    expect(host.querySelector('img[src]')).toBeNull();
  });

  // The organisation's rules decide which sheet shows the code. The brand ardvenko has no row in
  // the table for buyers, so it is only tested here.
  it.each([
    { brand: 'plumeta', button: '.plumeta-buyer', sheet: 'OrderCodePage' },
    { brand: 'pelta', button: '.pelta-show-code', sheet: 'OrderCodeTypePage' },
    { brand: 'ardvenko', button: '.balance-button-center', sheet: 'OrderCodePage' },
  ] as const)('the code of $brand opens $sheet', async ({ brand, button, sheet }) => {
    const { find } = await show(brand, buyer);
    find(button).click();
    // The payment code is on through the block's parameters, the common one is off for want of a
    // parameter, and the types come from the settings made in show. Nothing was selected, since
    // the tap passes no argument.
    expect(nav.openModal).toHaveBeenCalledExactlyOnceWith(sheet, {
      cardPaymentEnabled: true,
      cardPaymentSelected: false,
      commonCodeEnabled: false,
      codeTypeCommon: 1,
      codeTypePayment: 3,
    });
  });
});
