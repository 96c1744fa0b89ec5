import type { BrandCard } from '../../brand-card';
import styles from './zelmirov.css' with { loader: 'text' };

const shape = { size: [828, 304], defaultMargin: 2 } as const;

export default {
  folder: 'tmq-upload/brands/zelmirov/',
  className: 'zelmirov-profile-card',
  forGuests: [
    { className: 'zelmirov-profile-card-content', artwork: { ...shape, path: 'auth.png' }, tap: 'login' },
  ],
  forBuyers: [
    {
      className: 'zelmirov-profile-card-content',
      artwork: { ...shape, path: 'card.png' },
      tap: 'code',
      parts: [
        {
          className: 'zelmirov-profile card-cover card-field card-end',
          parts: [
            { className: 'zelmirov-profile-group card-text', text: ({ group }) => group },
            { className: 'zelmirov-profile-balance card-value', text: ({ card }) => card.balance_total },
          ],
        },
      ],
    },
  ],
  styles,
} satisfies BrandCard;
