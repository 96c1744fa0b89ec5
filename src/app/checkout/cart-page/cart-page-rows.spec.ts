/*
 * Runs the page's rows through the real cart code rather than hand-made items: units are folded
 * into products, totalled, turned into items, and then sorted by cartPageRows together with the
 * presents that splitPresents finds in the cart. The cases pin how count and price are shared
 * between a paid row and its present, and how the text about modifiers is put together.
 */
import type { ModifiersValue, ShopProduct } from '../../core/records/catalog';
import type { Present } from '../../core/records/gifts';
import { type AddedUnits, type CartProducts, withUnits } from '../../order/cart/cart-lines';
import { cartRows } from '../../order/cart/cart-rows';
import { withTotals } from '../../order/cart/cart-totals';
import { splitPresents } from '../../order/cart/present';
import { cartPageRows, modifiersText } from './cart-page-rows';

const small = { feature_id: 'small', is_default: true, price_diff: 0 };
const large = { feature_id: 'large', is_default: false, price_diff: 50 };
/**
 * The modifier called secret has no name on purpose: modifiersText must leave it out.
 */
const coffee: ShopProduct = {
  id: 'coffee',
  external_id: 'till-coffee',
  name: 'Кофе',
  price: 200,
  features: { small, large },
  modifiers: {
    single: [
      { id: 'syrup', name: 'Сироп', price: 40 },
      { id: 'secret', price: 0 },
    ],
    groups: [{ id: 'milk', name: 'Молоко', modifiers: [{ id: 'oat', name: 'Овсяное', price: 60 }] }],
  },
};
const apples: ShopProduct = { id: 'apples', external_id: 'till-apples', name: 'Яблоки', price: 120 };
const delivery: ShopProduct = { id: 'delivery', name: 'Доставка', price: 149, type: 3 };
/**
 * Rows and presents are matched by external_id, so this has to repeat a product's till id; the
 * cast lets the other fields be absent.
 */
const present = (external_id: string) =>
  ({ id: external_id, external_id, realization_channel: 0 }) as Present;

/**
 * Gives both forms of the same cart: products for splitPresents, items for cartPageRows.
 */
const itemsOf = (...units: AddedUnits[]) => {
  const { products } = withTotals(units.reduce<CartProducts>(withUnits, {}));
  return { products, items: cartRows(products, '') };
};

describe('the rows of the cart page', () => {
  const aCoffee = present('till-coffee');

  // Dishes are listed as name, count and price, presents as name and price. Three coffees for 600
  // with one present leave 3 - 1 = 2 for 600 - 200 = 400. One coffee with syrup for 240 leaves no
  // paid unit, so the remaining 40 moves to the present. Of two presents for 1.5 of apples only
  // one fits, since a second whole unit would exceed the count: 0.5 stays for 180 - 120 = 60.
  it.each<[string, AddedUnits[], Present[], dishes: unknown[], presents: unknown[]]>([
    [
      'show what is paid and what is a present',
      [{ product: coffee, count: 3, amount: 600 }],
      [aCoffee],
      [['Кофе', 2, 400]],
      [['Кофе', 0]],
    ],
    ['hide a dish that is a present', [{ product: coffee, amount: '200.00' }], [aCoffee], [], [['Кофе', 0]]],
    [
      'tell what a present costs all the same',
      [{ product: coffee, amount: 240, modifiers: { single: { syrup: 1 } } }],
      [aCoffee],
      [],
      [['Кофе', 40]],
    ],
    [
      'give a present to one of two sizes',
      [
        { product: coffee, amount: 200 },
        { product: coffee, feature: large, amount: 250 },
      ],
      [aCoffee],
      [['Кофе', 1, 250]],
      [['Кофе', 0]],
    ],
    [
      'keep what is left of weighed goods',
      [{ product: apples, count: 1.5, amount: 180 }],
      [present('till-apples'), present('till-apples')],
      [['Яблоки', 0.5, 60]],
      [['Яблоки', 0]],
    ],
    [
      'count for themselves until the platform has',
      [{ product: coffee, count: 2 }],
      [],
      [['Кофе', 2, 400]],
      [],
    ],
  ])('%s', (_name, units, given, dishes, presents) => {
    // The delivery joins each case, so that a charge slipping in among the dishes, or getting
    // lost, fails them all.
    const { products, items } = itemsOf({ product: delivery, amount: 149 }, ...units);
    const rows = cartPageRows(items, splitPresents(given, products).inCart);
    expect(rows.services.map(({ product }) => product.name)).toEqual(['Доставка']);
    expect(rows.dishes.map(({ item, count, price }) => [item.product.name, count, price])).toEqual(dishes);
    expect(rows.presents.map(({ item, price }) => [item.product.name, price])).toEqual(presents);
  });

  // The oat milk is expected first although single precedes groups in the input: modifiers from
  // groups lead the text. An amount is written only above one.
  it('name what was added, as far as it has a name', () => {
    const modifiers = { single: { syrup: 2, secret: 1 }, groups: { milk: { oat: 1 } } };
    expect(itemsOf({ product: coffee, modifiers }).items.map(modifiersText)).toEqual(['Овсяное, Сироп x2']);
    expect(itemsOf({ product: coffee }).items.map(modifiersText)).toEqual(['']);
    // The types rule these nulls out, hence the double cast; they must give an empty text and not
    // throw.
    const nothing = { single: null, groups: { milk: null } } as unknown as ModifiersValue;
    expect(itemsOf({ product: coffee, modifiers: nothing }).items.map(modifiersText)).toEqual(['']);
  });
});
