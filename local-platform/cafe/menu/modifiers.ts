/*
 * Offers four ready sets of additions, for pizza, burgers, breakfast and coffee, that dishes can
 * refer to. Nearly everything in them comes from one small helper, which keeps limits and defaults
 * in the same shape. An extra in `single` has only its own maximum, while one in a group is also
 * bound by the minimum and maximum of that group.
 */
import type { Modifier } from '../../../src/app/core/records/catalog.ts';

export interface Extra extends Modifier {
  name: string;
  /** What costs nothing has none. */
  price?: number;
}

export interface ExtraGroup {
  id: string;
  name: string;
  minAmount: number;
  maxAmount: number;
  modifiers: Extra[];
}

/** What can be had with a dish: extras of their own, and groups with a common limit. */
export interface Extras {
  single?: Extra[];
  groups?: ExtraGroup[];
}

/**
 * A price of 0 is falsy, so the spread adds nothing and the extra has no `price` key at all. For
 * example, extra('medium', 'Средняя', 0, 1, 1) gives minAmount 0, maxAmount 1 and defaultAmount 1,
 * without a price.
 */
const extra = (id: string, name: string, price: number, maxAmount = 1, defaultAmount = 0): Extra => ({
  id,
  name,
  ...(price && { price }),
  minAmount: 0,
  maxAmount,
  defaultAmount,
});

/**
 * Pizza and burgers share this one object, so a change here reaches both. Each sauce allows two
 * portions, the group three in all.
 */
const sauces: ExtraGroup = {
  id: 'sauces',
  name: 'Соусы',
  minAmount: 0,
  maxAmount: 3,
  modifiers: [
    extra('ketchup', 'Кетчуп', 40, 2),
    extra('mayonnaise', 'Майонез', 40, 2),
    extra('garlic-sauce', 'Чесночный', 50, 2),
    extra('bbq-sauce', 'Барбекю', 50, 2),
  ],
};

export const withPizza: Extras = {
  single: [extra('mozzarella', 'Двойной сыр', 90, 3), extra('hot-pepper', 'Острый перец', 30)],
  groups: [sauces],
};

/**
 * Doneness needs exactly one choice, and 'medium' has a default amount of 1, so the group is
 * satisfied from the start.
 */
export const withBurger: Extras = {
  single: [extra('cheddar', 'Ещё сыра', 60, 2), extra('bacon', 'Бекон', 90, 2)],
  groups: [
    {
      id: 'doneness',
      name: 'Прожарка',
      minAmount: 1,
      maxAmount: 1,
      modifiers: [
        extra('medium', 'Средняя', 0, 1, 1),
        extra('medium-well', 'Почти полная', 0),
        extra('well-done', 'Полная', 0),
      ],
    },
    sauces,
  ],
};

export const withBreakfast: Extras = {
  single: [
    extra('sour-cream', 'Сметана', 40, 2),
    extra('raspberry-jam', 'Малиновое варенье', 50, 2),
    extra('condensed-milk', 'Сгущёнка', 50, 2),
  ],
};

export const withCoffee: Extras = {
  single: [extra('vanilla-syrup', 'Ванильный сироп', 40, 2), extra('espresso-shot', 'Ещё эспрессо', 60, 2)],
  groups: [
    {
      id: 'milk',
      name: 'Молоко',
      minAmount: 1,
      maxAmount: 1,
      modifiers: [
        extra('cow-milk', 'Обычное', 0, 1, 1),
        extra('oat-milk', 'Овсяное', 70),
        extra('coconut-milk', 'Кокосовое', 70),
      ],
    },
  ],
};
