import type { SalePoint } from '../../src/app/core/records/places.ts';
import { storedPicture } from '../pictures/store.ts';
import type { Venue } from './places.ts';

/** A venue as the platform tells it to the app. */
export function salePoint(venue: Venue, origin: string): SalePoint {
  const picture = storedPicture(origin, `venues/${venue.id}`);
  return {
    id: venue.id,
    name: venue.name,
    address_street: venue.street,
    short_description: venue.about,
    mobile_app_description: `<p>${venue.about}.</p><p>Есть Wi-Fi, розетки и детские стульчики. Столик на вечер лучше заказать заранее.</p>`,
    phone_number: venue.phone,
    latitude: venue.latitude,
    longitude: venue.longitude,
    address_coord: `(${venue.longitude},${venue.latitude})`,
    brand_logo: storedPicture(origin, 'pin'),
    order_time: JSON.stringify(venue.hours),
    order_time_additional: venue.moreHours ? JSON.stringify(venue.moreHours) : null,
    order_types_payment: { delivery: true, takeaway: true, preorder: true },
    delivery_zone: JSON.stringify(JSON.stringify(venue.zone)),
    delivery_zones: [{ name: venue.name, coordinates: venue.zone }],
    mobile_app_content_items: [
      {
        id: `venue-${venue.id}`,
        content_title: venue.name,
        content_text: `<p>${venue.about}.</p>`,
        content_images: JSON.stringify([picture]),
        content_images_preview: JSON.stringify([picture]),
        image_ratio: 1.6,
      },
    ],
  };
}
