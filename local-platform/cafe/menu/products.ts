/*
 * Turns the café's dishes and categories into the records that the app reads. Both product forms
 * start from one common base, then differ in the names of their availability flags and in the
 * layout of modifiers: maps by id for the catalogue, plain lists for carts and orders. The base
 * also builds the groups of a kit, whose items go through the same base again. The origin is
 * handed down all the way because every picture address is made from it.
 */
import type {
  KitGroupRecord,
  Modifier,
  ProductFeature,
  ProductRecord,
} from '../../../src/app/core/records/catalog.ts';
import type { CategoryRecord } from '../../../src/app/core/records/pages.ts';
import { storedPicture } from '../../pictures/store.ts';
import { badges, badgeStyle } from './badges.ts';
import type { Category, Dish } from './dish.ts';
import { dishesOf, extrasOf } from './menu.ts';

/** A dish as the lists of the catalogue deliver it. */
export function catalogProduct(dish: Dish, origin: string): ProductRecord {
  // An absent `single` or `groups` leaves its key out, so a dish without extras gets an empty
  // `modifiers` object.
  return {
    ...productBase(dish, origin),
    active: !dish.soldOut,
    hidden: false,
    modifiers: {
      ...(dish.extras?.single && { single: byId(dish.extras.single) }),
      ...(dish.extras?.groups && { groups: byId(dish.extras.groups) }),
    },
    modifiers_info: Object.fromEntries(extrasOf(dish).map(({ id, name, price }) => [id, { name, price }])),
  };
}

/** A dish as a calculated cart or an earlier order delivers it. */
export function cartProduct(dish: Dish, origin: string): ProductRecord {
  return {
    ...productBase(dish, origin),
    is_active: !dish.soldOut,
    is_hidden: false,
    modifiers: dish.extras ?? {},
  };
}

export function categoryRecord({ id, name }: Pick<Category, 'id' | 'name'>, origin: string): CategoryRecord {
  const picture = storedPicture(origin, `categories/${id}`);
  return { id, name, raw_image_url: picture, image_url: picture, active: true, hidden: false };
}

function productBase(dish: Dish, origin: string) {
  const picture = storedPicture(origin, `dishes/${dish.id}`);
  // Optional parts are spread in, so a missing value leaves no key behind. An old price of 0
  // counts as missing too.
  return {
    id: dish.id,
    external_id: `till-${dish.id}`,
    name: dish.name,
    short_description: dish.about,
    description: dish.description ?? '',
    price: dish.price,
    ...(dish.oldPrice && { old_price: dish.oldPrice }),
    ...unitsOf(dish),
    image_url: picture,
    images_url: [picture],
    features: featuresOf(dish),
    available_today: true,
    error_message: dish.soldOut ? 'Закончилось' : '',
    ...badgeOf(dish, origin),
    allowed_physical_sale_points: (dish.onlyAt ?? []).map((id) => ({ id })),
    ...(dish.kit && { kit: kitOf(dish, origin) }),
  };
}

function badgeOf({ badge }: Dish, origin: string) {
  if (!badge) return { badge_is_active: false };
  return {
    badge_is_active: true,
    badge_name: badges[badge].text,
    badge_image: storedPicture(origin, `badges/${badge}`),
    badge_style: badgeStyle,
  };
}

function unitsOf({ weighed }: Dish) {
  // Pieces are counted one by one. For weighed goods, grams of 100 give a price factor of 100 with
  // the unit 'г'; without grams the factor is 1 and the unit 'кг'.
  if (!weighed) return { unit: 'шт', price_unit: '', quantity_increment: 1 };
  return {
    unit: 'кг',
    price_factor: weighed.grams ?? 1,
    price_unit: weighed.grams ? 'г' : 'кг',
    quantity_increment: weighed.step,
    quantity_min: weighed.least,
  };
}

function featuresOf({ sizes = [] }: Dish): Record<string, ProductFeature> {
  // The order of sizes matters: the first one becomes the default. Without sizes the result is an
  // empty object.
  return Object.fromEntries(
    sizes.map(({ id, name, more }, index) => [
      id,
      { feature_id: id, name, is_default: index === 0, price_diff: more },
    ]),
  );
}

function kitOf({ kit = [] }: Dish, origin: string): { groups: KitGroupRecord[] } {
  // An item with a kit of its own is expanded as well, so a kit must never lead back to itself, or
  // this would not end.
  const item = (dish: Dish): ProductRecord => ({
    ...productBase(dish, origin),
    ...(dish.extras && { modifiers: dish.extras }),
  });
  return {
    groups: kit.map((part) => ({
      id: part.id,
      name: part.name,
      required: part.required,
      items: dishesOf(part).map(item),
    })),
  };
}

/**
 * Ids must be unique within a list, because a later item replaces an earlier one with the same id.
 */
const byId = <Item extends Pick<Modifier, 'id'>>(items: Item[]): Record<string, Item> =>
  Object.fromEntries(items.map((item) => [item.id, item]));
