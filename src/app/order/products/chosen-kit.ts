import { amountOf, rounded } from '../../core/formatting/hundredths';
import type {
  KitChoice,
  KitGroup,
  KitPart,
  ModifierAmounts,
  ModifiersValue,
  ShopProduct,
} from '../../core/records/catalog';
import { chosenAmong, flattened, modifiersFromReply } from './chosen-modifiers';
import { prepareModifiers, unaskedValue } from './modifier-rules';

type Kit = Pick<ShopProduct, 'kit'>;

export function isKit({ kit }: Kit): boolean {
  return !!kit?.groups.length;
}

/** The dish that a choice names for a part of the kit, as long as that part offers it. */
export function chosenItem({ id, items }: KitGroup, chosen: KitChoice | undefined): ShopProduct | undefined {
  const itemId = chosen?.groups?.[id]?.id;
  return items.find((item) => item.id === itemId);
}

/** What is left of an earlier choice: a part that no longer offers its dish starts empty, and so does what was added. */
export function stillOffered({ kit }: Kit, chosen: KitChoice | undefined): KitChoice {
  const parts = (kit?.groups ?? []).flatMap((group) => {
    const item = chosenItem(group, chosen);
    return item ? [[group.id, withOfferedModifiers(chosen!.groups[group.id], item)]] : [];
  });
  return { groups: Object.fromEntries(parts) };
}

/** An earlier choice; without one, the first dish of every part that is needed. */
export function firstKit(product: Kit, before: KitChoice | undefined): KitChoice {
  if (before?.groups) return stillOffered(product, before);
  const needed = (product.kit?.groups ?? []).filter(({ required, items }) => required && items.length);
  return { groups: Object.fromEntries(needed.map(({ id, items }) => [id, asProposed(items[0])])) };
}

/** No part that is needed is without a dish. */
export function isKitComplete({ kit }: Kit, chosen: KitChoice): boolean {
  return (kit?.groups ?? []).every(
    ({ id, required, items }) => chosen.groups[id] || !required || !items.length,
  );
}

/** The same kit with another dish for one part, or with none. */
export function withItem(
  { groups }: KitChoice,
  { id }: Pick<KitGroup, 'id'>,
  item: ShopProduct | null,
): KitChoice {
  const { [id]: before, ...others } = groups;
  if (!item) return { groups: others };
  return { groups: { ...others, [id]: before?.id === item.id ? before : asProposed(item) } };
}

export const hasModifiers = ({ modifiers }: ShopProduct) => !!modifiers?.groups || !!modifiers?.single;

export const withoutModifiers = ({ id }: ShopProduct): KitPart => ({ id, modifiers: [] });

/** Nobody asks what is added to the dish, but the kitchen may need to know. */
function asProposed(item: ShopProduct): KitPart {
  if (!hasModifiers(item)) return withoutModifiers(item);
  return { id: item.id, modifiers: unaskedValue(prepareModifiers(item.modifiers)) };
}

export interface PaidExtra {
  name: string;
  price: number;
}

/** What makes a dish dearer inside a kit. There it counts in whole roubles for each modifier. */
export function paidExtras(item: ShopProduct | undefined, part: KitPart | undefined): PaidExtra[] {
  return chosenAmong(item?.modifiers, modifiersOfPart(part))
    .map(({ name = '', price, amount }) => ({
      name: amount > 1 ? `${name} × ${amount}` : name,
      price: Math.trunc(amountOf(price)) * amount,
    }))
    .filter(({ price }) => price > 0);
}

/** For one kit. */
export function kitTotal({ kit, price }: ShopProduct, chosen: KitChoice): number {
  const extras = (kit?.groups ?? []).flatMap((group) =>
    paidExtras(chosenItem(group, chosen), chosen.groups[group.id]),
  );
  return rounded(extras.reduce((sum, extra) => sum + extra.price, price));
}

/**
 * The chosen kit as the platform takes it: in `groups`, and beside them the dish of each part once more, or null. One
 * that the platform has described itself goes back as it came. Some platforms describe an empty one for every dish.
 */
export function kitForRequest(kit: KitChoice | undefined, product: ShopProduct): KitChoice | undefined {
  if (product.kit_info) return product.kit_info;
  if (!kit?.groups) return undefined;
  const dishes = (product.kit?.groups ?? []).map((group) => [group.id, chosenItem(group, kit) ?? null]);
  const parts = Object.entries(kit.groups).map(([id, part]) => [id, withoutModifierGroups(part)]);
  return { ...Object.fromEntries(dishes), groups: Object.fromEntries(parts) };
}

/** A dish without modifiers has an empty list in their place. */
export function modifiersOfPart(part: KitPart | undefined): ModifiersValue | ModifierAmounts | undefined {
  return Array.isArray(part?.modifiers) ? undefined : part?.modifiers;
}

function withOfferedModifiers(part: KitPart, { modifiers }: ShopProduct): KitPart {
  const chosen = modifiersOfPart(part);
  return chosen ? { ...part, modifiers: modifiersFromReply(modifiers, chosen) } : part;
}

function withoutModifierGroups(part: KitPart): KitPart {
  const chosen = modifiersOfPart(part);
  if (!chosen?.groups) return part;
  return { ...part, modifiers: { ...chosen, groups: flattened(chosen.groups) } };
}
