import type { BrandCard } from '../../brand-card';
import styles from './ostraval.css' with { loader: 'text' };

export default {
  folder: 'tmq-upload/brands/ostraval/',
  forGuests: [{ artwork: { path: 'auth-header.png', size: [1146, 300], isWhole: true }, tap: 'login' }],
  forBuyers: [
    {
      className: 'ostraval-buyer',
      tap: 'code',
      parts: [
        {
          className: 'ostraval-top',
          parts: [
            { className: 'ostraval-name card-text', text: ({ name }) => name },
            { text: ({ phone }) => `+${phone ?? ''}` },
          ],
        },
        {
          className: 'ostraval-bar card-row app-surface',
          parts: [
            {
              className: 'card-field',
              parts: [
                { className: 'card-caption', text: 'Бонусов' },
                { className: 'card-value', text: ({ card }) => card.balance_total },
              ],
            },
            { className: 'ostraval-logo card-picture', picture: 'logo.png' },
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
    },
  ],
  styles,
} satisfies BrandCard;
