import type { BrandCard } from '../../brand-card';
import styles from './yardelo.css' with { loader: 'text' };

const artwork = { path: 'header-bg.png', size: [1242, 915], isWhole: true } as const;
const arrow = { className: 'card-icon', picture: '/tmq-upload/icons/arrow-long-right.svg' };

export default {
  folder: 'tmq-upload/brands/yardelo/',
  forGuests: [
    {
      artwork,
      tap: 'login',
      spoken: 'Войти',
      parts: [{ className: 'yardelo-login card-picture', picture: 'auth-header.png' }],
    },
  ],
  forBuyers: [
    {
      artwork,
      tap: 'code',
      parts: [
        {
          className: 'yardelo-buyer',
          parts: [
            { className: 'yardelo-logo card-picture', picture: 'header-logo.png' },
            {
              className: 'card-row',
              parts: [
                {
                  className: 'card-field card-tile',
                  parts: [
                    { className: 'card-value', text: ({ card }) => card.balance_total },
                    { className: 'card-line', parts: [{ className: 'card-caption', text: 'Бонусы' }, arrow] },
                  ],
                },
                {
                  className: 'card-field card-tile',
                  parts: [
                    { className: 'card-value', text: ({ group }) => group },
                    { className: 'card-line', parts: [{ className: 'card-caption', text: 'Статус' }, arrow] },
                  ],
                },
                { className: 'yardelo-code card-tile card-picture', picture: '/tmq-upload/icons/QR.png' },
              ],
            },
          ],
        },
      ],
    },
  ],
  styles,
} satisfies BrandCard;
