import type { CalcedCartLine } from '../../core/records/cart';
import type { ProductFeature, ShopProduct } from '../../core/records/catalog';
import { calculatedProducts } from './calculated-products';
import { withUnits, type CartProducts } from './cart-lines';
import { cartRows } from './cart-rows';
import { withTotals } from './cart-totals';

const small: ProductFeature = { feature_id: 'small', is_default: true, price_diff: 0 };
const large: ProductFeature = { feature_id: 'large', is_default: false, price_diff: 100 };
const pizza: ShopProduct = { id: 'pizza', name: 'Пицца', price: 400, features: { small, large } };
const tea: ShopProduct = { id: 'tea', name: 'Чай', price: 90 };

const former = [
  { product: pizza, feature: large, count: 2 },
  { product: pizza, feature: small, count: 1 },
  { product: tea },
].reduce<CartProducts>(withUnits, {});

const linesOf = (lines: unknown[]) =>
  cartRows(withTotals(calculatedProducts(lines as CalcedCartLine[], former)).products, 'promo').map(
    ({ product, feature, count }) => [product.name, feature.feature_id, count, product.amount],
  );

describe('the products of a calculated cart', () => {
  it.each<[name: string, lines: unknown[], expected: unknown[]]>([
    [
      'keep their variants, each with its own amount',
      [
        { product: pizza, count: 2, amount: 950 },
        { product: pizza, count: 1, amount: 380 },
      ],
      [
        ['Пицца', 'large', 2, 950],
        ['Пицца', 'small', 1, 380],
      ],
    ],
    [
      'tell variants apart by their counts when the platform has sorted them',
      [
        { product: pizza, count: 1, amount: 380 },
        { product: pizza, count: 2, amount: 950 },
      ],
      [
        ['Пицца', 'small', 1, 380],
        ['Пицца', 'large', 2, 950],
      ],
    ],
    [
      'fall back to the default variant only when theirs is no longer sold',
      [{ product: { ...pizza, features: { small } }, count: 2, amount: 800 }],
      [['Пицца', 'small', 2, 800]],
    ],
    [
      'are those of the answer: changed, added and gone',
      [
        { product: tea, count: 3, amount: 270 },
        { product: { id: 'delivery', name: 'Доставка', price: 150, type: 3 }, count: 1, amount: 150 },
      ],
      [
        ['Чай', '', 3, 270],
        ['Доставка', '', 1, 150],
      ],
    ],
    [
      'keep the counts that were sent where the answer tells none',
      [
        { product: pizza, count: null, amount: 950 },
        { product: pizza, amount: 380 },
        { product: { ...tea, id: 'cake', name: 'Торт' }, count: '', amount: 90 },
      ],
      [
        ['Пицца', 'large', 2, 950],
        ['Пицца', 'small', 1, 380],
        ['Торт', '', 1, 90],
      ],
    ],
    [
      'may be promotional on several lines',
      [
        { product: { ...pizza, is_promotional: true }, count: 1, amount: 0 },
        { product: { ...pizza, is_promotional: true }, count: 2, amount: '30.50' },
      ],
      [['Пицца', 'small', 3, 30.5]],
    ],
    [
      'may be kits with an empty part',
      [{ product: { ...tea, kit_info: { groups: { sweets: null } } }, count: 3, amount: 90 }],
      [['Чай', '', 3, 90]],
    ],
    [
      'survive a line that can not be read',
      [
        null,
        { count: 1, amount: 5 },
        { product: { ...tea, features: { large: null } }, count: 5, amount: 90 },
        { product: { ...pizza, is_promotional: true }, count: 1, amount: 0 },
      ],
      [
        ['Чай', '', 1, undefined],
        ['Пицца', 'small', 1, 0],
      ],
    ],
  ])('%s', (_name, lines, expected) => {
    vi.spyOn(console, 'warn').mockImplementation(() => {});
    expect(linesOf(lines)).toEqual(expected);
  });
});
