import { amountOf, rounded } from '../../core/formatting/hundredths';
import type {
  Modifier,
  ModifierAmounts,
  ModifierGroup,
  ModifiersInfo,
  ModifiersValue,
  ProductModifiers,
} from '../../core/records/catalog';

type Amounts = Record<string, number>;
type OfferedGroup = Pick<ModifierGroup, 'id' | 'modifiers'>;

/** What the chosen modifiers cost for one unit of the product that offers them. */
export function modifiersPrice(
  chosen: ModifiersValue | ModifierAmounts | null | undefined,
  offered: ProductModifiers | undefined,
): number {
  const prices = chosenAmong(offered, chosen).map(({ price, amount }) => amountOf(price) * amount);
  return rounded(prices.reduce((sum, price) => sum + price, 0));
}

/** What the guest gets of all that a product offers. */
export function chosenAmong(
  offered: ProductModifiers | undefined,
  chosen: ModifiersValue | ModifierAmounts | null | undefined,
): (Modifier & { amount: number })[] {
  const { single = [], groups = [] } = offered ?? {};
  const amounts = amountsByGroup(groups, chosen);
  const withAmounts = (modifiers: Modifier[], amounts: Amounts | undefined) =>
    modifiers.map((modifier) => ({ ...modifier, amount: amountOf(amounts?.[modifier.id]) }));
  return [
    ...withAmounts(single, chosen?.single),
    ...groups.flatMap(({ id, modifiers }) => withAmounts(modifiers, amounts[id])),
  ].filter(({ amount }) => amount > 0);
}

/**
 * The amounts chosen in each group, whether the choice is sorted by groups or holds all of them together. Then nobody
 * knows any more from which of several groups a modifier was taken: it counts in the first that offers it.
 */
export function amountsByGroup(
  groups: OfferedGroup[],
  chosen: ModifiersValue | ModifierAmounts | null | undefined,
): Record<string, Amounts | undefined> {
  const together = { ...chosen?.groups } as Amounts;
  const amounts = groups.map(({ id, modifiers }) => {
    const ofGroup = chosen?.groups?.[id];
    if (typeof ofGroup === 'object') return [id, ofGroup];
    const taken = { ...together };
    modifiers.filter((modifier) => modifier.id in taken).forEach((modifier) => (together[modifier.id] = 0));
    return [id, taken];
  });
  return Object.fromEntries(amounts);
}

/** As the platform takes a choice: what was chosen, and the modifiers of all groups together. */
export function modifiersForRequest({ single, groups }: ModifiersValue): ModifierAmounts {
  return {
    ...(single && { single: aboveZero(single) }),
    ...(groups && { groups: aboveZero(flattened(groups)) }),
  };
}

/**
 * A choice as the cart holds it, from what a product offers and the amounts that were chosen, in either form. When they
 * are those of the choice before, each stays in its group.
 */
export function modifiersFromReply(
  offered: ProductModifiers | undefined,
  chosen: ModifiersValue | ModifierAmounts | undefined,
  before?: ModifiersValue,
): ModifiersValue {
  if (!offered || !chosen) return {};
  const { single, groups } = offered;
  const amounts = amountsByGroup(groups ?? [], isSameInGroups(chosen, before) ? before : chosen);
  return {
    ...(single?.length && { single: amountsOf(single, chosen.single) }),
    ...(groups?.length && {
      groups: Object.fromEntries(groups.map(({ id, modifiers }) => [id, amountsOf(modifiers, amounts[id])])),
    }),
  };
}

/** A choice as the cart holds it, whether it was sorted by groups or held the modifiers of all of them together. */
export function sortedByGroups(
  chosen: ModifiersValue | ModifierAmounts,
  offered: ProductModifiers | undefined,
): ModifiersValue {
  const isTogether = Object.values(chosen.groups ?? {}).some((amount) => typeof amount === 'number');
  return isTogether ? modifiersFromReply(offered, chosen) : (chosen as ModifiersValue);
}

/**
 * The amounts of all groups in one record: what several groups offer, the guest may have taken from each of them.
 * Amounts that stand there without a group stay.
 */
export function flattened(groups: Record<string, Amounts | number>): Amounts {
  const amounts = Object.entries(groups).flatMap(([id, group]) =>
    typeof group === 'object' ? Object.entries(group ?? {}) : [[id, group] as const],
  );
  const sums: Amounts = {};
  for (const [id, amount] of amounts) sums[id] = rounded((sums[id] ?? 0) + amountOf(amount));
  return sums;
}

/** Some replies leave out names and prices that an earlier one has told. */
export function withKnownModifiers(offered: ProductModifiers | undefined, known: ModifiersInfo) {
  const complete = (modifier: Modifier): Modifier => ({
    ...modifier,
    name: modifier.name || known[modifier.id]?.name,
    price: modifier.price ?? known[modifier.id]?.price,
  });
  return (
    offered && {
      ...offered,
      ...(offered.single && { single: offered.single.map(complete) }),
      ...(offered.groups && {
        groups: offered.groups.map((group) => ({ ...group, modifiers: group.modifiers.map(complete) })),
      }),
    }
  );
}

/** Names and prices of all modifiers that a product offers. */
export function modifiersInfoOf({ single = [], groups = [] }: ProductModifiers = {}): ModifiersInfo {
  const all = [...single, ...groups.flatMap(({ modifiers }) => modifiers)];
  return Object.fromEntries(
    all.flatMap(({ id, name, price }) => (price === undefined ? [] : [[id, { name: name ?? '', price }]])),
  );
}

function amountsOf(modifiers: { id: string }[], chosen: Amounts | undefined): Amounts {
  return Object.fromEntries(modifiers.map(({ id }) => [id, Math.max(0, amountOf(chosen?.[id]))]));
}

function isSameInGroups(one: ModifiersValue | ModifierAmounts, other: ModifiersValue | undefined): boolean {
  const [ofOne, ofOther] = [one, other].map((chosen) => aboveZero(flattened(chosen?.groups ?? {})));
  const ids = Object.keys({ ...ofOne, ...ofOther });
  return ids.every((id) => ofOne[id] === ofOther[id]);
}

function aboveZero(amounts: Amounts): Amounts {
  return Object.fromEntries(Object.entries(amounts).filter(([, amount]) => amount > 0));
}
