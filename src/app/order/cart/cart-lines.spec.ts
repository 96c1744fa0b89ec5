import type { ProductFeature, ShopProduct } from '../../core/records/catalog';
import { withoutUnits, withUnits, type AddedUnits, type CartProducts } from './cart-lines';
import { withTotals } from './cart-totals';

const small: ProductFeature = { feature_id: 'small', is_default: true, price_diff: 0 };
const large: ProductFeature = { feature_id: 'large', is_default: false, price_diff: '80.5' };
const pizza: ShopProduct = { id: 'pizza', name: 'Пицца', price: 450, features: { small, large } };
const cheese: ShopProduct = {
  id: 'cheese',
  name: 'Сыр',
  price: 120.5,
  quantity_increment: 0.5,
  quantity_min: 1,
};

const cartOf = (...added: AddedUnits[]): CartProducts =>
  withTotals(added.reduce<CartProducts>(withUnits, {})).products;

/** What a cart holds: the count of each line, and the totals. */
function summary(products: CartProducts) {
  const cart = withTotals(products);
  const lines = Object.entries(cart.products).flatMap(([key, { features }]) =>
    Object.entries(features).map(([id, { count }]) => [id ? `${key} ${id}` : key, count]),
  );
  return { ...Object.fromEntries(lines), count: cart.count, sum: cart.sum };
}

describe('units put into the cart', () => {
  const sushi: ShopProduct = { id: 'sushi', name: 'Суши', price: 10, quantity_increment: 0.1 };
  const gift: ShopProduct = { id: 'pizza', name: 'Пицца', price: 1, is_promotional: true };

  it.each<[name: string, added: AddedUnits[], cart: object]>([
    ['one step without a count', [{ product: pizza }], { 'pizza small': 1, count: 1, sum: 450 }],
    ['at least the smallest amount', [{ product: cheese }], { cheese: 1, count: 2, sum: 120.5 }],
    ['steps after that', [{ product: cheese }, { product: cheese }], { cheese: 1.5, count: 3, sum: 180.75 }],
    [
      'no binary dust',
      [{ product: sushi }, { product: sushi, count: 0.3 }],
      { sushi: 0.4, count: 4, sum: 4 },
    ],
    [
      'a line for each variant',
      [{ product: pizza }, { product: pizza, feature: large, count: 2 }],
      { 'pizza small': 1, 'pizza large': 2, count: 3, sum: 1511 },
    ],
    [
      'a promotional product beside the ordinary one, with the last count only',
      [{ product: pizza }, { product: gift, count: 3 }, { product: gift, count: 2 }],
      { 'pizza small': 1, pizzapromo: 2, count: 3, sum: 452 },
    ],
  ])('%s', (_name, added, cart) => expect(summary(cartOf(...added))).toEqual(cart));

  it('keep the choice of the entry when they bring none', () => {
    const modifiers = { single: { olives: 2 } };
    const products = cartOf({ product: pizza, modifiers }, { product: pizza });
    expect(products['pizza'].modifiers).toMatchObject(modifiers);
  });
});

describe('units taken out of the cart', () => {
  const both = cartOf({ product: pizza, count: 2 }, { product: pizza, feature: large, count: 1 });

  it.each<[name: string, before: CartProducts, args: [ShopProduct, ProductFeature?, number?], after: object]>(
    [
      [
        'one step without a count',
        both,
        [pizza],
        { 'pizza small': 1, 'pizza large': 1, count: 2, sum: 980.5 },
      ],
      ['a line of which nothing is left', both, [pizza, large], { 'pizza small': 2, count: 2, sum: 900 }],
      ['never below nothing', both, [pizza, small, 5], { 'pizza large': 1, count: 1, sum: 530.5 }],
      [
        'down to the smallest amount',
        cartOf({ product: cheese, count: 1.5 }),
        [cheese],
        { cheese: 1, count: 2, sum: 120.5 },
      ],
      ['all below the smallest amount', cartOf({ product: cheese }), [cheese], { count: 0, sum: 0 }],
      [
        'from another variant when the default one is not there',
        cartOf({ product: pizza, feature: large, count: 2 }),
        [pizza],
        { 'pizza large': 1, count: 1, sum: 530.5 },
      ],
      [
        'from the variants in turn when the wanted one is not there',
        both,
        [pizza, { feature_id: 'huge', is_default: false, price_diff: 0 }, 2],
        { 'pizza small': 1, count: 1, sum: 450 },
      ],
      [
        'nothing of what is not there',
        both,
        [cheese],
        { 'pizza small': 2, 'pizza large': 1, count: 3, sum: 1430.5 },
      ],
    ],
  )('%s', (_name, before, args, after) => expect(summary(withoutUnits(before, ...args))).toEqual(after));

  it('leave promotional products alone', () => {
    const gift = { ...pizza, is_promotional: true };
    expect(summary(withoutUnits(cartOf({ product: gift }), gift))).toEqual({
      'pizzapromo small': 1,
      count: 1,
      sum: 450,
    });
  });
});
