/*
 * Builds the record of a café that the app receives, together with the page about it. The venue
 * supplies the facts, the brand the logo for the pin, and the scenarios decide the order types.
 * Several fields carry JSON as text rather than objects, so their encoding is part of the format.
 * A venue without a page gets an empty list of content items.
 */
import type { SalePoint, SalePointContent } from '../../src/app/core/records/places.ts';
import type { Scenario } from '../api/scenarios.ts';
import { storedPicture } from '../pictures/store.ts';
import type { CafeBrand } from './brands.ts';
import { orderTypesOf } from './payment-groups.ts';
import type { Venue } from './places.ts';

/**
 * The class names here have to agree with those in the markup that `page` writes.
 */
const pageStyle = `
  .element .text p { margin: 0 0 12px; }
  .element .text a { text-decoration: underline; text-underline-offset: 3px; }
  .element .text .telephone { white-space: nowrap; }
  .element .text .order-delivery {
    width: 100%;
    padding: 14px;
    border-radius: 14px;
    background: var(--app-element-background-color);
    color: var(--app-element-text-color);
  }`;

interface CafeOfGuest {
  brand: CafeBrand;
  origin: string;
  scenarios: ReadonlySet<Scenario>;
}

/** A venue as the platform tells it to the app. */
export function salePoint(venue: Venue, { brand, origin, scenarios }: CafeOfGuest): SalePoint {
  // `delivery_zone` is encoded twice, so it takes two rounds of parsing to get the corners back,
  // while `delivery_zones` holds them as plain objects. `address_coord` puts the longitude first.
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
    brand_logo: storedPicture(origin, `pins/${brand.id}`),
    order_time: JSON.stringify(venue.hours),
    order_time_additional: venue.moreHours ? JSON.stringify(venue.moreHours) : null,
    order_types_payment: orderTypesOf(venue, scenarios),
    delivery_zone: JSON.stringify(JSON.stringify(venue.zone)),
    delivery_zones: [{ name: venue.name, coordinates: venue.zone }],
    mobile_app_content_items: venue.hasPage ? [page(venue, origin)] : [],
  };
}

function page({ id, name, street, about, phone }: Venue, origin: string): SalePointContent {
  // Even a single picture goes out as a JSON list in text form; the preview uses the same string.
  const pictures = JSON.stringify([storedPicture(origin, `venues/${id}`)]);
  return {
    id: `venue-${id}`,
    content_title: name,
    content_text: `<p>${about}.</p>
      <p>${street}. <a class="route" href="https://maps.example/${id}">Как дойти</a> или <a class="yandex-taxi">вызвать такси</a></p>
      <p>Столик на вечер лучше <a class="booking">заказать заранее</a> или попросить по телефону
      <a class="telephone" href="tel:+${phone}">${phoneToRead(phone)}</a></p>
      <button class="order-delivery"><b>Посмотреть меню и заказать</b></button>`,
    content_style: pageStyle,
    content_images: pictures,
    content_images_preview: pictures,
    image_ratio: 1.6,
  };
}

/** "+7 (495) 000-00-05" */
function phoneToRead(digits: string): string {
  // Expects exactly eleven digits, split 1-3-3-2-2. Anything else does not match and comes back
  // unchanged.
  return digits.replace(/^(\d)(\d{3})(\d{3})(\d\d)(\d\d)$/, '+$1 ($2) $3-$4-$5');
}
