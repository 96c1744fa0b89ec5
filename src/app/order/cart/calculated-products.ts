import type { CalcedCartLine } from '../../core/records/cart';
import type { ModifierAmounts, ProductFeature, ProductRecord } from '../../core/records/catalog';
import type { OrderCartEntry, OrderCartLine } from '../cart-state/order-cart';
import { entryKey, entryWithUnits, type AddedUnits, type CartProducts } from './cart-lines';
import { amountOf } from '../../core/formatting/hundredths';
import { modifiersInfoOf, modifiersFromReply, withKnownModifiers } from '../products/chosen-modifiers';
import { toShopProduct } from '../products/shop-product';

/**
 * The cart's products as the platform has calculated them. A line that can't be read leaves its product as it was
 * before, and costs no other line.
 */
export function calculatedProducts(lines: CalcedCartLine[], former: CartProducts): CartProducts {
  const sent = Object.fromEntries(
    Object.entries(former).map(([key, { features }]) => [key, Object.values(features)]),
  );
  let products: CartProducts = {};
  for (const line of lines) {
    if (!line?.product) continue;
    const key = entryKey(line.product);
    try {
      const units = unitsOf(line, line.product, takeSent(sent[key] ?? [], line), former[key]);
      products = { ...products, [key]: entryWithUnits(products[key], units) };
    } catch (error) {
      console.warn('A calculated line of the cart is unreadable', error);
      if (former[key]) products = { ...products, [key]: former[key] };
    }
  }
  return products;
}

function unitsOf(
  { amount, count }: CalcedCartLine,
  record: ProductRecord,
  sent: OrderCartLine | undefined,
  former: OrderCartEntry | undefined,
): AddedUnits {
  const product = toShopProduct(record);
  const told = parseFloat(String(count));
  const modifiers = withKnownModifiers(product.modifiers, modifiersInfoOf(former?.product.modifiers));
  return {
    product: {
      ...product,
      kit: product.kit ?? former?.product.kit,
      modifiers,
      where_added: 'cart',
      recommend_slider_id: '',
    },
    feature: variantOf(record, sent),
    // Whoever names a dish but no count hasn't taken it out.
    count: Number.isNaN(told) ? sent?.count : told,
    amount,
    modifiers: modifiersFromReply(modifiers, record.modifiers_info as ModifierAmounts, former?.modifiers),
    modifiersDescription: modifiers,
    kit: product.kit_info,
  };
}

/**
 * The answer doesn't tell the variant of a line. The lines of a product come back as they were sent, so each takes the
 * next one that was sent, by its count where counts differ.
 */
function takeSent(sent: OrderCartLine[], { count }: CalcedCartLine): OrderCartLine | undefined {
  const sameCount = sent.findIndex((line) => line.count === amountOf(count));
  return sent.splice(Math.max(0, sameCount), 1)[0];
}

/** One that is no longer sold gives way to the default. */
function variantOf({ features }: ProductRecord, sent: OrderCartLine | undefined): ProductFeature | undefined {
  return Object.values(features ?? {}).find(({ feature_id }) => feature_id === sent?.feature.feature_id);
}
