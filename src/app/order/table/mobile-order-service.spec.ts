/*
 * Runs MobileOrderService on the real stores, with the platform, the navigation and the dialogs
 * replaced by fakes. Most of the fakes write their name into `steps`, so a test can check the
 * order in which things happen to the guest, not only that they happen. The clock and the brand's
 * rule are read anew at each call, which lets a test change them between two calls of the service.
 */
import { TestBed } from '@angular/core/testing';
import { ApiService } from '../../core/api/api-service';
import { OrgService } from '../../core/brands/org-service';
import { AlertService } from '../../core/dialogs/alert-service';
import { NavService } from '../../core/navigation/nav-service';
import { CLOCK } from '../../core/platform/clock';
import { TabStore } from '../../core/platform/tab-store';
import { ForgetService } from '../../core/storage/forget-service';
import { provideAppStores } from '../../../testing/app-stores';
import { OrderCartStateService } from '../cart-state/order-cart-state-service';
import { ShopCartService } from '../cart/shop-cart-service';
import { ShopSettingsStore } from '../settings/shop-settings-store';
import { StatefullService } from '../state/statefull-service';
import { MobileOrderService } from './mobile-order-service';
import { OrderStateService } from './order-state-service';
import { tableParameter } from './table-on-its-way';

/** Every day from 10:00 to 22:00. */
const hours = (hour: string) =>
  Object.fromEntries(['sun', 'mon', 'tue', 'wed', 'thu', 'fri', 'sat'].map((day) => [day, hour]));
/**
 * All days are alike, so no test depends on the weekday. The gap from 22:00 to 10:00 keeps one
 * day's hours from joining the next.
 */
const schedule = {
  in_work: hours('on'),
  time_start_hours: hours('10'),
  time_start_minutes: hours('00'),
  time_end_hours: hours('22'),
  time_end_minutes: hours('00'),
};
/**
 * The platform's answer to a registration. The hours come as JSON text within it, so the tests go
 * through the reading of a schedule too.
 */
const table = {
  success: true,
  table_id: 7,
  table_title: 'Стол 7',
  showcase_id: 2,
  physical_sale_point: { id: 5, name: 'Кафе', order_time: JSON.stringify(schedule) },
};

describe('MobileOrderService', () => {
  let steps: string[];
  let tablesTakeLastOrders: boolean;
  let now: Date;
  let service: MobileOrderService;
  let state: OrderStateService;
  // Made once for all tests, so beforeEach has to reset the calls and answers that an earlier test
  // left behind.
  const api = { registerDesk: vi.fn(), closeDesk: vi.fn(), statusDesk: vi.fn() };
  const openModal = vi.fn();
  const nav = { openModal, main: vi.fn(), shop: vi.fn() };

  beforeEach(() => {
    steps = [];
    tablesTakeLastOrders = false;
    // Noon, ten hours before closing: far from both the warning and the last order unless a test
    // moves the clock.
    now = new Date(2026, 5, 1, 12);
    // Gives a fake that notes its name when it is called, not when it is set up. It resolves to
    // undefined.
    const step = (name: string) => async () => void steps.push(name);
    api.registerDesk.mockReset().mockResolvedValue(table);
    api.closeDesk.mockReset().mockImplementation(step('close-table'));
    api.statusDesk.mockReset().mockResolvedValue({ success: true });
    // The step is named after the dialog that opens. As the answer is undefined and not true,
    // every question counts as declined until a test says otherwise.
    openModal.mockReset().mockImplementation((id: string) => step(id)());
    nav.main.mockReset().mockImplementation(step('main page'));
    nav.shop.mockReset().mockImplementation(step('catalogue'));
    const provide = (token: unknown, useValue: unknown) => ({ provide: token, useValue });
    TestBed.configureTestingModule({
      providers: [
        provideAppStores(),
        provide(ApiService, api),
        provide(AlertService, { error: step('error') }),
        provide(CLOCK, () => now),
        provide(ForgetService, { onForgetBuyer: vi.fn(), onForgetOrganization: vi.fn() }),
        provide(NavService, nav),
        provide(OrgService, {
          // A getter, because a plain value would freeze the rule at what it was when the
          // providers were set up.
          get rules() {
            return { tablesTakeLastOrders };
          },
        }),
        provide(ShopCartService, { clear: step('empty the cart') }),
        provide(StatefullService, { set: vi.fn() }),
        provide(ShopSettingsStore, { updateOrderTypes: step('order types') }),
      ],
    });
    service = TestBed.inject(MobileOrderService);
    state = TestBed.inject(OrderStateService);
  });

  afterEach(() => vi.useRealTimers());

  /** 22:00 is closing time. */
  const minutesBeforeClosing = (minutes: number) => new Date(2026, 5, 1, 22, 0, -60 * minutes);

  it.each([
    ['a code', 'table-7', 'table-7'],
    ['an address with a code', 'https://cafe.test/t?a=1&qr-url-desk=table-7', 'table-7'],
    ['an address without its beginning', 'cafe.test/t?qr-url-desk=table-7', 'table-7'],
    ['an address without a path', 'https://cafe.test?qr-url-desk=table-7', 'table-7'],
    ['the address of a page', 'http://Cafe.test:80/?qr-url-desk=table%207#/main', 'table 7'],
    ['another address', 'https://cafe.test/t/7', 'https://cafe.test/t/7'],
  ])('registers with %s', async (_, scanned, sent) => {
    await expect(service.registerDesk(scanned)).resolves.toBe(true);
    expect(api.registerDesk).toHaveBeenCalledWith({ code_qr: sent });
    expect(state.getOrderState()).toMatchObject({
      deskQrUrl: sent,
      deskNumber: 7,
      deskTitle: 'Стол 7',
      showCaseId: 2,
      physicalSalePoint: { id: 5 },
    });
    // No dialog is among the steps: a guest without a table and with an empty cart is asked
    // nothing.
    expect(steps).toEqual(['order types', 'empty the cart', 'catalogue']);
    // From now on the platform says when the table is free again.
    expect(api.statusDesk).toHaveBeenCalledWith({ code_qr: sent });
  });

  it('takes the code of a link as it is, and once for each visit', async () => {
    const code = 'https://cafe.test/t?qr-url-desk=table-7';
    await service.registerDesk(code, true);
    // The second visit begins at 21:00. The same code at the same table only moves the start of
    // the visit and registers nothing.
    now = minutesBeforeClosing(60);
    await service.registerDesk(code, true);
    expect(api.registerDesk.mock.calls).toEqual([[{ code_qr: code }]]);
    expect(state.getOrderState().visitStart).toBe(now.getTime());

    // Now the platform reports the table as closed, so the same code has to register anew. The old
    // registration must be gone before agreesToBeginAnew looks at it, or the declined dialog would
    // stop the guest.
    api.statusDesk.mockResolvedValueOnce({ success: true, is_closed: true });
    await service.registerDesk(code, true);
    expect(api.registerDesk).toHaveBeenCalledTimes(2);
  });

  it('leaves guests their table when the menu is lost, or word whether the table is still theirs', async () => {
    vi.useFakeTimers();
    // Promises that never settle stand for a line that hangs. Only the limit in waitAtMost can end
    // the wait.
    nav.shop.mockReturnValue(new Promise(() => {}));
    api.statusDesk.mockReturnValue(new Promise(() => {}));
    // The first scan waits only for the menu, 10 seconds. The second waits 10 seconds for word
    // about the table and 10 more for the menu. No word counts as "still theirs", hence a single
    // registration.
    for (const wait of [10_000, 20_000]) {
      // Not awaited here: the promise can settle only after the fake time below has moved on.
      const isSeated = service.registerDesk('table-7');
      await vi.advanceTimersByTimeAsync(wait);
      expect(await isSeated).toBe(true);
    }
    expect(api.registerDesk).toHaveBeenCalledOnce();
  });

  // Only `success: false` is an answer of the platform and settles the matter. An error without
  // it, such as a lost connection, leaves the parameter in the tab for another try.
  it.each([
    { reason: 'Стол занят', failure: { success: false }, isSettled: true },
    { reason: 'Нет связи', failure: {}, isSettled: false },
  ])(
    'shows why a table can’t be had, and changes nothing: $reason',
    async ({ reason, failure, isSettled }) => {
      const tab = TestBed.inject(TabStore);
      tab.set(tableParameter, 'table-7');
      api.registerDesk.mockRejectedValue({ ...failure, error_description: reason });
      await expect(service.registerDesk('table-7', true)).resolves.toBe(false);
      expect(openModal).toHaveBeenCalledWith('RegDeskUnavailableDesk', { warningText: reason });
      expect(state.getIsMobileOrderActive()).toBe(false);
      // What isn't settled comes again with the next start of the page.
      expect(tab.get(tableParameter)).toBe(isSettled ? null : 'table-7');
    },
  );

  const tea = { id: 'tea', name: 'Чай', price: 90 };
  const withTea = { products: { tea: { product: tea, features: {}, count: 1, sum: 90 } }, count: 1, sum: 90 };

  // One question at most: a guest at a table is asked about leaving it, and the cart counts only
  // for a guest without a table.
  it.each([
    { guest: 'with a full cart', asked: 'RegDeskSitDown', isAtTable: false },
    { guest: 'at another table', asked: 'RegDeskExitSubmit', isAtTable: true },
  ])('asks a guest $guest first', async ({ asked, isAtTable }) => {
    if (isAtTable) await service.registerDesk('table-7', true);
    else TestBed.inject(OrderCartStateService).setCart(withTea);
    // Stands for what a "no" has to leave untouched. After the "yes" it must be empty, or dishes
    // for table 8 would join the order of table 7.
    state.setOrderId(501);
    // Forgets the registration at table 7, so that the check below counts only calls for table 8.
    api.registerDesk.mockClear().mockResolvedValue({ ...table, table_id: 8 });

    await expect(service.registerDesk('table-8', true)).resolves.toBe(false);
    expect(openModal.mock.calls).toEqual([[asked]]);
    expect(api.registerDesk).not.toHaveBeenCalled();
    expect(state.getOrderId()).toBe(501);

    openModal.mockResolvedValue(true);
    await expect(service.registerDesk('table-8', true)).resolves.toBe(true);
    expect(state.getOrderState()).toMatchObject({ deskNumber: 8, orderId: '' });
  });

  // The catalogue fails after the table has been taken. The service then has to drop the
  // registration, tell the platform, and still pass the reason on to the dialog.
  it('undoes a registration that it can’t finish', async () => {
    nav.shop.mockRejectedValue({ error_description: 'Нет связи' });
    await expect(service.registerDesk('table-7')).resolves.toBe(false);
    expect(openModal).toHaveBeenCalledWith('RegDeskUnavailableDesk', { warningText: 'Нет связи' });
    expect(api.closeDesk).toHaveBeenCalledWith({ code_qr: 'table-7' });
    expect(state.getIsMobileOrderActive()).toBe(false);
  });

  it('never takes back that a guest has left', async () => {
    // The failed navigation is logged and not thrown; this keeps the expected message out of the
    // test output.
    vi.spyOn(console, 'error').mockImplementationOnce(() => {});
    await service.registerDesk('table-7');
    nav.main.mockRejectedValue(new Error('No main page'));
    await service.leaveTable();
    expect(state.getIsMobileOrderActive()).toBe(false);
  });

  // Both limits belong to the stricter side: at exactly 105 minutes the guest is warned, at
  // exactly 60 they are sent away. Half a minute more is enough for the milder case.
  it.each([
    { minutes: 105.5, follows: ['catalogue'], stays: true },
    { minutes: 105, follows: ['RegDeskTimeWarning', 'catalogue'], stays: true },
    { minutes: 60.5, follows: ['RegDeskTimeWarning', 'catalogue'], stays: true },
    {
      minutes: 60,
      follows: ['close-table', 'order types', 'empty the cart', 'main page', 'RegDeskTimeError'],
      stays: false,
    },
  ])('seats a guest of one brand $minutes minutes before closing', async ({ minutes, follows, stays }) => {
    tablesTakeLastOrders = true;
    // The fraction ends up in the seconds: 105.5 minutes are 6330 seconds, so the clock shows
    // 20:14:30.
    now = minutesBeforeClosing(minutes);
    await service.registerDesk('table-7');
    // The first two steps come from taking the table, which happens before the hours are checked.
    // A guest who is too late is therefore seated first and then logged out, and the dialog comes
    // last.
    expect(steps).toEqual(['order types', 'empty the cart', ...follows]);
    expect(state.getIsMobileOrderActive()).toBe(stays);
  });

  it('tells until when the kitchen takes orders', async () => {
    tablesTakeLastOrders = true;
    // 20:30 lies between the two limits. The time shown is that of the last order, 22:00 less 60
    // minutes, and not closing time.
    now = minutesBeforeClosing(90);
    await service.registerDesk('table-7');
    expect(openModal).toHaveBeenCalledWith('RegDeskTimeWarning', { closedTime: '21:00' });
  });

  // Unknown hours count as closed for a guest who sits down, but as open for one who pays. The
  // registration itself holds in both cases.
  it('opens no catalogue when nobody knows the hours, but lets the guest pay', async () => {
    tablesTakeLastOrders = true;
    api.registerDesk.mockResolvedValue({ ...table, physical_sale_point: { id: 5, name: 'Кафе' } });
    await expect(service.registerDesk('table-7')).resolves.toBe(true);
    expect(steps).not.toContain('catalogue');
    await expect(service.isAllowToPay()).resolves.toBe(true);
  });

  describe('before the guest pays', () => {
    beforeEach(async () => {
      await service.registerDesk('table-7');
      // Drops the steps of sitting down, so that the tests below see only what paying brings
      // about.
      steps.length = 0;
      // 21:15 is past the last order at 21:00, but the guest sat down at noon with the rule
      // switched off.
      now = minutesBeforeClosing(45);
    });

    it('asks nothing in the other brands', async () => {
      await expect(service.isAllowToPay()).resolves.toBe(true);
      expect(steps).toEqual([]);
    });

    it('sends the guest away from the table when it is too late', async () => {
      tablesTakeLastOrders = true;
      await expect(service.isAllowToPay()).resolves.toBe(false);
      // Here the dialog precedes the leaving, the reverse of sitting down too late. Only the first
      // two steps are compared, as leaveTable and isAllowToPay both empty the cart and go to the
      // main page.
      expect(steps.slice(0, 2)).toEqual(['RegDeskTimeError', 'close-table']);
      expect(state.getIsMobileOrderActive()).toBe(false);
    });

    it('says so when the table can’t be left, and empties the cart all the same', async () => {
      tablesTakeLastOrders = true;
      // A refusal stops leaveTable before it forgets the table, so the registration stays. The
      // cart and the main page are then up to isAllowToPay alone.
      api.closeDesk.mockRejectedValue({ success: false });
      await expect(service.isAllowToPay()).resolves.toBe(false);
      expect(steps).toEqual(['RegDeskTimeError', 'error', 'empty the cart', 'main page']);
      expect(state.getIsMobileOrderActive()).toBe(true);
    });
  });
});
