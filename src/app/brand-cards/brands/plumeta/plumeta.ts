import type { BrandCard } from '../../brand-card';
import styles from './plumeta.css' with { loader: 'text' };

const arrow = { className: 'card-icon', picture: '/tmq-upload/icons/arrow-long-right.svg' };

export default {
  folder: 'tmq-upload/brands/plumeta/',
  forGuests: [{ artwork: { path: 'auth-header.png', size: [1146, 204], isWhole: true }, tap: 'login' }],
  forBuyers: [
    {
      className: 'plumeta-buyer card-row',
      tap: 'code',
      parts: [
        {
          className: 'card-field app-surface',
          parts: [
            { className: 'card-value', text: ({ card }) => card.balance_total },
            { className: 'card-line', parts: [{ className: 'card-caption', text: 'Бонусы' }, arrow] },
          ],
        },
        {
          className: 'card-field app-surface',
          parts: [
            { className: 'card-value', text: ({ group }) => group },
            { className: 'card-line', parts: [{ className: 'card-caption', text: 'Статус' }, arrow] },
          ],
        },
      ],
    },
  ],
  styles,
} satisfies BrandCard;
