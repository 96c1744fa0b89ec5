import { amountOf, rounded } from '../../core/formatting/hundredths';
import type {
  Modifier,
  ModifierAmounts,
  ModifierGroup,
  ModifiersValue,
  ProductModifiers,
} from '../../core/records/catalog';
import type { Amount } from '../../core/records/common';
import { amountsByGroup } from './chosen-modifiers';

interface Range {
  minAmount: number;
  maxAmount: number;
}

/** One modifier as the guest meets it: to be ticked, or to be counted. */
export interface PreparedModifier extends Range {
  id: string;
  type: 'checkbox' | 'incrementer';
  name: string;
  /** Absent when nobody has told it; 0 is a price. */
  price?: Amount;
  defaultAmount: number;
}

export interface PreparedModifierGroup extends Range {
  id: string;
  name: string;
  /** "radio": one of them, or none. "default": several, as long as their sum stays within the group's range. */
  type: 'radio' | 'default';
  /** Each modifier keeps to its own range and is ticked or counted accordingly; otherwise all are counted. */
  childRestriction: boolean;
  modifiers: PreparedModifier[];
}

export interface PreparedModifiers {
  single: PreparedModifier[];
  groups: PreparedModifierGroup[];
}

/** How a modifier stands now, and how far the guest can change it: its own range, as the rest of its group allows. */
export interface ModifierControl extends Pick<PreparedModifier, 'id' | 'name' | 'price'> {
  type: 'radio' | 'checkbox' | 'incrementer';
  amount: number;
  least: number;
  most: number;
}

const anyAmount: Range = { minAmount: 0, maxAmount: 99 };

export function prepareModifiers({ single = [], groups = [] }: ProductModifiers = {}): PreparedModifiers {
  return { single: single.map((modifier) => prepare(modifier)), groups: groups.map(prepareGroup) };
}

/**
 * What is chosen when the guest opens the product: what was chosen before, a deliberate 0 included, and elsewhere the
 * amount that the product suggests.
 */
export function firstValue(
  { single, groups }: PreparedModifiers,
  before?: ModifiersValue | ModifierAmounts | null,
): ModifiersValue {
  const amounts = (modifiers: PreparedModifier[], saved: Record<string, number> | undefined, range?: Range) =>
    Object.fromEntries(
      modifiers.map((modifier) => [modifier.id, firstAmount(modifier, saved?.[modifier.id], range)]),
    );
  const saved = amountsByGroup(groups, before);
  return {
    single: amounts(single, before?.single),
    groups: Object.fromEntries(
      groups.map((group) => {
        const range = group.childRestriction ? undefined : anyAmount;
        const value = amounts(group.modifiers, saved[group.id], range);
        return [group.id, group.type === 'radio' ? onlyOne(group, value) : value];
      }),
    ),
  };
}

/**
 * What is added where nobody asks: of the suggestions those that cost nothing, and where the kitchen needs a choice, the
 * cheapest.
 */
export function unaskedValue({ single, groups }: PreparedModifiers): ModifiersValue {
  const cheapestFirst = groups.map((group) => ({ ...group, modifiers: withoutPaidSuggestions(group) }));
  const value = firstValue({ single: single.map(withoutPaidSuggestion), groups: cheapestFirst });
  return cheapestFirst.reduce(filledUp, value);
}

/** The same choice with another amount of one modifier. Of a "radio" group the others are given up. */
export function withAmount(
  value: ModifiersValue,
  id: string,
  amount: number,
  group?: PreparedModifierGroup,
): ModifiersValue {
  if (!group) return { ...value, single: { ...value.single, [id]: amount } };
  const others = group.type === 'radio' ? allZero(group) : value.groups?.[group.id];
  return { ...value, groups: { ...value.groups, [group.id]: { ...others, [id]: amount } } };
}

export function singleControls({ single }: PreparedModifiers, value: ModifiersValue): ModifierControl[] {
  return single.map((modifier) => controlOf(modifier, modifier.type, value.single?.[modifier.id], modifier));
}

export function groupControls(group: PreparedModifierGroup, value: ModifiersValue): ModifierControl[] {
  const isMost = group.maxAmount <= sumOf(group, value);
  return group.modifiers.map((modifier) => {
    const amount = value.groups?.[group.id]?.[modifier.id] ?? 0;
    if (group.type === 'radio') {
      const range = { minAmount: group.minAmount ? amount : 0, maxAmount: group.maxAmount && 1 };
      return controlOf(modifier, 'radio', amount, range);
    }
    const { minAmount, maxAmount } = group.childRestriction ? modifier : anyAmount;
    // Fewer than the group needs are fine until the dish is ordered: whoever changes their mind gives one up first.
    return controlOf(modifier, group.childRestriction ? modifier.type : 'incrementer', amount, {
      minAmount,
      maxAmount: isMost ? amount : maxAmount,
    });
  });
}

/** How many the guest still has to choose. A group that offers less than it demands is content with all of it. */
export function missingIn(group: PreparedModifierGroup, value: ModifiersValue): number {
  return Math.max(0, Math.min(group.minAmount, mostOf(group)) - sumOf(group, value));
}

export function isComplete({ groups }: PreparedModifiers, value: ModifiersValue): boolean {
  return groups.every((group) => !missingIn(group, value));
}

function prepareGroup({ id, name, minAmount, maxAmount, childRestrictions, modifiers }: ModifierGroup) {
  const isFree = childRestrictions !== undefined && !childRestrictions;
  const group: PreparedModifierGroup = {
    id,
    name,
    type: Number(maxAmount === undefined ? NaN : maxAmount) < 2 ? 'radio' : 'default',
    childRestriction: !!childRestrictions,
    ...checkRange(minAmount, maxAmount),
    modifiers: modifiers.map((modifier) => prepare(modifier, isFree ? anyAmount : undefined)),
  };
  return group;
}

function prepare(
  modifier: Modifier,
  range = checkRange(modifier.minAmount, modifier.maxAmount),
): PreparedModifier {
  const { id, name = '', price } = modifier;
  const suggested = presentAmount(modifier.defaultAmount);
  return {
    id,
    type: range.maxAmount < 2 ? 'checkbox' : 'incrementer',
    name,
    price,
    ...range,
    defaultAmount: suggested === undefined ? range.minAmount : within(range, suggested),
  };
}

/** One bound alone is both, but for a lone maximum, which starts at 0. The platform's bounds are taken as they are. */
function checkRange(min: Modifier['minAmount'], max: Modifier['maxAmount']): Range {
  const minAmount = presentAmount(min);
  const maxAmount = presentAmount(max);
  return { minAmount: minAmount ?? 0, maxAmount: maxAmount ?? minAmount ?? 0 };
}

/** Null and an empty text are 0; what is missing, negative or no number says nothing. */
function presentAmount(amount: Amount | null | undefined): number | undefined {
  const number = amount === undefined ? NaN : Number(amount);
  return Number.isFinite(number) && number >= 0 ? number : undefined;
}

function firstAmount(modifier: PreparedModifier, saved: number | undefined, range: Range = modifier): number {
  return typeof saved === 'number' ? within(range, saved) : modifier.defaultAmount;
}

function within({ minAmount, maxAmount }: Range, amount: number): number {
  return amount < minAmount ? minAmount : Math.min(maxAmount, amount);
}

function controlOf(
  { id, name, price }: PreparedModifier,
  type: ModifierControl['type'],
  amount = 0,
  { minAmount, maxAmount }: Range,
): ModifierControl {
  return { id, name, price, type, amount, least: minAmount, most: maxAmount };
}

/** The first of those that are chosen; where one is needed and none is, the first of all. */
function onlyOne(group: PreparedModifierGroup, amounts: Record<string, number>): Record<string, number> {
  const needed = group.minAmount === 1 ? group.modifiers[0] : undefined;
  const chosen = group.modifiers.find(({ id }) => amounts[id] > 0) ?? needed;
  return { ...allZero(group), ...(chosen && { [chosen.id]: 1 }) };
}

function withoutPaidSuggestion(modifier: PreparedModifier): PreparedModifier {
  return amountOf(modifier.price) > 0 ? { ...modifier, defaultAmount: modifier.minAmount } : modifier;
}

function withoutPaidSuggestions({ modifiers }: PreparedModifierGroup): PreparedModifier[] {
  return modifiers
    .map(withoutPaidSuggestion)
    .sort((one, other) => amountOf(one.price) - amountOf(other.price));
}

function filledUp(value: ModifiersValue, group: PreparedModifierGroup): ModifiersValue {
  return group.modifiers.reduce((value, modifier) => {
    const amount = value.groups?.[group.id]?.[modifier.id] ?? 0;
    const { maxAmount } = group.childRestriction ? modifier : anyAmount;
    const more = Math.min(missingIn(group, value), maxAmount - amount);
    return more > 0 ? withAmount(value, modifier.id, amount + more, group) : value;
  }, value);
}

const allZero = ({ modifiers }: PreparedModifierGroup) =>
  Object.fromEntries(modifiers.map(({ id }) => [id, 0]));

function sumOf({ id, modifiers }: PreparedModifierGroup, value: ModifiersValue): number {
  return rounded(modifiers.reduce((sum, modifier) => sum + (value.groups?.[id]?.[modifier.id] ?? 0), 0));
}

function mostOf({ type, maxAmount, childRestriction, modifiers }: PreparedModifierGroup): number {
  if (type === 'radio') return Math.min(maxAmount, modifiers.length, 1);
  const most = modifiers.map((modifier) => (childRestriction ? modifier.maxAmount : anyAmount.maxAmount));
  return Math.min(
    maxAmount,
    most.reduce((sum, amount) => sum + amount, 0),
  );
}
