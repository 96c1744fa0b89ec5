import { inject } from '@angular/core';
import type { ListOrMap, ProductRecord } from '../../core/records/catalog';
import type { ProductRow } from '../../core/records/pages';
import { ProductPurchase } from '../../order/products/product-purchase';
import { toProductRows } from '../../order/products/shop-product';
import { ShopSettingsStore } from '../../order/settings/shop-settings-store';

/** Makes the rows of a list out of a reply's products. Some shops don't show what is not on sale now. */
export function productRows(): (records: ListOrMap<ProductRecord> | null | undefined) => ProductRow[] {
  const purchase = inject(ProductPurchase);
  const settings = inject(ShopSettingsStore);
  return (records) =>
    toProductRows(records).filter(
      ({ product }) => !settings.hide_inactive_products || purchase.isActive(product),
    );
}
