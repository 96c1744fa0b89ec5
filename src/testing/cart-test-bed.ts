/*
 * Configures Angular's TestBed for tests of the cart: the stores come from `provideAppStores`, and
 * the services around them are replaced by stubs. The returned object holds most of those stubs,
 * the same instances that the injector hands out, so a test sets replies and checks calls through
 * it. Call it before anything is injected, because TestBed refuses new configuration once it has
 * created its injector.
 */
import { TestBed } from '@angular/core/testing';
import { ApiService } from '../app/core/api/api-service';
import { rulesOf } from '../app/core/brands/brand-rules';
import { OrgService } from '../app/core/brands/org-service';
import { AlertService } from '../app/core/dialogs/alert-service';
import { MetricaService } from '../app/core/marketing/metrica-service';
import { OrvikIntegrationService } from '../app/core/marketing/orvik-integration-service';
import { NavService } from '../app/core/navigation/nav-service';
import { AuthService } from '../app/core/session/auth-service';
import { ModalCtrlService } from '../app/core/sheets/modal-ctrl-service';
import { ForgetService } from '../app/core/storage/forget-service';
import { SettingsService } from '../app/core/storage/settings-service';
import { CartInAllTabs } from '../app/order/cart/cart-in-all-tabs';
import { OtherTabs } from '../app/order/cart/placing/other-tabs';
import { StatefullService } from '../app/order/state/statefull-service';
import { OrderTimeService } from '../app/order/time/order-time-service';
import { provideAppStores } from './app-stores';

/** What lies around the cart: the platform, the device, dialogs and analytics. Everything in between is real. */
export function cartTestBed() {
  // New for each call, so one test's settings don't reach the next. The fake `SettingsService`
  // reads and writes this same map, so a test can fill it beforehand or look into it afterwards.
  const settings = new Map<string, unknown>();
  // `getEvents()` below gives out this one object each time, so calls reported through it can be
  // checked here.
  const events = { goal: vi.fn(), cartState: vi.fn(), orderStatus: vi.fn(), visit: vi.fn() };
  // A bare `vi.fn()` returns undefined: a test that needs a reply from, say, `shopCalcCart` has to
  // set it first. `rules` is a shallow copy, so replacing a rule here leaves the object that
  // `rulesOf` returned as it was.
  const around = {
    settings,
    events,
    api: {
      shopCalcCart: vi.fn(),
      shopPlaceOrder: vi.fn(),
      shopEditOrder: vi.fn(),
      acquiringStatus: vi.fn(),
      productList: vi.fn(),
      giftList: vi.fn(),
      relatedProductsRecommendation: vi.fn(async () => ({})),
      loadAcquiringCard: vi.fn(),
    },
    auth: { isLogged: () => true, isLoggingOut: false },
    alert: { error: vi.fn(), alert: vi.fn(), confirm: vi.fn(), askUser: vi.fn() },
    nav: { openModal: vi.fn(), main: vi.fn(), shop: vi.fn(), purchaseList: vi.fn() },
    metrica: {
      map: { order_has_created: 'order-has-created' },
      event: vi.fn(),
      buyItems: vi.fn(),
      addCartItem: vi.fn(),
      removeCartItem: vi.fn(),
      openProductCard: vi.fn(),
    },
    statefull: {
      set: vi.fn(),
      repeatPlace: vi.fn(),
      get: vi.fn(async () => ({})),
      getAtStart: vi.fn(async () => ({})),
      settled: vi.fn(async () => true),
      isUpToDate: true,
      // Passes the same promise through, so a rejected answer reaches the caller unchanged.
      keepFor: <Reply>(answer: Promise<Reply>) => answer,
    },
    otherTabs: {
      tellOrdered: vi.fn(),
      onOrdered: vi.fn(),
      takeTurn: vi.fn(async () => true),
      endTurn: vi.fn(),
    },
    rules: { ...rulesOf(undefined) },
    forget: { onForgetBuyer: vi.fn(), onForgetOrganization: vi.fn() },
    time: { updateOrderTime: vi.fn(async (): Promise<unknown> => null) },
  };
  // The stubs follow `provideAppStores()` because Angular takes the last provider of a token.
  // Those written inline, such as `CartInAllTabs`, aren't in the returned object: a test has to
  // inject them to reach them.
  TestBed.configureTestingModule({
    providers: [
      provideAppStores(),
      { provide: ApiService, useValue: around.api },
      { provide: AuthService, useValue: around.auth },
      { provide: AlertService, useValue: around.alert },
      { provide: NavService, useValue: around.nav },
      { provide: ModalCtrlService, useValue: { getIsCanDismissValue: () => true } },
      { provide: MetricaService, useValue: around.metrica },
      { provide: OrvikIntegrationService, useValue: { getEvents: () => events, dispatchEvent: vi.fn() } },
      { provide: ForgetService, useValue: around.forget },
      { provide: StatefullService, useValue: around.statefull },
      { provide: OrgService, useValue: { rules: around.rules } },
      { provide: OrderTimeService, useValue: around.time },
      { provide: CartInAllTabs, useValue: { start: vi.fn() } },
      { provide: OtherTabs, useValue: around.otherTabs },
      {
        provide: SettingsService,
        useValue: {
          // Resolves at once, as the map has nothing to load.
          ready: async () => {},
          // Gives undefined for a name that was never set.
          get: (name: string) => settings.get(name),
          latest: async (name: string) => settings.get(name),
          // The map changes before the promise is returned, so `get` sees the value even if nobody
          // awaits. `void` drops the map that `Map.set` returns. Objects are kept by reference,
          // not serialized.
          set: async (name: string, value: unknown) => void settings.set(name, value),
          remove: async (name: string) => void settings.delete(name),
        },
      },
    ],
  });
  return around;
}
