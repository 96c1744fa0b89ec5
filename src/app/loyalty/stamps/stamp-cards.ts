import { platformSays } from '../../core/api/platform-words';
import type { StampsBlock, StampsCount } from '../../core/records/main-page';
import type { ShtampsModalGroup, ShtampsModalItem } from '../../core/records/stamps';

/** A promotion as the main page shows it. */
export interface ShtampsTile {
  name: string;
  title?: string;
  iconSize?: 'small' | 'medium' | 'large';
  logo: string;
  surpriseLogo: string;
  value: number;
  maxValue: number;
  /** How much of the card is full. Can be more than all of it. */
  valuePercent: number;
}

const mostTiles = 3;

/** The last promotions, as many as there is room for. */
export function tilesOf(promotions: readonly StampsBlock[]): ShtampsTile[] {
  return promotions.slice(-mostTiles).map((promotion) => {
    const { iconSize, logo = '', surprise_logo = '', promotion_title = '' } = promotion.shtamps_options ?? {};
    const value = Number(promotion.counter_value?.[0]?.value) || 0;
    const maxValue = roomFor(promotion);
    return {
      name: promotion_title,
      title: promotion.title,
      iconSize,
      logo,
      surpriseLogo: surprise_logo,
      value,
      maxValue,
      valuePercent: percentOf(value, maxValue),
    };
  });
}

/** The same where cups are sold ahead: those stand last, and count by the ones that expire first. */
export function tilesWithSubscription(promotions: readonly StampsBlock[]): ShtampsTile[] {
  const tiles = tilesOf(
    promotions.map((promotion) => (isSubscription(promotion) ? asUsedFirst(promotion) : promotion)),
  );
  return [...tiles.filter((tile) => !isSubscription(tile)), ...tiles.filter(isSubscription)];
}

/** Cups that the buyer has paid ahead and draws down. */
export const isSubscription = ({ title }: { title?: string }) =>
  platformSays('coffees that are paid ahead', title);

/** The present is there to be taken. A card without room for stamps is never full. */
export const isFull = ({ value, maxValue }: { value: number; maxValue: number }) =>
  maxValue > 0 && value === maxValue;

/**
 * All promotions at every sale point where the buyer has stamps. Those with stamps come first; promotions that the
 * platform has set up by halves are left out.
 */
export function groupsOf(promotions: readonly StampsBlock[], isAbonement = false): ShtampsModalGroup[] {
  const complete = promotions.filter(isComplete);
  const salePoints = new Map<string, Map<string, ShtampsModalItem>>();
  for (const promotion of complete) {
    for (const { sale_point_name, value } of promotion.counter_value ?? []) {
      const salePoint = sale_point_name || '';
      const rows = salePoints.get(salePoint) ?? new Map<string, ShtampsModalItem>();
      salePoints.set(salePoint, addRow(rows, promotion, value));
    }
  }
  if (!salePoints.size && complete.length) salePoints.set('', new Map());

  return [...salePoints].map(([salePoint, rows]) => {
    const withStamps = new Set(rows.keys());
    const others = complete.filter((promotion) => !withStamps.has(nameOf(promotion)));
    others.forEach((promotion) => addRow(rows, promotion, 0));
    return { salePoint, isAbonement, data: [...rows.values()] };
  });
}

/** A later promotion of the same name takes the place of the former one. */
function addRow(rows: Map<string, ShtampsModalItem>, promotion: StampsBlock, value: StampsCount['value']) {
  const { logo = '', surprise_logo = '', promotion_description = '' } = promotion.shtamps_options ?? {};
  return rows.set(nameOf(promotion), {
    shortTitle: nameOf(promotion),
    description: promotion_description,
    logo,
    surpriseLogo: surprise_logo,
    value: Number(value) || 0,
    maxValue: roomFor(promotion),
  });
}

const nameOf = ({ shtamps_options }: StampsBlock) => shtamps_options?.promotion_title ?? '';

const hasCounter = ({ counter }: StampsBlock) =>
  Number.isInteger(counter?.max_value) && (counter?.max_value ?? 0) >= 1;

const isComplete = (promotion: StampsBlock) =>
  !!promotion.shtamps_options && !!promotion.counter_value && hasCounter(promotion);

/** The last purchase is the present itself, and has no stamp. */
const roomFor = (promotion: StampsBlock) =>
  hasCounter(promotion) ? (promotion.counter?.max_value ?? 1) - 1 : 0;

const percentOf = (value: number, maxValue: number) => (maxValue ? (value / maxValue) * 100 : 0);

/** With the entry that expires first in front. Of several, the one from which the fewest cups were drawn. */
function asUsedFirst(promotion: StampsBlock): StampsBlock {
  const entries = promotion.counter_value ?? [];
  const end = ({ expire_at }: StampsCount) => Number(expire_at) || Number.MAX_VALUE;
  const endTogether = new Set(entries.map(end)).size < 2;
  const order = endTogether ? ({ value }: StampsCount) => Number(value) : end;
  return { ...promotion, counter_value: entries.toSorted((one, other) => order(one) - order(other)) };
}
