/*
 * Runs the real logout service against real stores, with the platform, the storage, the router and
 * the modal replaced by stubs. Before each test a guest sits down at table 7 and the watch starts,
 * which asks about the table at once and then every minute of a faked clock. A test sets what the
 * platform or another tab answers, moves the clock on, and reads from the stores whether the guest
 * still has a table.
 */
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { Store } from '@ngrx/store';
import { provideAppStores } from '../../../testing/app-stores';
import { ApiService } from '../../core/api/api-service';
import { NavService } from '../../core/navigation/nav-service';
import { ForgetService } from '../../core/storage/forget-service';
import { MobileStorageManager, type PersistedStore } from '../../core/storage/mobile-storage-manager';
import { CartStateService } from '../cart-state/cart-state-service';
import { OrderCartStateService } from '../cart-state/order-cart-state-service';
import { ShopSettingsStore } from '../settings/shop-settings-store';
import { StatefullService } from '../state/statefull-service';
import { OrderType } from '../../core/records/order-type';
import { OrderTypeStateService } from '../type/order-type-state-service';
import { type OrderState, OrderStateService } from './order-state-service';
import { RegisteredDeskLogoutService } from './registered-desk-logout-service';

describe('RegisteredDeskLogoutService', () => {
  const openModal = vi.fn();
  const router = { url: '/shop/category-list' };
  const statusDesk = vi.fn();
  const onForgetBuyer = vi.fn();
  const restoreStore = vi.fn();
  const statefull = { get: vi.fn(), set: vi.fn() };
  let table: OrderStateService;
  let service: RegisteredDeskLogoutService;

  beforeEach(() => {
    // Has to come before startWatching(), so that the interval and the time of the visit both
    // follow the fake clock.
    vi.useFakeTimers();
    openModal.mockReset();
    restoreStore.mockReset();
    statefull.set.mockReset();
    // An empty object is still an answer, and its type is not that of a table, so a visit ended by
    // a check leaves the platform's type alone unless a test answers otherwise.
    statefull.get.mockReset().mockResolvedValue({});
    statusDesk.mockReset().mockResolvedValue({ success: true, is_closed: false });
    TestBed.configureTestingModule({
      providers: [
        provideAppStores(),
        { provide: ApiService, useValue: { statusDesk } },
        { provide: ForgetService, useValue: { onForgetBuyer, onForgetOrganization: vi.fn() } },
        { provide: MobileStorageManager, useValue: { restoreStore } },
        { provide: NavService, useValue: { openModal } },
        { provide: Router, useValue: router },
        { provide: ShopSettingsStore, useValue: { updateOrderTypes: vi.fn() } },
        { provide: StatefullService, useValue: statefull },
      ],
    });
    table = TestBed.inject(OrderStateService);
    table.setQrUrlDesk('table-7');
    table.setDeskNumber(7);
    // The type has to be one for which isInInstitution holds: endOnDevice() clears no other, and
    // forgetTypeOfTable() runs only after it has cleared one.
    TestBed.inject(OrderTypeStateService).setType(new OrderType(50));
    service = TestBed.inject(RegisteredDeskLogoutService);
    service.startWatching();
  });
  afterEach(() => {
    // Comes before the real timers return, because the interval's id belongs to the fake ones.
    service.stopWatchAndUnsubscribe();
    vi.useRealTimers();
  });

  it('keeps the guest at the table until the platform has freed it, then asks no more', async () => {
    statusDesk.mockRejectedValueOnce({ error_description: 'offline' });
    await vi.advanceTimersByTimeAsync(60_000);
    expect(table.getIsMobileOrderActive()).toBe(true);

    statusDesk.mockResolvedValue({ success: true, is_closed: true });
    await vi.advanceTimersByTimeAsync(600_000);
    expect(table.getIsMobileOrderActive()).toBe(false);
    // One call from startWatching(), one after the first minute and one after the second, whose
    // answer frees the table. The other nine of the ten minutes bring none, since endOnDevice()
    // clears the interval.
    expect(statusDesk).toHaveBeenCalledTimes(3);
    expect(TestBed.inject(OrderTypeStateService).type).toBeNull();
  });

  // The modal needs all three: a dish in the cart, no order being sent, and a page of the order,
  // with or without a query. A guest whose order is loading has just paid and needs no
  // explanation.
  it.each([
    { page: '/shop/cart', isTold: true },
    { page: '/shop/order?a=1', isTold: true },
    { page: '/shop/order', isPaying: true, isTold: false },
    { page: '/shop/order', dishes: 0, isTold: false },
    { page: '/shop/category-list', isTold: false },
  ])('tells only who is about to order: %o', async ({ page, dishes = 1, isPaying = false, isTold }) => {
    router.url = page;
    TestBed.inject(OrderCartStateService).setCart({ products: {}, count: dishes, sum: 0 });
    TestBed.inject(CartStateService).setLoadingOrder(isPaying);
    statusDesk.mockResolvedValue({ success: true, is_closed: true });
    await vi.advanceTimersByTimeAsync(60_000);
    expect(openModal.mock.calls).toEqual(isTold ? [['RegDeskClosed']] : []);
  });

  it('does not take an answer about the last table for one about this', async () => {
    // The guest changes tables while the request is under way. The check has remembered table-7,
    // finds table-8 when the answer arrives, and drops it.
    statusDesk.mockImplementation(async () => {
      table.setQrUrlDesk('table-8');
      return { success: true, is_closed: true };
    });
    // One minute only: the next check would ask about table-8 itself, get the same answer and end
    // the visit.
    await vi.advanceTimersByTimeAsync(60_000);
    expect(table.getIsMobileOrderActive()).toBe(true);
  });

  // Plays the state that another tab has saved: endVisit() reads the storage before it ends
  // anything, and here that read loads the given state into the store.
  const stores = (state: Partial<OrderState>) =>
    restoreStore.mockImplementation(async ({ load }: PersistedStore) =>
      TestBed.inject(Store).dispatch(load(state as never)),
    );

  it('goes along to the table that the guest has taken in another tab', async () => {
    statusDesk.mockImplementation(async ({ code_qr }) => ({ is_closed: code_qr === 'table-7' }));
    stores({ deskQrUrl: 'table-8', deskNumber: 8 });
    // The first minute finds table-7 closed and loads table 8 instead of ending the visit. The
    // second shows that the watch goes on and now asks with the new code.
    await vi.advanceTimersByTimeAsync(120_000);
    expect(table.getOrderState().deskNumber).toBe(8);
  });

  const hour = 3_600_000;

  // The saved state is read once the visit is too old. A start ten hours in is then about two
  // hours old, and a start of 0 counts as not yet begun, so both go on at table 8. The farewell is
  // not old either, but has no table, so the visit ends here as well.
  it.each<{ meanwhile: string; stored?: Partial<OrderState>; goesOnAt: unknown }>([
    { meanwhile: 'nothing', goesOnAt: '' },
    { meanwhile: 'a new visit', stored: { deskNumber: 8, visitStart: Date.now() + 10 * hour }, goesOnAt: 8 },
    { meanwhile: 'a visit that just begins', stored: { deskNumber: 8, visitStart: 0 }, goesOnAt: 8 },
    { meanwhile: 'a farewell', stored: { deskNumber: '', visitStart: 0 }, goesOnAt: '' },
  ])(
    'ends a visit after half a day; in another tab there was $meanwhile',
    async ({ stored = {}, goesOnAt }) => {
      stores(stored);
      // The first check has set the start of the visit. After exactly 12 hours its age equals the
      // limit, which is not yet beyond it; the check a minute later ends it.
      await vi.advanceTimersByTimeAsync(12 * hour);
      expect(table.getOrderState().deskNumber).toBe(7);
      await vi.advanceTimersByTimeAsync(60_000);
      expect(table.getOrderState().deskNumber).toBe(goesOnAt);
      expect(TestBed.inject(OrderTypeStateService).isInInstitution).toBe(!!goesOnAt);
    },
  );

  // A failed request counts like the table's own type, so that no guest is left with it. Each
  // answer is a function, so the rejected promise arises only when the service asks.
  it.each([
    { of: 'the table', answer: async () => ({ type: 'in_institution' }), isForgotten: true },
    { of: 'another tab', answer: async () => ({ type: 'takeaway' }), isForgotten: false },
    { of: 'nobody knows what', answer: () => Promise.reject({}), isForgotten: true },
  ])('has the platform forget the order type of $of: $isForgotten', async ({ answer, isForgotten }) => {
    statefull.get.mockImplementation(answer);
    statusDesk.mockResolvedValue({ success: true, is_closed: true });
    await vi.advanceTimersByTimeAsync(60_000);
    expect(statefull.set.mock.calls).toEqual(isForgotten ? [[{ type: null }]] : []);
  });

  it('ends an old visit as soon as the phone wakes up, whose timers have stood still', async () => {
    // Lets the first check record the start of the visit before the clock jumps.
    await vi.advanceTimersByTimeAsync(0);
    // Moves the time without firing the interval, as on a sleeping phone. Only the event below can
    // then start a check.
    vi.setSystemTime(Date.now() + 13 * hour);
    document.dispatchEvent(new Event('visibilitychange'));
    await vi.advanceTimersByTimeAsync(0);
    expect(table.getIsMobileOrderActive()).toBe(false);
  });

  it('leaves the next buyer at no table', () => {
    // The mock is shared by the tests and not reset in beforeEach, so the last call is the one
    // that holds this test's service.
    onForgetBuyer.mock.lastCall?.[0]();
    expect(table.getIsMobileOrderActive()).toBe(false);
  });
});
