import { amountOf } from '../../core/formatting/hundredths';
import { plural } from '../../core/formatting/plural';
import type { CardContent, CardPart } from '../brand-card';

type Value = (content: CardContent) => unknown;

export const balance: Value = ({ card }) => card.balance_total;
export const level: Value = ({ group }) => group;
export const phone: Value = ({ formattedPhone }) => formattedPhone;

export const name: Value = ({ name }) => name;

/** Levels are called "Золото 10%", "10% Золото" or "Дисконт 25%(Персонал)". */
export const percentageOf = ({ group }: CardContent): string | undefined => /\d+%/.exec(group)?.[0];

/** For a screen reader, where the numbers stand without their names: what the tap does, and the values it is told. */
export const speaking =
  (tap: string, ...values: Value[]) =>
  (content: CardContent): string =>
    [tap, ...values.map((value) => value(content))].filter(Boolean).join(', ');

export const spokenBalance: Value = ({ card }) =>
  plural(amountOf(card.balance_total), 'бонус', 'бонуса', 'бонусов');

/** A value under its name. The picture is an arrow before the value: the field leads somewhere. */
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
