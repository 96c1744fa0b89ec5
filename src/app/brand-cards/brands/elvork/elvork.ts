/*
 * Describes the card of elvork: guests get one picture that leads to the login, buyers a row with
 * bonuses, logo and status that leads to the profile as a whole.
 */
import type { BrandCard } from '../../brand-card';
import { balance, field, level } from '../../card-fields';
import styles from './elvork.css' with { loader: 'text' };

export default {
  folder: 'tmq-upload/brands/elvork/',
  forGuests: [{ artwork: { path: 'auth-header.png', size: [1242, 270], isWhole: true }, tap: 'login' }],
  forBuyers: [
    {
      className: 'elvork-buyer card-row app-surface',
      tap: 'profile',
      parts: [
        field('Бонусы', balance),
        { className: 'elvork-logo card-picture', picture: 'header-logo.png' },
        field('Статус', level, 'card-end'),
      ],
    },
  ],
  styles,
} satisfies BrandCard;
