import type { BrandCard } from '../../brand-card';
import styles from './hazmira.css' with { loader: 'text' };

const logo = { className: 'hazmira-logo card-picture', picture: 'header-logo.png' };

export default {
  folder: 'tmq-upload/brands/hazmira/',
  forGuests: [
    {
      className: 'hazmira-guest',
      tap: 'login',
      parts: [logo, { className: 'card-button card-icon', text: 'Вход', picture: 'arrow-in-circle.png' }],
    },
  ],
  forBuyers: [
    {
      className: 'hazmira-buyer',
      tap: 'profile',
      parts: [
        {
          parts: [
            { className: 'hazmira-name', text: ({ name }) => name },
            { className: 'card-text', text: ({ phone }) => `+${phone ?? ''}` },
          ],
        },
        logo,
        {
          className: 'card-field card-end',
          parts: [
            { className: 'card-value', text: ({ card }) => card.balance_total },
            { text: ({ group }) => group },
          ],
        },
      ],
    },
  ],
  styles,
} satisfies BrandCard;
