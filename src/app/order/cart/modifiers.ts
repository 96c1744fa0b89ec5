import type {
  ModifierAmounts,
  ModifiersInfo,
  ModifiersValue,
  ProductModifiers,
} from '../../core/records/catalog';
import { amountOf, rounded } from './hundredths';

type Amounts = Record<string, number>;

/** The price of the chosen modifiers for one unit of their product. Modifiers without a known price count nothing. */
export function modifiersPrice(chosen: ModifiersValue | undefined, info: ModifiersInfo): number {
  return rounded(
    chosenAmounts(chosen).reduce((sum, [id, amount]) => sum + amountOf(info[id]?.price) * amount, 0),
  );
}

export function arePricesKnown(chosen: ModifiersValue, info: ModifiersInfo): boolean {
  return chosenAmounts(chosen).every(([id]) => id in info);
}

/** As the platform takes a choice: what was chosen, and the modifiers of all groups together. */
export function prepareModifiers({ single, groups }: ModifiersValue): ModifierAmounts {
  return {
    ...(single && { single: aboveZero(single) }),
    ...(groups && { groups: aboveZero(flattened(groups)) }),
  };
}

/** A choice as the cart holds it, from the definition and the chosen amounts of a calculated product. */
export function prepareModifiersAfterRemote(
  definition: ProductModifiers | undefined,
  chosen: ModifierAmounts | undefined,
): ModifiersValue {
  if (!definition || !chosen) return {};
  const { single, groups } = definition;
  return {
    ...(single?.length && { single: amountsOf(single, chosen.single) }),
    ...(groups?.length && {
      groups: Object.fromEntries(
        groups.map((group) => [group.id, amountsOf(Object.values(group.modifiers), chosen.groups)]),
      ),
    }),
  };
}

/** The amounts of all groups in one record. Amounts that stand there without a group stay. */
export function flattened(groups: Record<string, Amounts | number>): Amounts {
  return Object.assign(
    {},
    ...Object.entries(groups).map(([id, group]) => (typeof group === 'number' ? { [id]: group } : group)),
  );
}

function amountsOf(modifiers: { id: string }[], chosen: Amounts | undefined): Amounts {
  return Object.fromEntries(modifiers.map(({ id }) => [id, Math.max(0, amountOf(chosen?.[id]))]));
}

function chosenAmounts({ single = {}, groups = {} }: ModifiersValue = {}): [id: string, amount: number][] {
  return [single, ...Object.values(groups)].flatMap((amounts) => Object.entries(aboveZero(amounts)));
}

function aboveZero(amounts: Amounts): Amounts {
  return Object.fromEntries(Object.entries(amounts).filter(([, amount]) => amount > 0));
}
