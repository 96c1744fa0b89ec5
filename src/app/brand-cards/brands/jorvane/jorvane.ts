/*
 * Describes the card of jorvane: one panel on a background picture, with a login text for guests
 * and with balance, logo and status for buyers. A tap on the buyer's face asks for the code.
 */
import type { BrandCard } from '../../brand-card';
import { balance, field, level } from '../../card-fields';
import styles from './jorvane.css' with { loader: 'text' };

const shape = { size: [1200, 780], isWhole: true } as const;
/**
 * Used in both panels, between the two fields for buyers and before the login text for guests.
 */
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
          parts: [field('Баланс', balance), logo, field('Статус', level, 'card-end')],
        },
      ],
    },
  ],
  styles,
} satisfies BrandCard;
