import type { BrandCard } from '../../brand-card';
import styles from './olbris.css' with { loader: 'text' };

const shape = { size: [1146, 315], isWhole: true } as const;

export default {
  folder: 'tmq-upload/brands/olbris/img/',
  className: 'balance-block',
  forGuests: [{ className: 'olbris-content', artwork: { ...shape, path: 'auth-olbris.png' }, tap: 'login' }],
  forBuyers: [
    {
      className: 'olbris-content',
      artwork: { ...shape, path: 'main-olbris-tranparent.png', density: 1 },
      parts: [
        {
          className: 'olbris-account card-cover',
          parts: [
            {
              className: 'olbris-phone card-field card-end',
              tap: 'profile',
              parts: [
                { className: 'card-caption', text: 'Профиль' },
                { className: 'card-text', text: ({ formattedPhone }) => formattedPhone },
              ],
            },
            {
              className: 'card-field card-tile',
              tap: 'profile',
              parts: [
                { className: 'card-caption card-text', text: 'Баланс бонусов' },
                {
                  className: 'card-line',
                  parts: [
                    { className: 'card-icon', picture: 'olbris-arrow.svg' },
                    { className: 'card-value', text: ({ card }) => card.balance_total },
                  ],
                },
              ],
            },
            {
              className: 'card-field card-tile',
              tap: 'profile',
              parts: [
                { className: 'card-caption card-text', text: 'Статус карты' },
                {
                  className: 'card-line',
                  parts: [
                    { className: 'card-icon', picture: 'olbris-arrow.svg' },
                    { className: 'card-value', text: ({ group }) => group?.toLowerCase() },
                  ],
                },
              ],
            },
            { className: 'card-picture', picture: 'qr-card.svg', tap: 'code' },
          ],
        },
      ],
    },
  ],
  styles,
} satisfies BrandCard;
