import type { ProductFeature, ShopProduct } from '../../core/records/catalog';

/** The variant that a product is sold in when the guest hasn't chosen one. */
export function defaultFeature({ features }: Pick<ShopProduct, 'features'>): ProductFeature {
  const all = Object.values(features ?? {});
  const noFeature = { feature_id: '', is_default: false, price_diff: 0 };
  return all.find((feature) => feature.is_default) ?? all[0] ?? noFeature;
}
