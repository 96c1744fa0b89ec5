import type {
  KitChoice,
  KitGroup,
  ModifierAmounts,
  ModifiersValue,
  ShopProduct,
} from '../../core/records/catalog';
import type { OrderCartEntry } from '../cart-state/order-cart';
import { flattened } from '../products/chosen-modifiers';

type KitGroups = KitChoice['groups'];
type KitModifiers = KitGroups[string]['modifiers'];

/** The chosen kit as the platform takes it. One that the platform has described itself goes back as it came. */
export function kitForRequest({ kit, product }: OrderCartEntry): KitChoice | undefined {
  if (product.kit_info) return product.kit_info;
  if (!kit) return undefined;
  return { ...kit, groups: isKitChoice(kit) ? prepareKitModifiersGroups(kit.groups) : {} };
}

export function prepareKitModifiersGroups(groups: KitGroups): KitGroups {
  return Object.fromEntries(
    Object.entries(groups).map(([id, group]) => [
      id,
      { ...group, ...(group.modifiers && { modifiers: withFlatGroups(group.modifiers) }) },
    ]),
  );
}

/**
 * The platform's answer holds the modifiers of a kit's dishes without their groups. Where the definition that the
 * former entry has tells the group, they are put back into it.
 */
export function prepareKitAfterRemote(
  kit: KitChoice | undefined,
  former: OrderCartEntry | undefined,
): KitChoice | undefined {
  const definition = former?.product.kit?.groups;
  if (!kit?.groups || !former?.kit || !definition) return kit;

  const groups: KitGroups = {};
  for (const [groupId, { id, modifiers }] of Object.entries(kit.groups)) {
    const item = itemOf(definition, groupId, id);
    if (item) groups[groupId] = { id, modifiers: withGroup(item, modifiers) };
  }
  return { groups };
}

export function isKitChoice(kit: OrderCartEntry['kit']): kit is KitChoice {
  return !!kit && 'groups' in kit;
}

function withFlatGroups({ single, groups }: NonNullable<KitModifiers>): ModifierAmounts {
  return { ...(single && { single }), ...(groups && { groups: flattened(groups) }) };
}

function itemOf(definition: KitGroup[], groupId: string, itemId: string): ShopProduct | undefined {
  return definition.find((group) => group.id === groupId)?.items.find((item) => item.id === itemId);
}

function withGroup(item: ShopProduct, chosen: KitModifiers): ModifiersValue | ModifierAmounts {
  const { single, groups = {} } = (chosen ?? {}) as ModifierAmounts;
  const ids = Object.keys(groups);
  const group = item.modifiers?.groups?.find(({ modifiers }) => {
    const offered = modifiers.map((modifier) => modifier.id);
    return offered.length === ids.length && ids.every((id) => offered.includes(id));
  });
  return group ? { single, groups: { [group.id]: groups } } : { single, groups };
}
