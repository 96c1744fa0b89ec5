import { readJson } from '../../core/outside/read-json';
import type { GiftRecord, Present } from '../../core/records/gifts';
import type { Id } from '../../core/records/common';
import type { CartProducts } from './cart-lines';

/** The sale points where the present that the guest looks at can be had. All null when there is none. */
export interface PresentSalePointFilter {
  id: Id | null;
  external_id: string | null;
  physical_sale_point_ids: string[] | null;
}

export function presentFrom(gift: GiftRecord): Present {
  const images = readJson<string[]>(gift.images_url);
  return {
    ...gift,
    images_url: Array.isArray(images) && images.length ? images : [''],
    physical_sale_point_ids: (gift.physical_sale_point_ids ?? '').replace(/[{}]/g, '').split(','),
  };
}

const onlyAtTheCounter = 2;

/**
 * Puts a present beside each whole unit of its product in the cart, as long as there are any. Those for the counter are
 * no part of an order.
 */
export function splitPresents(presents: readonly Present[], products: CartProducts) {
  const available = [...presents];
  const inCart: Present[] = [];
  for (const { product, count } of Object.values(products)) {
    if (!product.external_id) continue;
    for (let unit = 1; unit <= count; unit++) {
      const found = available.findIndex(
        ({ external_id, realization_channel }) =>
          external_id === product.external_id && realization_channel !== onlyAtTheCounter,
      );
      if (found < 0) break;
      inCart.push(...available.splice(found, 1));
    }
  }
  return { available, inCart };
}
