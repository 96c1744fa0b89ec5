import type { BrandCard } from '../../brand-card';
import styles from './elvork.css' with { loader: 'text' };

export default {
  folder: 'tmq-upload/brands/elvork/',
  forGuests: [{ artwork: { path: 'auth-header.png', size: [1242, 270], isWhole: true }, tap: 'login' }],
  forBuyers: [
    {
      className: 'elvork-buyer card-row app-surface',
      tap: 'profile',
      parts: [
        {
          className: 'card-field',
          parts: [
            { className: 'card-caption', text: 'Бонусы' },
            { className: 'card-value', text: ({ card }) => card.balance_total },
          ],
        },
        { className: 'elvork-logo card-picture', picture: 'header-logo.png' },
        {
          className: 'card-field card-end',
          parts: [
            { className: 'card-caption', text: 'Статус' },
            { className: 'card-value', text: ({ group }) => group },
          ],
        },
      ],
    },
  ],
  styles,
} satisfies BrandCard;
