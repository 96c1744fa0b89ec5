import { amountOf, total } from '../core/formatting/hundredths';
import { plural } from '../core/formatting/plural';
import type { Amount } from '../core/records/common';
import type { MainPageContent } from '../core/records/main-page';
import type { CardContent, CardPart } from './brand-card';
import { spacedPhone } from './spaced-phone';

/** Nothing where the platform has told none of the amounts. */
export const sumOf = (...amounts: (Amount | undefined)[]): number | undefined =>
  amounts.some((amount) => amount != null) ? total(amounts.map(amountOf)) : undefined;

export const contentOf = (content: MainPageContent, formattedPhone: string): CardContent => ({
  ...content,
  formattedPhone,
  spacedPhone: spacedPhone(content.phone),
  ownBonuses: sumOf(content.card.balance_present, content.card.balance_accumulated),
});

type Value = (content: CardContent) => unknown;

export const balance: Value = ({ card }) => card.balance_total;
export const level: Value = ({ group }) => group;
export const name: Value = ({ name }) => name;
export const phone: Value = ({ formattedPhone }) => formattedPhone;

/** Levels are called "Золото 10%", "7.5% Золото" or "Дисконт 25%(Персонал)". */
export const percentageOf = ({ group }: CardContent): string | undefined => /\d+([.,]\d+)?%/.exec(group)?.[0];

export const inBonuses = (amount?: Amount) =>
  amount == null ? '' : plural(amountOf(amount), 'бонус', 'бонуса', 'бонусов');
export const spokenBalance: Value = ({ card }) => inBonuses(card.balance_total);

/** For a screen reader, where values stand without their names: what the tap does, and the values. */
export const speaking =
  (tap: string, ...values: Value[]) =>
  (content: CardContent): string =>
    [tap, ...values.map((value) => value(content))].filter(Boolean).join(', ');

/** A value under its name. The arrow stands before the value, and tells that the field leads somewhere. */
export const field = (name: string, value: Value, className = '', arrow?: string): CardPart => ({
  className: `card-field ${className}`,
  parts: [caption(name), arrow ? line(picture(arrow), valueOf(value)) : valueOf(value)],
});

/** A value above its name. The arrow follows the name. */
export const figure = (name: string, value: Value, className = '', arrow?: string): CardPart => ({
  className: `card-field ${className}`,
  parts: [valueOf(value), arrow ? line(caption(name), picture(arrow)) : caption(name)],
});

const caption = (text: string): CardPart => ({ className: 'card-caption', text });
const valueOf = (text: Value): CardPart => ({ className: 'card-value', text });
const picture = (path: string): CardPart => ({ className: 'card-icon', picture: path });
const line = (...parts: CardPart[]): CardPart => ({ className: 'card-line', parts });
