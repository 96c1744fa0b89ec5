import type { BrandCard } from '../../brand-card';
import styles from './jorvane.css' with { loader: 'text' };

const shape = { size: [1200, 780], isWhole: true } as const;
const logo = { className: 'jorvane-logo card-picture', picture: 'logo-header.png' };

export default {
  folder: 'tmq-upload/brands/jorvane/',
  forGuests: [
    {
      artwork: { ...shape, path: 'header-auth-bg.png' },
      tap: 'login',
      parts: [
        {
          className: 'jorvane-panel',
          parts: [logo, { className: 'jorvane-login', text: 'Вход / регистрация' }],
        },
      ],
    },
  ],
  forBuyers: [
    {
      artwork: { ...shape, path: 'header-bg.png' },
      tap: 'code',
      parts: [
        {
          className: 'jorvane-panel',
          parts: [
            {
              className: 'card-field',
              parts: [
                { className: 'card-caption card-capitals', text: 'Баланс' },
                { className: 'card-value', text: ({ card }) => card.balance_total },
              ],
            },
            logo,
            {
              className: 'card-field card-end',
              parts: [
                { className: 'card-caption card-capitals', text: 'Статус' },
                { className: 'card-value', text: ({ group }) => group },
              ],
            },
          ],
        },
      ],
    },
  ],
  styles,
} satisfies BrandCard;
