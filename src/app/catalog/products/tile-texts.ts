import { amountOf, rounded } from '../../core/formatting/hundredths';
import { toKilogram } from '../../core/formatting/weights';
import type { ShopProduct } from '../../core/records/catalog';
import type { ProductRow } from '../../core/records/pages';
import { amountInCart, factorOf, thousandths } from '../../order/products/product-amounts';

/** What a product's tile says about money and amounts. */
export interface TileTexts {
  /** For the smallest amount that is sold: "150 ₽/0.3 кг". */
  price: string;
  /** What it cost before: without a blank, since it is struck through. */
  oldPrice: string;
  /** Goods that are measured tell what their unit costs: "50 ₽/0.1 кг". */
  unitPrice: string;
  /** How much lies in the cart: "2", "0.3 кг". */
  amount: string;
  total: string;
  oldTotal: string;
}

interface InCart {
  count: number;
  sum: number;
}

/** The words for the currency and for kilograms. */
interface Words {
  sign: string;
  kilogram: string;
}

const space = '\u00a0';

export function tileTexts(product: ShopProduct, { count, sum }: InCart, words: Words): TileTexts {
  const price = amountOf(product.price);
  const oldPrice = amountOf(product.old_price);
  const money = (value: number) => `${rounded(value)}${space}${words.sign}`;
  const struck = (value: number) => (value ? `${rounded(value)}${words.sign}` : '');
  const isMeasured = !!product.price_unit;
  const least = amountOf(product.quantity_min) || 1;
  return {
    price: isMeasured ? `${money(price * least)}/${portion(product, words, least)}` : money(price),
    oldPrice: struck(oldPrice),
    unitPrice: isMeasured ? `${money(price)}/${portion(product, words, 1)}` : '',
    amount: amountInCart(product, count),
    total: money(sum),
    oldTotal: struck(oldPrice * count),
  };
}

/** So many times the factor for which the price counts. Of units that are no weights only the factor is told. */
function portion(product: ShopProduct, { kilogram }: Words, times: number): string {
  const unit = product.price_unit;
  const factor = factorOf(product);
  if (unit === 'г') return `${thousandths(toKilogram(unit, factor * times))}${space}${kilogram}`;
  return `${thousandths(unit === 'кг' ? factor * times : factor)}${space}${unit}`;
}

/** The tile has a remark below the name: the price of a unit, or that the product can't be had. */
export function hasNote({ product }: ProductRow): boolean {
  return !!product.price_unit || product.is_active === false;
}
