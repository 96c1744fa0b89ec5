/*
 * Starts the cart from a text stored on the device and checks what comes back, where the server's
 * state goes before the stored choices, and when the cart is written again. The stored text must
 * be in place before `init` reads it, so tests that need another one replace it first. Saving
 * happens in an effect that exists only once everything is restored, so what is saved is read
 * through a helper that lets effects run.
 */
import { TestBed } from '@angular/core/testing';
import { cartTestBed } from '../../../testing/cart-test-bed';
import { CartStateService } from '../cart-state/cart-state-service';
import { OrderParamsUserInfoStateService } from '../customer/order-params-user-info-state-service';
import { OrderSalePointStateService } from '../place/order-sale-point-state-service';
import { ShopSettingsStore } from '../settings/shop-settings-store';
import { OrderStateService } from '../table/order-state-service';
import { OrderTypeStateService } from '../type/order-type-state-service';
import { ShopCartService } from './shop-cart-service';

const products = {
  tea: {
    product: { id: 'tea', name: 'Чай', price: 90 },
    features: { '': { feature: { feature_id: '', is_default: false, price_diff: 0 }, count: 2, sum: 180 } },
    count: 2,
    sum: 180,
  },
};
const params = { name: 'Анна', phone: '79991234567', paymentType: '100', deliveryAddressId: 12 };
const stored = { products, count: 2, sum: 180, params };

describe('the cart at the next start', () => {
  let around: ReturnType<typeof cartTestBed>;
  let service: ShopCartService;
  const savedCart = () => {
    // Effects wait for a tick; without it the text of an earlier state would be read.
    TestBed.tick();
    return JSON.parse(String(around.settings.get('cart')));
  };

  beforeEach(() => {
    around = cartTestBed();
    around.settings.set('cart', JSON.stringify(stored));
    service = TestBed.inject(ShopCartService);
  });
  afterEach(() => vi.useRealTimers());

  it('is back with the order choices, and with what the server knows', async () => {
    // The stored choices name address 12. The server's 15 wins, as the guest may have changed it
    // elsewhere.
    around.statefull.getAtStart.mockResolvedValue({ address_id: 15 });
    await service.init();
    expect(service.getCart()).toMatchObject({ products, count: 2, sum: 180 });
    expect(TestBed.inject(OrderParamsUserInfoStateService).getName()).toBe('Анна');
    expect(TestBed.inject(CartStateService).paymentType).toBe('100');
    expect(TestBed.inject(OrderSalePointStateService).deliveryAddressId).toBe(15);
  });

  // Café 5 is stored together with address 12. If the server names 12 too, the café stays and
  // nobody is asked; for 15 it no longer fits, so the nearest one is looked up. When none is
  // found, the address goes as well.
  it.each([
    ['this phone knows', 12, undefined, [12, 5]],
    ['was chosen on another phone', 15, { result: { id: 7 } }, [15, 7]],
    ['nobody delivers to any more', 15, { result: null }, [null, null]],
  ])('goes to an address that %s, from the café that serves it', async (_, address_id, nearest, expected) => {
    const getNearestSalePoint = vi.fn(async () => nearest);
    Object.assign(around.api, { getNearestSalePoint });
    TestBed.inject(ShopSettingsStore).setData({ is_salepoint_autodetecting: true });
    around.settings.set('cart', JSON.stringify({ ...stored, params: { ...params, deliverySalePointId: 5 } }));
    around.statefull.getAtStart.mockResolvedValue({ address_id });
    await service.init();
    const { deliveryAddressId, deliverySalePointId } = TestBed.inject(OrderSalePointStateService);
    expect([deliveryAddressId, deliverySalePointId]).toEqual(expected);
    expect(getNearestSalePoint).toHaveBeenCalledTimes(nearest ? 1 : 0);
  });

  it.each([
    ['refuses', () => Promise.reject({ error_description: 'Нет связи' })],
    ['is silent', () => new Promise<never>(() => {})],
  ])('keeps the choices when the server %s', async (_name, answer) => {
    vi.useFakeTimers();
    around.statefull.getAtStart.mockImplementation(answer);
    const start = service.init();
    // Lets the promises that are ready go on without any time passing, so a silent server is still
    // being waited for.
    await vi.advanceTimersByTimeAsync(0);

    // A tap before everything is back must not write the defaults over what is stored.
    service.add({ product: products.tea.product });
    expect(savedCart().params).toMatchObject(params);

    // As long as `serverState` waits at most. After that the stored choices are taken without the
    // server.
    await vi.advanceTimersByTimeAsync(1000);
    await start;
    // The products are back before the server is waited for, so the tap adds to the two stored
    // teas: 3 at 90 make 270.
    expect(savedCart()).toMatchObject({ count: 3, sum: 270, params });
  });

  // Nothing at all, a text that breaks off, a list, and an object without products. In the last
  // one the stored 3 and 5 must not survive: totals are counted from the products.
  it.each(['', '{"count":', '[]', '{"count":3,"sum":5}'])(
    'is a new one when the device holds %j',
    async (text) => {
      around.settings.set('cart', text);
      await service.init();
      expect(savedCart()).toMatchObject({ products: {}, count: 0, sum: 0 });
    },
  );

  it('is saved with every choice, but no longer once a logout has begun', async () => {
    await service.init();
    const customer = TestBed.inject(OrderParamsUserInfoStateService);
    customer.setName('Ольга');
    expect(savedCart().params.name).toBe('Ольга');

    around.auth.isLoggingOut = true;
    around.settings.delete('cart');
    // Both changes make the saving effect run again, yet it writes nothing during a logout.
    // Otherwise the deleted cart would be back on the device.
    customer.setName('');
    service.clear();
    TestBed.tick();
    expect(around.settings.has('cart')).toBe(false);
  });

  it('holds no city, brand or sale point of an organisation that the guest has left', async () => {
    await service.init();
    const place = TestBed.inject(OrderSalePointStateService);
    place.setCityId(7);
    place.setBrandId(3);
    expect(savedCart().params).toMatchObject({ cityId: '7', brandId: 3, paymentType: '100' });

    // The test bed only records who wants to be told, so the test calls every registered function
    // itself.
    for (const [forget] of around.forget.onForgetOrganization.mock.calls) forget();
    expect(savedCart().params).toMatchObject({ cityId: null, brandId: null, paymentType: '' });
  });

  // Showcase 7 stands in the preorder list alone, which makes it a preorder. With desk number 4
  // the same showcase is passed over, since a table has only one order type.
  it.each([
    ['from the showcase where the guest doesn’t choose one', '', { code: 30, name: 'Предзаказ' }],
    ['of the table that the guest sits at, whatever its showcase is', 4, { code: 50 }],
  ])('takes the order type %s', async (_, deskNumber, type) => {
    around.rules.showcaseDecidesOrderType = true;
    around.statefull.getAtStart.mockResolvedValue({ showcase_id: 7, type: 'in_institution' });
    TestBed.inject(OrderStateService).setDeskNumber(deskNumber);
    const showcases = (ids: number[]) => ({ showcases: ids, type: 'interval' as const });
    TestBed.inject(ShopSettingsStore).setData({
      is_in_institution_enabled: true,
      delivery_payment_groups: [
        {
          sale_point_ids: [],
          delivery_override: { delivery: showcases([]), takeaway: showcases([]), preorder: showcases([7]) },
        },
      ],
    });
    await service.init();
    expect(TestBed.inject(OrderTypeStateService).type).toMatchObject(type);
  });
});
