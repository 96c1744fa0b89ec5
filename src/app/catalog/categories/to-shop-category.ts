/*
 * Renames active and hidden to is_active and is_hidden, copying the rest.
 */
import type { CategoryRecord, ShopCategory } from '../../core/records/pages';

export function toShopCategory({ active, hidden, ...category }: CategoryRecord): ShopCategory {
  return { ...category, is_active: active, is_hidden: hidden };
}
