/*
 * Describes a card that shows buyers their level, the next one to reach, and their bonuses; a tap
 * on it opens the code. Guests see the logo and a login line. The group's name is the key to the
 * table of levels, from which step builds the two rungs of the ladder.
 */
import type { BrandCard, CardPart } from '../../brand-card';
import { balance } from '../../card-fields';
import styles from './qel.css' with { loader: 'text' };

const logo = {
  className: 'qel-logo',
  artwork: { path: 'logo.png', size: [100, 15], isWhole: true },
} as const;

/** The ladder tells of each level its name, what it gives, and the spending with which it begins. */
const levels: Record<string, [now: string[], next?: string[]]> = {
  'Энсин 3%': [
    ['Энсин', '3%', '0₽'],
    ['Лейтенант', '5%', 'от 40000₽'],
  ],
  'Лейтенант 5%': [
    ['Лейтенант', '5%', '40000₽'],
    ['Коммандер', '7%', 'от 150000₽'],
  ],
  'Коммандер 7%': [['Коммандер', '7%']],
};

/**
 * Builds one rung: 0 is the level held, 1 the next. For "Энсин 3%", step(1) gives the lines
 * "Лейтенант", "5%" and "от 40000₽".
 */
const step = (which: 0 | 1, className: string): CardPart => ({
  className,
  // Hides the rung when the table has none: both for an unknown group, and the next one for
  // "Коммандер 7%", the top of the ladder.
  shownIf: ({ group }) => !!levels[group]?.[which],
  parts: [0, 1, 2].map((line) => ({
    // A rung may have fewer than three lines. "Коммандер 7%" has no spending, so its third line is
    // left out instead of standing empty.
    shownIf: ({ group }) => !!levels[group]?.[which]?.[line],
    text: ({ group }) => levels[group]?.[which]?.[line],
  })),
});

export default {
  folder: 'tmq-upload/brands/qel/',
  forGuests: [
    {
      tap: 'login',
      parts: [logo, { className: 'qel-login', text: 'Регистрация / Вход' }],
    },
  ],
  forBuyers: [
    {
      tap: 'code',
      parts: [
        logo,
        {
          className: 'qel-buyer app-surface',
          parts: [
            {
              className: 'qel-status',
              parts: [
                {
                  parts: [
                    { className: 'card-caption', text: 'Статус' },
                    { className: 'qel-icon card-icon', picture: 'status-icon.svg' },
                  ],
                },
                step(0, 'qel-level'),
                step(1, 'qel-level qel-next'),
              ],
            },
            {
              className: 'qel-bonuses',
              parts: [
                { className: 'card-caption', text: 'Бонусы' },
                {
                  className: 'card-line card-icon',
                  parts: [{ picture: 'bonus-icon.svg' }, { className: 'qel-balance', text: balance }],
                },
              ],
            },
          ],
        },
      ],
    },
  ],
  styles,
} satisfies BrandCard;
