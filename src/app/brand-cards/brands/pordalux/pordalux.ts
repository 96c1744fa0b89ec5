import type { BrandCard } from '../../brand-card';
import styles from './pordalux.css' with { loader: 'text' };

export default {
  folder: 'tmq-upload/brands/Pordalux/img/',
  className: 'pordalux-profile-card',
  forGuests: [
    {
      className: 'pordalux-profile-card-content',
      artwork: { path: 'pdx_auth.png', size: [1242, 597], defaultMargin: 2 },
      tap: 'login',
    },
  ],
  forBuyers: [
    {
      className: 'pordalux-account card-row app-surface',
      tap: 'profile',
      spoken: ({ card }) => `Профиль, баланс ${card.balance_total ?? ''}`,
      parts: [
        { className: 'card-field', parts: [{ text: ({ formattedPhone }) => formattedPhone }] },
        {
          className: 'card-field card-end',
          parts: [
            {
              className: 'pordalux-balance card-line',
              parts: [
                { icon: 'app-icon-coins' },
                { className: 'card-value', text: ({ card }) => card.balance_total },
              ],
            },
          ],
        },
      ],
    },
  ],
  styles,
} satisfies BrandCard;
