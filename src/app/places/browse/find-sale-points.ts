import type { SalePoint } from '../../core/records/places';
import { coordinatesOf } from '../../order/place/sale-point-distance';

type Field = 'name' | 'address_street' | 'short_description';

/** The sale points of which one of the fields holds the text, whatever its case. Without a text all of them. */
export function findSalePoints(
  salePoints: readonly SalePoint[],
  text: string,
  fields: Field[] = ['name', 'address_street', 'short_description'],
): SalePoint[] {
  const wanted = text.toLowerCase();
  return salePoints.filter((point) =>
    fields.some((field) => (point[field] ?? '').toLowerCase().includes(wanted)),
  );
}

/** Of the cafés that have something to tell, one for each place. */
export function markedSalePoints(salePoints: readonly SalePoint[]): SalePoint[] {
  const places = new Set<string>();
  return salePoints.filter((point) => {
    const place = coordinatesOf(point);
    if (!place || !point.mobile_app_content_items?.length) return false;
    const name = `${place.latitude}-${place.longitude}`;
    const isNew = !places.has(name);
    places.add(name);
    return isNew;
  });
}
