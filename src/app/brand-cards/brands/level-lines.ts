import type { CardPart } from '../brand-card';

const lines: Record<string, [label: string, value: string]> = {
  'Стандартная группа 10%': ['Статус:', 'Карта 10%'],
  '2%': ['Карта', '2%'],
  '3%': ['Карта', '3%'],
  '5%': ['Карта', '5%'],
  '7%': ['Карта', '7%'],
  '10%': ['Карта', '10%'],
  '15%': ['Карта', '15%'],
  'Дисконт 10%': ['Скидка', '10%'],
  'Дисконт 20%': ['Скидка', '20%'],
  'Дисконт 25%(Персонал)': ['Скидка', '25%'],
  'Дисконт 50%': ['Скидка', '50%'],
};

/** What two brands tell about the buyer's level. Of a level that isn't in the table they tell nothing. */
export const levelLine: CardPart = {
  className: 'level-line',
  shownIf: ({ group }) => group in lines,
  parts: [
    { className: 'level-label', text: ({ group }) => lines[group][0] },
    { className: 'level-value', text: ({ group }) => lines[group][1] },
  ],
};
