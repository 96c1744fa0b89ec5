import { readJson } from '../../core/outside/read-json';
import type {
  KitGroupRecord,
  ListOrMap,
  Modifier,
  ModifierGroupRecord,
  ModifiersInfo,
  ProductModifiers,
  ProductRecord,
  ShopProduct,
} from '../../core/records/catalog';
import type { ProductRow } from '../../core/records/pages';
import { defaultFeature } from './default-feature';

/**
 * The app's product out of a record of any reply: lists, search, look-ups, a calculated cart, a repeated order. What a
 * record lacks stays away, what can't be read is left out; nothing here fails because of one odd field.
 */
export function toShopProduct(record: ProductRecord): ShopProduct {
  const { active, hidden, full_image_url, modifiers_info, cashbox_group_id, features, kit, ...same } = record;
  const pictures = picturesOf(record);
  return {
    ...same,
    name: record.name ?? '',
    price: Number(record.price) || 0,
    old_price: numberOf(record.old_price),
    quantity_increment: numberOf(record.quantity_increment),
    quantity_min: numberOf(record.quantity_min),
    is_active: isActive(record),
    is_hidden: hidden ?? record.is_hidden,
    image_url: pictures[0],
    images_url: pictures,
    modifiers: modifiersOf(record),
    allowed_physical_sale_points: record.allowed_physical_sale_points ?? [],
    ...(features && { features: Object.fromEntries(Object.entries(features).filter(([, one]) => one)) }),
    ...(kit?.groups && { kit: { groups: itemsOf(kit.groups).map(toKitGroup) } }),
    ...(cashbox_group_id && { cashbox_group_id }),
  };
}

export function toProductRow(record: ProductRecord): ProductRow {
  const product = toShopProduct(record);
  return {
    product,
    name: product.name,
    defaultFeature: defaultFeature(product),
    allowed_physical_sale_points: product.allowed_physical_sale_points ?? [],
  };
}

/** The products of a reply: in its own order, but with whole-number ids first and rising when they come by their ids. */
export function toProductRows(records: ListOrMap<ProductRecord> | null | undefined): ProductRow[] {
  return itemsOf(records).map(toProductRow);
}

/** The same choice with the modifiers of every group in the order of their names. */
export function withModifiersByName({ modifiers, ...product }: ShopProduct): ShopProduct {
  const byName = (one: Modifier, other: Modifier) => (one.name ?? '').localeCompare(other.name ?? '');
  const groups = modifiers?.groups?.map((group) => ({
    ...group,
    modifiers: [...group.modifiers].sort(byName),
  }));
  return { ...product, modifiers: { ...modifiers, ...(groups && { groups }) } };
}

function toKitGroup({ items, ...group }: KitGroupRecord) {
  return { ...group, items: itemsOf(items).map(toShopProduct) };
}

/** Names and prices stand beside the modifiers in the catalogue, on the modifiers themselves elsewhere. */
function modifiersOf({ modifiers, modifiers_info }: ProductRecord): ProductModifiers {
  const info = (modifiers_info ?? {}) as Partial<ModifiersInfo>;
  const withInfo = (modifier: Modifier): Modifier => ({
    ...modifier,
    name: info[modifier.id]?.name || modifier.name,
    price: info[modifier.id]?.price ?? modifier.price ?? undefined,
  });
  const toGroup = (group: ModifierGroupRecord) => ({
    ...group,
    modifiers: itemsOf(group.modifiers).map(withInfo),
  });
  const { single, groups } = modifiers ?? {};
  return {
    ...(single && { single: itemsOf(single).map(withInfo) }),
    ...(groups && { groups: itemsOf(groups).map(toGroup) }),
  };
}

function picturesOf({ image_url, images_url, full_image_url }: ProductRecord): string[] {
  const listed = Array.isArray(images_url) ? images_url : readJson<string[]>(images_url);
  const several = Array.isArray(listed) ? listed.filter(Boolean) : [];
  return several.length ? several : [image_url ?? full_image_url ?? []].flat().filter(Boolean);
}

function itemsOf<Item>(items: ListOrMap<Item> | null | undefined): Item[] {
  return Object.values(items ?? {}).filter((item) => typeof item === 'object' && item !== null);
}

/** A product that says nothing about it is active. Null says no in the catalogue, and nothing in a calculated cart. */
function isActive({ active, is_active }: ProductRecord): boolean | undefined {
  if (active !== undefined) return !!active;
  return is_active == null ? undefined : !!is_active;
}

function numberOf(amount: ProductRecord['quantity_min']): number | undefined {
  const number = amount === null || amount === '' ? NaN : Number(amount);
  return Number.isFinite(number) ? number : undefined;
}
