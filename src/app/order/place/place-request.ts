import type { Id } from '../../core/records/common';

/** What requests for sale points say about city and brand: only what is known. */
export const placeRequest = (cityId: Id | null, brandId: Id | null) => ({
  ...(cityId ? { city_id: cityId } : {}),
  ...(brandId ? { brand_id: brandId } : {}),
});
