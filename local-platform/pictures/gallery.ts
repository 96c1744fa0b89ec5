import { colors } from '../cafe/theme.ts';
import { banner, flag, logo } from './drawings.ts';
import type { Picture } from './svg.ts';

/** The café's own pictures that don't show a dish, by name. */
export const gallery: Record<string, () => Picture> = {
  logo: () => logo(colors.coffee),
  'logo-light': () => logo(colors.milk),
  'flags/ru': () =>
    flag([
      ['#ffffff', 1 / 3],
      ['#1c57a5', 1 / 3],
      ['#d52b1e', 1 / 3],
    ]),
  'flags/by': () =>
    flag([
      ['#c8313e', 2 / 3],
      ['#4aa657', 1 / 3],
    ]),
  'flags/kz': () => flag([['#00afca', 1]]),
  'banners/order': () =>
    banner({
      lines: ['Завтрак', 'весь день'],
      note: 'Сырники, омлеты и кофе — до 22:00',
      emojis: [
        ['pancakes', 420, 60, 250],
        ['hot-beverage', 330, 200, 130],
      ],
      from: '#F7D9A8',
      to: '#EDA96B',
      ink: colors.coffee,
    }),
};
