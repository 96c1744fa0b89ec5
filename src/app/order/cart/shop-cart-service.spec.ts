/*
 * Drives the cart service through a bed from `cartTestBed`, whose `settings`, `api`, `events` and
 * `metrica` stand for the device, the platform and marketing. `start` builds the app anew and
 * hands on the stored cart text, so a test can restart the app halfway and see what survived.
 * Changes go in through the service; results are read from the service itself, from the shared
 * order state and from the stored JSON. Whatever reads the stored text or restarts after a change
 * calls `TestBed.tick()` first.
 */
import { TestBed } from '@angular/core/testing';
import { cartTestBed } from '../../../testing/cart-test-bed';
import type { CalcCartRequest } from '../../core/records/cart';
import type { ShopProduct } from '../../core/records/catalog';
import { CartStateService } from '../cart-state/cart-state-service';
import { OrderCartStateService } from '../cart-state/order-cart-state-service';
import { noCutlery } from '../customer/order-params-user-info-state-service';
import { ShopCartService } from './shop-cart-service';

/**
 * Sold from 1 upwards in steps of 0.5, so the quantity and the number of steps differ: 1.5 of it
 * makes three steps.
 */
const cheese: ShopProduct = {
  id: 'cheese',
  name: 'Сыр на развес',
  price: 120.5,
  quantity_increment: 0.5,
  quantity_min: 1,
};
/**
 * Prices come both as text and as numbers, so sums hold only if `'45'` is read as 45.
 */
const burger: ShopProduct = {
  id: 'burger',
  name: 'Бургер',
  price: 300,
  features: {
    small: { feature_id: 'small', is_default: true, price_diff: 0 },
    large: { feature_id: 'large', is_default: false, price_diff: 100 },
  },
  modifiers: {
    single: [{ id: 'cheese', name: 'Сыр', price: '45' }],
    groups: [
      {
        id: 'sauces',
        name: 'Соусы',
        modifiers: [
          { id: 'ketchup', name: 'Кетчуп', price: 20 },
          { id: 'mayonnaise', name: 'Майонез', price: 20 },
        ],
      },
    ],
  },
};
/**
 * Adds 2 × 45 + 1 × 20 + 0 × 20 = 110 to a burger. The zero is there on purpose: the cart has to
 * keep it as part of the choice.
 */
const modifiers = { single: { cheese: 2 }, groups: { sauces: { ketchup: 1, mayonnaise: 0 } } };

describe('ShopCartService', () => {
  let around: ReturnType<typeof cartTestBed>;
  let service: ShopCartService;

  /** Starts the app, the second time with what the first one has left on the device. */
  const start = async () => {
    // Read before the bed is replaced, because the new one brings settings of its own. On the
    // first start there is no bed yet and this gives undefined.
    const stored = around?.settings.get('cart');
    TestBed.resetTestingModule();
    around = cartTestBed();
    // Has to come before `init()`, which loads the cart from these settings.
    around.settings.set('cart', stored);
    service = TestBed.inject(ShopCartService);
    await service.init();
    TestBed.tick();
  };
  beforeEach(async () => {
    // Without this, `start` would carry the cart of the previous test into this one.
    around = undefined!;
    await start();
  });

  // Gives the quantity of cheese, the count of the whole cart and its sum. The first two differ
  // for weighed goods.
  const totals = () => {
    const { count, sum } = TestBed.inject(OrderCartStateService);
    return [service.countProduct('cheese'), count, sum];
  };
  // The same three numbers from the device's copy, so both can be held against one expectation. An
  // entry that is gone counts as 0.
  const storedTotals = () => {
    TestBed.tick();
    const { products, count, sum } = JSON.parse(String(around.settings.get('cart')));
    return [products.cheese?.count ?? 0, count, sum];
  };

  it('sells weighed goods by their steps, and keeps the device’s copy in step', async () => {
    // The first tap puts in the minimum of 1, counted as two steps of 0.5, for 120.5. The second
    // adds one step: 1.5 × 120.5 = 180.75, three steps. Taking a step away from 1 would fall below
    // the minimum, so the last tap removes the entry altogether.
    const steps: [tap: () => void, expected: number[]][] = [
      [() => service.handleAddItem({ product: cheese }), [1, 2, 120.5]],
      [() => service.handleAddItem({ product: cheese }), [1.5, 3, 180.75]],
      [() => service.remove({ product: cheese }), [1, 2, 120.5]],
      [() => service.remove({ product: cheese }), [0, 0, 0]],
    ];
    for (const [tap, expected] of steps) {
      tap();
      expect(totals()).toEqual(expected);
      expect(storedTotals()).toEqual(expected);
    }

    service.add({ product: cheese });
    // Lets the device's copy catch up, as `start` reads it at once.
    TestBed.tick();
    await start();
    expect(totals()).toEqual([1, 2, 120.5]);
  });

  it('keeps modifiers, their prices and the size through a calculation and a restart', async () => {
    service.add({ product: burger, feature: burger.features!['large'], modifiers });
    // The reply lists the modifiers without prices and echoes the sent choice in `modifiers_info`.
    // The sum of 110 expected below therefore has to outlast a product record that no longer says
    // what a modifier costs.
    around.api.shopCalcCart.mockImplementation(async ({ items }: CalcCartRequest) => ({
      success: true,
      items: items.map((item) => ({
        product: {
          ...burger,
          modifiers: {
            single: [{ id: 'cheese' }],
            groups: [{ id: 'sauces', name: 'Соусы', modifiers: [{ id: 'ketchup' }, { id: 'mayonnaise' }] }],
          },
          modifiers_info: item.modifiers,
        },
        count: item.count,
        amount: 440,
      })),
    }));
    await service.remoteCalcCart();

    const sent: CalcCartRequest = around.api.shopCalcCart.mock.lastCall![0];
    expect(sent).toMatchObject({ delivery_type: null, writeOffType: 'max' });
    // A request names the modifiers of groups directly under `groups`, without the `sauces` level
    // that the cart keeps.
    expect(sent.items).toMatchObject([
      { feature_id: 'large', modifiers: { single: { cheese: 2 }, groups: { ketchup: 1 } } },
    ]);

    // A function, because it is asked again after the restart, when `service` is another instance.
    const choice = () => service.prepareItemsForCart().map((row) => [row.feature.feature_id, row.modifiers]);
    expect(choice()).toEqual([['large', { ...modifiers, sum: 110 }]]);
    TestBed.tick();
    await start();
    expect(choice()).toEqual([['large', { ...modifiers, sum: 110 }]]);
  });

  it('takes a changed choice over into the entry that is there', () => {
    // The burger isn't in the cart yet, so the choice is dropped: confirming modifiers never adds
    // a product.
    service.handleUpdateMetrics({ product: burger, modifiers });
    expect(service.getModifiersForProductId('burger')).toBeNull();

    service.add({ product: burger });
    service.handleUpdateMetrics({ product: burger, modifiers });
    expect(service.getModifiersForProductId('burger')).toMatchObject(modifiers);
    // 300 for the burger plus 110 for its modifiers. The entry is changed in place, so the count
    // stays 1.
    expect(service.getPriceWithModifiers('burger')).toBe(410);
    expect(service.getCart()).toMatchObject({ count: 1, sum: 410 });
  });

  it('knows no calculated price any more for what has been chosen anew', async () => {
    around.api.shopCalcCart.mockResolvedValue({
      canOrder: true,
      items: [{ product: burger, count: 1, amount: 290 }],
    });
    // The calculated amount of a row hangs on its product, and `rows` is computed anew after each
    // change of the cart.
    const amounts = () => service.rows().map(({ product }) => product.amount);
    service.add({ product: burger });
    await service.remoteCalcCart();
    expect(amounts()).toEqual([290]);
    service.handleUpdateMetrics({ product: burger, modifiers });
    // The 290 was calculated for a burger without modifiers. Keeping it would show a price for
    // something the guest no longer orders.
    expect(amounts()).toEqual([undefined]);
  });

  it('takes products and choices as the replies have them, and keeps copies', () => {
    // Here features and modifiers are records keyed by id instead of lists, prices are partly
    // text, and the names and prices of modifiers stand only in `modifiers_info`.
    const salad = {
      id: 'salad',
      name: 'Салат',
      price: '250.50',
      features: { large: { feature_id: 'large', is_default: false, price_diff: '50' } },
      modifiers: {
        single: { nuts: { id: 'nuts' } },
        groups: { oils: { id: 'oils', name: 'Масло', modifiers: { olive: { id: 'olive' } } } },
      },
      modifiers_info: { nuts: { name: 'Орехи', price: 30 }, olive: { name: 'Оливковое', price: 20 } },
    };
    // `olive` is given without its group; the service finds from the product that it belongs under
    // `oils`.
    const chosen = { single: { nuts: 1 }, groups: { olive: 2 } };
    service.add({ product: salad, feature: salad.features.large, count: 2, modifiers: chosen });
    // One salad costs 250.5 + 50 + 30 + 2 × 20 = 370.5, so two make 741.
    expect(service.getCart()).toMatchObject({ count: 2, sum: 2 * (250.5 + 50 + 30 + 2 * 20) });
    // The service clones a request before using it, so the caller's object can change afterwards
    // without reaching the cart.
    chosen.single.nuts = 5;
    expect(service.getModifiersForProductId('salad')).toMatchObject({
      single: { nuts: 1 },
      groups: { oils: { olive: 2 } },
    });
    // Without a `count` one unit is taken, here from the line of the large size: 2 becomes 1.
    service.remove({ product: salad, feature: salad.features.large });
    expect(service.rows().map(({ count, feature }) => [feature.feature_id, count])).toEqual([['large', 1]]);
  });

  it('reports to marketing what the guest has added, not what the platform answers', async () => {
    service.handleAddItem({ product: burger });
    service.handleAddItem({ product: burger });
    around.api.shopCalcCart.mockResolvedValue({
      canOrder: true,
      discountTesmaro: 60,
      items: [{ product: burger, count: 2, amount: 600 }],
    });
    await service.remoteCalcCart();

    // The goal is reported only when the product had no entry yet, hence once for two taps, while
    // `addCartItem` below counts both. Comparing the whole call list also shows that the
    // calculation reported no further goal.
    expect(around.events.goal.mock.calls).toEqual([
      ['add_to_cart', expect.objectContaining({ item_id: 'burger', item_price: 300 })],
    ]);
    expect(around.metrica.addCartItem).toHaveBeenCalledTimes(2);
    expect(around.events.cartState).toHaveBeenLastCalledWith(
      expect.objectContaining({ sum: 600, discount: 60 }),
    );
  });

  it('begins anew without the wishes for the former cart', () => {
    const params = () => service.getCart()!.params!;
    const choices = TestBed.inject(CartStateService);
    // `getCart` gives a clone, so this stays as it was while the choices below change.
    const before = params();
    // With an empty cart `clearProducts` returns right after resetting the wishes; a product makes
    // it go all the way.
    service.add({ product: burger });
    choices.setPromocode('ЛЕТО');
    choices.setWriteOffBonus(80);
    choices.setCalcedCart({ paymentAmount: 220 });
    service.increasePersons();
    service.applyCutlery({ ...noCutlery, fork: 2 });
    expect(params()).toMatchObject({ promocode: 'ЛЕТО', writeOffBonus: 80, persons: 2 });
    service.clearProducts();
    expect(service.getCart()).toMatchObject({ products: {}, count: 0, params: before });
    expect(choices.calcedCart).toEqual({});
  });

  it('holds one charge at most, and gives copies only', () => {
    const charge = (price: number): ShopProduct => ({
      id: `delivery${price}`,
      name: 'Доставка',
      price,
      type: 3,
    });
    service.add({ product: charge(100) });
    service.add({ product: charge(200) });
    // Adding a service first takes out those already there, whatever their ids.
    expect(Object.keys(service.getCart()!.products)).toEqual(['delivery200']);

    service.getCart()!.products = {};
    // The cart holds `delivery200`, not this one. Removing a service doesn't look at the id, so
    // the cart ends up empty all the same.
    service.remove({ product: charge(100) });
    expect(service.getCart()).toMatchObject({ products: {}, count: 0, sum: 0 });
  });
});
