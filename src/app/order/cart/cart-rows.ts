import type { CalcCartItem } from '../../core/records/cart';
import type { CartItem } from './cart-item';
import type { CartProducts } from './cart-lines';
import { rounded } from '../../core/formatting/hundredths';
import { kitForRequest } from '../products/chosen-kit';
import { modifiersForRequest } from '../products/chosen-modifiers';

/** The rows of the cart pages, one for each variant. Promotional products are there only with a promo code. */
export function cartRows(products: CartProducts, promocode: string): CartItem[] {
  return inForce(products, promocode).flatMap(([key, entry]) => {
    const { product, modifiers, modifiers_description } = entry;
    return Object.values(entry.features).map(({ feature, count, sum, amount }) => ({
      product: { ...product, amount, promo_id: product.is_promotional ? key : '' },
      feature,
      count,
      sum: rounded(sum + count * (modifiers?.sum ?? 0)),
      showCount: count > 0,
      is_promotional: product.is_promotional,
      ...(modifiers && { modifiers }),
      ...(modifiers_description && { modifiers_description }),
      ...(product.kit_info && { kit: product.kit_info }),
    }));
  });
}

/** The cart as the platform takes it for a calculation and for an order. */
export function spawnRequestItems(products: CartProducts, promocode: string): CalcCartItem[] {
  return inForce(products, promocode).flatMap(([, entry]) => {
    const { product, modifiers } = entry;
    const kit = kitForRequest(entry.kit, product);
    return Object.values(entry.features).map(({ feature, count }) => ({
      id: product.id,
      count,
      feature_id: feature.feature_id,
      is_promotional: product.is_promotional,
      ...(modifiers && { modifiers: modifiersForRequest(modifiers) }),
      ...(kit && { kit }),
      where_added: product.where_added,
      recommend_slider_id: product.recommend_slider_id,
    }));
  });
}

function inForce(products: CartProducts, promocode: string) {
  return Object.entries(products).filter(([, { product }]) => promocode || !product.is_promotional);
}
