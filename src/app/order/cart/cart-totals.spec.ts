import type { ShopProduct } from '../../core/records/catalog';
import { withUnits, type AddedUnits } from './cart-lines';
import { sumOfDishes, withTotals } from './cart-totals';

const burger: ShopProduct = {
  id: 'burger',
  name: 'Бургер',
  price: 300,
  modifiers: {
    single: [{ id: 'cheese', name: 'Сыр', price: '45.50' }],
    groups: [{ id: 'sauces', name: 'Соусы', modifiers: [{ id: 'ketchup', name: 'Кетчуп', price: 20 }] }],
  },
};
const modifiers = { single: { cheese: 2 }, groups: { sauces: { ketchup: 1, mayonnaise: 0 } } };

const sumOf = (units: AddedUnits) => withTotals(withUnits({}, units)).sum;

describe('the sum of the cart', () => {
  it('counts the chosen modifiers for every unit', () => {
    expect(sumOf({ product: burger, count: 2, modifiers })).toBe(822);
  });

  it('is that of the dishes where charges are told apart', () => {
    const delivery = { id: 'delivery', name: 'Доставка', price: 149, type: 3 };
    const cart = withTotals(withUnits(withUnits({}, { product: burger }), { product: delivery }));
    expect([cart.sum, sumOfDishes(cart)]).toEqual([449, 300]);
  });

  it('takes what the platform charges for a combo, once it is known', () => {
    const kit = { groups: { drinks: { id: 'cola' } } };
    expect(sumOf({ product: burger, kit })).toBe(300);
    expect(sumOf({ product: burger, amount: '399.90', kit })).toBe(399.9);
    expect(sumOf({ product: burger, amount: '399.90' })).toBe(300);
  });

  it('takes it for every size, and not for units that came later', () => {
    const kit = { groups: { drinks: { id: 'cola' } } };
    const large = { feature_id: 'large', is_default: false, price_diff: 100 };
    const small = { product: burger, amount: 500, kit };
    const both = withUnits(withUnits({}, small), { product: burger, feature: large, amount: 600 });
    expect(withTotals(both).sum).toBe(1100);
    expect(withTotals(withUnits(both, { product: burger })).sum).toBe(2 * 300 + 400);
  });

  it.each([
    [1.005, 1, 1.01],
    [0.35, 3, 1.05],
    [33.33, 3, 99.99],
    [0.67, 1.5, 1.01],
  ])('counts whole hundredths, halves upwards: %d × %d', (price, count, sum) => {
    expect(sumOf({ product: { ...burger, price }, count })).toBe(sum);
  });
});
