import type { BrandCard } from '../../brand-card';
import styles from './trevolon.css' with { loader: 'text' };

export default {
  folder: 'tmq-upload/brands/trevolon/',
  forGuests: [{ artwork: { path: 'header-bg-auth.png', size: [1242, 510], isWhole: true }, tap: 'login' }],
  forBuyers: [
    {
      artwork: { path: 'header-bg.png', size: [1242, 435], isWhole: true },
      tap: 'code',
      parts: [
        {
          className: 'trevolon-buyer card-cover',
          parts: [
            { className: 'trevolon-logo card-picture', picture: 'logo.png' },
            {
              className: 'card-field card-tile',
              parts: [
                { className: 'card-caption', text: 'Бонусы' },
                { className: 'card-value', text: ({ card }) => card.balance_total },
              ],
            },
            {
              className: 'card-field card-tile card-end',
              parts: [
                { className: 'card-caption', text: 'Статус' },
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
