import type { BrandCard } from '../../brand-card';
import styles from './tobrazel.css' with { loader: 'text' };

const shape = { size: [1242, 600], defaultMargin: 2 } as const;

const isDiscount = (group: string) => !!group?.includes('Дисконт');

export default {
  folder: 'tmq-upload/brands/tobrazel/',
  className: 'tobrazel-profile-card',
  forGuests: [
    {
      className: 'tobrazel-profile-card-content tobrazel-profile-card-content-loggedOut',
      artwork: { ...shape, path: 'auth.png' },
      tap: 'login',
    },
  ],
  forBuyers: [
    {
      className: 'tobrazel-profile-card-content',
      artwork: { ...shape, path: 'card3.png' },
      parts: [
        {
          className: 'tobrazel-account',
          parts: [
            {
              className: 'tobrazel-balance-value',
              text: 'Баланс:',
              parts: [{ className: 'tobrazel-value', text: ({ card }) => card.balance_total }],
            },
            {
              className: 'card-end',
              parts: [
                {
                  className: 'tobrazel-group-value',
                  shownIf: ({ group }) => !!group && !isDiscount(group),
                  text: 'Карта',
                  parts: [{ className: 'tobrazel-value card-text', text: ({ group }) => group }],
                },
                {
                  className: 'tobrazel-group-value',
                  shownIf: ({ group }) => isDiscount(group),
                  text: 'Скидка',
                  parts: [{ className: 'tobrazel-value', text: ({ group }) => group.slice(-3) }],
                },
                {
                  className: 'tobrazel-group-value',
                  shownIf: ({ group }) => !!group?.includes('Персонал'),
                  text: 'Скидка',
                  parts: [{ className: 'tobrazel-value', text: '25%' }],
                },
              ],
            },
            { className: 'tobrazel-phone-text card-text', text: ({ formattedPhone }) => formattedPhone },
            { className: 'tobrazel-name card-text card-end', text: ({ name }) => name },
          ],
        },
      ],
    },
    {
      className: 'tobrazel-button-block',
      parts: [
        {
          className: 'tobrazel-button-common tobrazel-button-code tobrazel-button-code-click',
          text: 'Показать код',
          tap: 'code',
        },
        {
          className: 'tobrazel-button-common tobrazel-button-profile tobrazel-button-profile-click',
          text: 'Профиль',
          tap: 'profile',
        },
      ],
    },
  ],
  styles,
} satisfies BrandCard;
