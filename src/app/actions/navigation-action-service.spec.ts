import { TestBed } from '@angular/core/testing';
import { MenuController } from '@ionic/angular/menu-controller';
import { ApiService } from '../core/api/api-service';
import { BootstrapService } from '../core/app-state/bootstrap-service';
import { OrgService } from '../core/brands/org-service';
import { AlertService } from '../core/dialogs/alert-service';
import { MainPageUpdateService } from '../core/navigation/main-page-update-service';
import { NavService } from '../core/navigation/nav-service';
import { PlatformService } from '../core/platform/platform-service';
import { AuthService } from '../core/session/auth-service';
import { AppSettingsStateService } from '../core/settings/app-settings-state-service';
import { VariablesStateService } from '../core/texts/variables-state-service';
import { CartStateService } from '../order/cart-state/cart-state-service';
import { OrderCartStateService } from '../order/cart-state/order-cart-state-service';
import { DeliveryOverrideService } from '../order/flow/delivery-override-service';
import { OrderService } from '../order/flow/order-service';
import { CartStore } from '../order/params/cart-store';
import { OrderReset } from '../order/params/order-reset';
import { CatalogueService } from '../order/products/catalogue-service';
import { OrderSalePointStateService } from '../order/place/order-sale-point-state-service';
import { MobileOrderService } from '../order/table/mobile-order-service';
import { OrderStateService } from '../order/table/order-state-service';
import { OrderTypeStateService } from '../order/type/order-type-state-service';
import { NavigationActionRecord, NavigationActionService } from './navigation-action-service';

/**
 * One recorded call: the method's name first, then its arguments as they were passed, so
 * ['shopCategoryList', 5] stands for shopCategoryList(5).
 */
type Call = [name: string, ...args: unknown[]];

/** A service whose every method leaves its call in the list and answers as told. */
function recorder(calls: Call[], answers: Record<string, unknown> = {}) {
  // The proxy's target is the table of answers itself. A function in it is called with the
  // arguments, another value is handed out as a plain property, and a name without an entry
  // becomes a method that resolves to undefined.
  return new Proxy(answers, {
    get: (_target, name: string) => {
      const answer = answers[name];
      // Angular looks for ngOnDestroy on what it provides. Without this exception the proxy would
      // offer a recorded method under that name, and the teardown would add a call of its own.
      if (name === 'ngOnDestroy' || (name in answers && typeof answer !== 'function')) return answer;
      return (...args: unknown[]) => {
        // The call is noted before the answer is worked out, so a method that throws or rejects
        // still leaves its entry.
        calls.push([name, ...args]);
        return typeof answer === 'function' ? answer(...args) : Promise.resolve();
      };
    },
  });
}

const noAnswer = new Error('Nobody has answered');

describe('NavigationActionService', () => {
  // The recorders keep a reference to this array from beforeEach on. A test that wants a fresh
  // list has to empty it in place; a new array would not receive their calls.
  let calls: Call[];
  let started: Promise<void>;
  let isLogged: boolean;
  let sheetAnswers: Record<string, unknown>;
  // Provided as the object itself, so tests change its fields. The platform, table and cart are
  // read through functions and getters instead, and may be replaced whole.
  let settings: Record<string, unknown>;
  let platform: { isNative: boolean; isIos: boolean; isAndroid: boolean };
  let table: { qrUrlDesk: string; orderId: string; isAddOrderAllow: boolean };
  let cart: { count: number; isAddressEmpty: boolean };
  let isShowcaseAccepted: boolean;
  let emptyCartOffersCatalogue: boolean;
  let showcaseDecidesOrderType: boolean;
  /** What the app remembers about the button that was tapped. */
  let remembered: Call[];
  // The answer to the question about a filled cart: 'new', 'continue', or '' when the guest gives
  // none.
  let newOrderAnswer: string;
  let orderType: { code: number };
  let callWaiter: () => Promise<unknown>;

  beforeEach(() => {
    calls = [];
    // Already resolved, so actions do not wait for the start unless a test puts a pending promise
    // here.
    started = Promise.resolve();
    isLogged = true;
    sheetAnswers = {};
    settings = {
      mainPageTypeCatalog: false,
      categoriesTypeSlider: false,
      isMonoShowCase: false,
      common_code_type: 3,
    };
    platform = { isNative: false, isIos: false, isAndroid: false };
    table = { qrUrlDesk: '', orderId: '', isAddOrderAllow: false };
    cart = { count: 0, isAddressEmpty: false };
    isShowcaseAccepted = true;
    emptyCartOffersCatalogue = true;
    showcaseDecidesOrderType = false;
    remembered = [];
    newOrderAnswer = '';
    orderType = { code: 10 };
    callWaiter = async () => ({ success: true });

    // The recorder is the prototype, so whatever the object lacks falls through to the proxy and
    // is noted. noteWhereabouts is an own property: it stays out of the list and reports that the
    // guest is still on the same page. A sheet without an entry in sheetAnswers closes with
    // undefined.
    const nav = Object.assign(
      Object.create(recorder(calls, { openModal: async (id: string) => sheetAnswers[id] })),
      { noteWhereabouts: () => () => true },
    );
    const provide = (token: unknown, useValue: unknown) => ({ provide: token, useValue });
    TestBed.configureTestingModule({
      providers: [
        provide(NavService, nav),
        provide(MenuController, recorder(calls)),
        provide(AlertService, recorder(calls)),
        provide(MainPageUpdateService, recorder(calls)),
        provide(MobileOrderService, recorder(calls)),
        provide(ApiService, recorder(calls, { callWaiter: () => callWaiter() })),
        provide(BootstrapService, { ready: () => started }),
        provide(AuthService, { isLogged: () => isLogged }),
        provide(AppSettingsStateService, settings),
        provide(VariablesStateService, { getVariable: (key: string) => key }),
        provide(CatalogueService, {
          // Three outcomes for openProduct: 'soup' is found, 'unanswered' throws, and any other id
          // gives undefined, which means there is no such product.
          getProductFromProductId: async (id: string) => {
            if (id === 'unanswered') throw noAnswer;
            return id === 'soup' ? { id } : undefined;
          },
        }),
        provide(PlatformService, {
          isNativePlatform: () => platform.isNative,
          get isIos() {
            return platform.isIos;
          },
          get isAndroid() {
            return platform.isAndroid;
          },
        }),
        provide(OrderStateService, {
          getQrUrlDesk: () => table.qrUrlDesk,
          getOrderId: () => table.orderId,
          getOrderState: () => table,
        }),
        provide(OrderCartStateService, {
          get count() {
            return cart.count;
          },
        }),
        provide(CartStateService, recorder(remembered)),
        provide(OrderTypeStateService, {
          get type() {
            return orderType;
          },
        }),
        provide(CartStore, {
          get isAddressEmpty() {
            return cart.isAddressEmpty;
          },
          setBrandId: (id: number) => calls.push(['setBrandId', id]),
        }),
        provide(OrderReset, {
          // Empties the count as well as noting the call, so a step that asks about the cart
          // afterwards finds it empty.
          clear: () => {
            calls.push(['clear']);
            cart.count = 0;
          },
        }),
        provide(OrderSalePointStateService, { brandId: 7 }),
        provide(OrderService, {
          isCartEmpty: () => cart.count === 0,
          // Leaves no entry in the list. Whether the question was asked shows in what follows:
          // with the default '' a run that asks goes nowhere.
          suggestNewOrder: async () => newOrderAnswer,
          // Noted as 'setBrand', to keep a brand taken from a showcase apart from the 'setBrandId'
          // of the cart store.
          setBrandIdByShowCaseId: (id: string) => calls.push(['setBrand', id]),
        }),
        provide(OrgService, {
          get rules() {
            return { emptyCartOffersCatalogue, showcaseDecidesOrderType };
          },
        }),
        provide(DeliveryOverrideService, {
          // Moves the order type to code 20 while it is awaited. From the default 10 that is a
          // change of type; a test that sets 20 beforehand sees the same code before and after,
          // and so rules that change out.
          findDeliveryType: async () => {
            orderType = { code: 20 };
            return isShowcaseAccepted;
          },
        }),
      ],
    });
  });

  // doAction returns nothing to wait for, so a zero timeout lets the chain of resolved promises
  // run out first. The result is the live list: a second use within one test also returns the
  // calls of the first.
  async function callsOf(record: NavigationActionRecord): Promise<Call[]> {
    TestBed.inject(NavigationActionService).doAction(record);
    await new Promise((resolve) => setTimeout(resolve));
    return calls;
  }

  it.each<[action: string, ...call: Call]>([
    ['menu', 'open', 'left'],
    ['home', 'main'],
    ['catalog', 'shopCategoryList'],
    ['feedback', 'feedbackList'],
    ['give_feedback', 'openModal', 'FeedbackAddModal'],
    ['purchase_history', 'purchaseList'],
    ['sale_point_list', 'salePointList', true],
    ['sale_point_map', 'salePointList', false],
    ['invite_friend_code', 'inviteFriend'],
    ['present_bonus', 'presentBonus'],
    ['promocode', 'promocode'],
    ['shop', 'shopCategoryList', 5],
    ['profile_change', 'profileEditAndScrollBottom', undefined, true],
    ['profile', 'profileView'],
    ['signup', 'openModal', 'SignupModal'],
    ['messages', 'openModal', 'MessagesListModal'],
    ['kiosk_recipes', 'recipesList'],
    ['social_list', 'socialList'],
    ['social_earn_bonus', 'socialEarnBonusList'],
    ['content_category', 'contentList', 5],
    ['content_item', 'contentShow', 5],
    ['shop_group', 'shopProductList', 5],
    ['cross', 'openModal', 'CrossModal'],
    ['register_desk', 'openModal', 'RegistrationDeskModalComponent'],
    ['register_desk_from_deeplink', 'registerDesk', '5', true],
    ['call_waiter', 'openModal', 'CallWaiter'],
    [
      'ident_code',
      'openModal',
      'OrderCodePage',
      {
        cardPaymentEnabled: false,
        cardPaymentSelected: false,
        codeTypeCommon: 3,
        codeTypePayment: 1,
        commonCodeEnabled: true,
      },
    ],
  ])('"%s" leads a buyer to %s %s', async (action, ...call) => {
    // Comparing with a list of one proves that nothing else was called, for instance no login
    // sheet for a buyer. The same parameter 5 goes to every action, and those that take none drop
    // it.
    expect(await callsOf({ action, action_param: 5 })).toEqual([call]);
  });

  // 'constructor' is inherited by every plain object, so a lookup without Object.hasOwn would find
  // a function there and run it. 'Home' shows that the case of the letters counts.
  it.each(['constructor', 'Home', ''])('only notes the unknown action "%s"', async (action) => {
    const log = vi.spyOn(console, 'warn').mockImplementation(() => {});
    expect(await callsOf({ action, action_param: 5 })).toEqual([]);
    expect(log).toHaveBeenCalledWith('NavigationActionService: action not found:', action, 5);
  });

  it('leads home to the catalogue where that is the first page', async () => {
    settings['mainPageTypeCatalog'] = true;
    expect(await callsOf({ action: 'home' })).toEqual([['shopCategoryList']]);
  });

  // Closing the login sheet gives undefined, and withLogin goes on after exactly true. The flag
  // for the main page is set before the action itself runs.
  it.each([
    { login: true, follows: [['changeFlagToUpdateNow'], ['purchaseList']] },
    { login: undefined, follows: [] },
  ])('runs a buyer’s action after a login ($login) and only then', async ({ login, follows }) => {
    isLogged = false;
    sheetAnswers['LoginPage'] = login;
    expect(await callsOf({ action: 'purchase_history' })).toEqual([['openModal', 'LoginPage'], ...follows]);
  });

  describe('links', () => {
    // Holds the awkward cases together: letters outside ASCII, an escape that is already there
    // (%2F) and a lone percent sign.
    const page = 'https://site.example/меню?a=%2F&b=%';
    const sheet = (url: string) => ['openModal', 'UrlInternalModal', { url, title: '' }];

    it.each([
      { on: 'a browser', address: page, call: sheet(page) },
      { on: 'iOS', address: page, call: ['externalUrl', page] },
      {
        on: 'iOS',
        address: 'https://site.example/a.pdf',
        call: ['externalUrl', 'https://site.example/a.pdf'],
      },
      { on: 'Android', address: 'https://site.example/a.PDF', call: sheet('https://site.example/a.PDF') },
      { on: 'a browser', address: 'www.site.example', call: sheet('https://www.site.example') },
      { on: 'a browser', address: 'javascript:alert(1)', call: undefined },
      { on: 'a browser', address: '', call: undefined },
    ])('opens $address inside the app on $on', async ({ on, address, call }) => {
      // Any name but 'a browser' counts as native, so iOS and Android each set two flags.
      platform = { isNative: on !== 'a browser', isIos: on === 'iOS', isAndroid: on === 'Android' };
      // A row without a call expects an empty list: neither a sheet nor an outside page opens for
      // that address.
      expect(await callsOf({ action: 'url_internal', action_param: address })).toEqual(call ? [call] : []);
    });

    it('opens a web page outside the app on iOS, however it is written', async () => {
      platform = { isNative: true, isIos: true, isAndroid: false };
      // The plugin's form for browsers takes the phone's place.
      const open = vi.spyOn(window, 'open').mockReturnValue(window);
      await callsOf({ action: 'url_external', action_param: page });
      // The letters and the lone % are escaped, giving %25 at the end, while %2F stays as it was.
      // Escaping the whole address blindly would turn it into %252F.
      const url = 'https://site.example/%D0%BC%D0%B5%D0%BD%D1%8E?a=%2F&b=%25';
      // Waits for the call, as the opening may take longer than the zero timeout in callsOf.
      await vi.waitFor(() => expect(open).toHaveBeenLastCalledWith(url, '_blank'));
    });
  });

  it('shows a product, or says why there is none to see', async () => {
    expect(await callsOf({ action: 'shop_product', action_param: 'soup' })).toEqual([
      ['openModal', 'ShopProductViewModal', { product: { id: 'soup' }, fromMainRecommendation: true }],
    ]);
    // Emptied in place, because the recorders go on writing to this very array.
    calls.length = 0;
    expect(await callsOf({ action: 'shop_product', action_param: 'gone' })).toEqual([
      ['error', 'shop.product.notFoundError'],
    ]);
    calls.length = 0;
    expect(await callsOf({ action: 'shop_product', action_param: 'unanswered' })).toEqual([
      ['error', noAnswer],
    ]);
  });

  it.each([
    { count: 2, isAddOrderAllow: true, page: 'shopCart' },
    { count: 0, isAddOrderAllow: true, page: 'shopCategoryList' },
    { count: 2, isAddOrderAllow: false, page: 'shopCategoryList' },
  ])('goes on at a table with $count dishes, adding allowed: $isAddOrderAllow', async (now) => {
    // A filled qrUrlDesk is what puts the guest at a table. With '' the same action opens the
    // sheet for registering at one, as in the list of actions above.
    table = { qrUrlDesk: 'table', orderId: '', isAddOrderAllow: now.isAddOrderAllow };
    cart.count = now.count;
    expect(await callsOf({ action: 'register_desk' })).toEqual([[now.page]]);
  });

  it.each([
    { answer: 'new', follows: [['clear'], ['shopCategoryList', 5]] },
    { answer: 'continue', follows: [['shopCategoryList', 5]] },
    { answer: '', follows: [] },
  ])('asks about a full cart when the order type has changed: "$answer"', async ({ answer, follows }) => {
    // Two dishes make the cart full, and the type goes from 10 to 20 on the way. 'new' clears
    // before the catalogue opens, 'continue' keeps the dishes, and no answer leaves the guest in
    // place.
    cart.count = 2;
    newOrderAnswer = answer;
    expect(await callsOf({ action: 'shop', action_param: 5 })).toEqual(follows);
  });

  it.each([
    { count: 0, follows: [['clear'], ['shopCategoryList', 5]] },
    { count: 2, follows: [['shopCategoryList', 5]] },
  ])('begins anew without an address, but never with $count dishes', async ({ count, follows }) => {
    // The type is 20 from the start, so nothing about it changes and the missing address alone
    // decides. With two dishes the catalogue opens although newOrderAnswer is '', which shows that
    // no question was asked either.
    orderType = { code: 20 };
    cart = { count, isAddressEmpty: true };
    expect(await callsOf({ action: 'shop', action_param: 5 })).toEqual(follows);
  });

  // These buttons carry no action_param. The catalogue is then expected to get undefined, not the
  // '' that perform fills in.
  const menu = ['shopCategoryList', undefined];

  // The sale point's brand is 7. The same brand goes on without a question, even with dishes.
  // Brand 8 clears an empty cart unasked and asks about a full one: 'new' clears and then sets 8,
  // 'continue' keeps the dishes and sets no brand, and '' ends the action. Clearing has to come
  // before the new brand is set.
  it.each([
    { brandId: 7, count: 2, answer: '', follows: [['setBrandId', 7], menu] },
    { brandId: 7, count: 0, answer: '', follows: [['setBrandId', 7], menu] },
    { brandId: 8, count: 0, answer: '', follows: [['clear'], ['setBrandId', 8], menu] },
    { brandId: 8, count: 2, answer: 'new', follows: [['clear'], ['setBrandId', 8], menu] },
    { brandId: 8, count: 2, answer: 'continue', follows: [menu] },
    { brandId: 8, count: 2, answer: '', follows: [] },
  ])(
    'comes from brand $brandId with $count dishes of brand 7, answering "$answer"',
    async ({ brandId, count, answer, follows }) => {
      // Keeps the order type out of it, so that a question can come from the brand alone.
      orderType = { code: 20 };
      cart.count = count;
      newOrderAnswer = answer;
      expect(await callsOf({ action: 'shop', brandId })).toEqual(follows);
    },
  );

  const showcase = (id: string | number | null) => ['setShowCaseIdFromBtn', id];

  // Where showcases do not decide, even an empty id is remembered, which replaces that of an
  // earlier button. Where they do, an empty id neither sets a brand nor is remembered.
  it.each([
    { isDecided: false, showCaseId: 5, brand: [], kept: [showcase(5)] },
    { isDecided: false, showCaseId: '', brand: [], kept: [showcase('')] },
    { isDecided: true, showCaseId: 5, brand: [['setBrand', 5]], kept: [showcase(5)] },
    { isDecided: true, showCaseId: '', brand: [], kept: [] },
  ])(
    'remembers the showcase "$showCaseId", and takes its brand where showcases decide: $isDecided',
    async ({ isDecided, showCaseId, brand, kept }) => {
      showcaseDecidesOrderType = isDecided;
      await callsOf({ action: 'shop', action_param: showCaseId });
      // Filtered by name, since the run also opens the catalogue and may clear the cart, which
      // other tests check.
      expect(calls.filter(([name]) => name === 'setBrand')).toEqual(brand);
      expect(remembered.filter(([name]) => name === 'setShowCaseIdFromBtn')).toEqual(kept);
    },
  );

  it.each([3, null])(
    'scrolls one long menu to a category, in the showcase "%s" of the button',
    async (showCaseId) => {
      // With this setting 'shop_group' goes the way of 'shop': the category 5 is handed to the
      // catalogue and the showcase is remembered separately, null included. Without it the
      // category opens as its own page.
      settings['categoriesTypeSlider'] = true;
      const button = { action: 'shop_group', action_param: 5, showCaseId };
      expect(await callsOf(button)).toEqual([['shopCategoryList', 5]]);
      expect(remembered).toContainEqual(showcase(showCaseId));
    },
  );

  it('leaves the choices of the last run alone until they are back', async () => {
    let finishStart!: () => void;
    // The executor runs at once, so finishStart is set before it is used. ready() reads the
    // variable at the tap, so the pending promise takes effect although the providers are already
    // in place.
    started = new Promise((resolve) => (finishStart = resolve));
    cart.isAddressEmpty = true;
    expect(await callsOf({ action: 'shop', action_param: 5 })).toEqual([]);

    // The address comes back before the start is finished. Had the action looked at it too early,
    // a 'clear' would stand before the catalogue in the list.
    cart.isAddressEmpty = false;
    finishStart();
    await vi.waitFor(() => expect(calls).toEqual([['shopCategoryList', 5]]));
  });

  it('stays where it is when the showcase’s order type was not accepted', async () => {
    isShowcaseAccepted = false;
    expect(await callsOf({ action: 'shop', action_param: 5 })).toEqual([]);
  });

  it('takes two quick taps for one', async () => {
    // Not awaited, so the next tap with the same action and parameter meets a button that is still
    // busy and adds nothing. Once the first run has settled the button works again, and the list,
    // which is not emptied, grows to two.
    TestBed.inject(NavigationActionService).doAction({ action: 'cart' });
    expect(await callsOf({ action: 'cart' })).toHaveLength(1);
    expect(await callsOf({ action: 'cart' })).toHaveLength(2);
  });

  it.each([
    {
      emptyCartOffersCatalogue: true,
      noText: 'global.cancelLabel',
      yesText: 'shop.cart.emptyCartError.acceptLabel',
    },
    { emptyCartOffersCatalogue: false, noText: 'Ok', yesText: '' },
  ])('tells that the cart is empty, with the way to the catalogue where there is one', async (expected) => {
    const { noText, yesText } = expected;
    emptyCartOffersCatalogue = expected.emptyCartOffersCatalogue;
    // The texts are their own keys, as getVariable returns what it is given. The recorder answers
    // confirm with undefined, which counts as a refusal, so no step to the shop follows.
    expect(await callsOf({ action: 'cart' })).toEqual([
      ['confirm', { header: 'shop.cart.emptyCartError.header', message: '', noText, yesText }],
    ]);
  });

  describe('the waiter', () => {
    const bill = 2;

    // The first tap asks what is wanted, sends the call and shows that the waiter is coming. The
    // second, moments later, goes straight to that last sheet: it neither asks nor sends again.
    it('comes once, however often the guest calls within a minute', async () => {
      table.orderId = '9';
      sheetAnswers['CallWaiter'] = bill;
      await callsOf({ action: 'call_waiter' });
      await callsOf({ action: 'call_waiter' });
      expect(calls).toEqual([
        ['openModal', 'CallWaiter'],
        ['callWaiter', { type: bill }],
        ['openModal', 'WaiterComing'],
        ['openModal', 'WaiterComing'],
      ]);
    });

    // orderId is '' by default, so the choice of the bill ends in a warning and nothing is sent.
    it('brings no bill before there is an order', async () => {
      sheetAnswers['CallWaiter'] = bill;
      expect(await callsOf({ action: 'call_waiter' })).toEqual([
        ['openModal', 'CallWaiter'],
        ['alert', '', 'shop.order.takeOrder.notRegisteredYetWarning'],
      ]);
    });

    it('can be called again when a call has failed', async () => {
      const failure = { error_description: 'Нет связи' };
      callWaiter = () => Promise.reject(failure);
      // Unlike the bill, this choice is sent without an order: orderId is still '' here.
      sheetAnswers['CallWaiter'] = 1;
      await callsOf({ action: 'call_waiter' });
      expect(calls.at(-1)).toEqual(['error', failure]);
      await callsOf({ action: 'call_waiter' });
      // Both taps reached the platform, so a failed call does not start the minute in which
      // further calls are held back.
      expect(calls.filter(([name]) => name === 'callWaiter')).toHaveLength(2);
    });
  });
});
