/*
 * Describes a card with a single login picture for guests and, for buyers, a block that opens the
 * code wherever it is tapped. Name and phone stand first, then a bar with bonuses, logo and
 * status.
 */
import type { BrandCard } from '../../brand-card';
import { balance, field, level, name } from '../../card-fields';
import styles from './ostraval.css' with { loader: 'text' };

/**
 * The phone is written after a fixed "+", so it has to come without one.
 */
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
            { className: 'ostraval-name card-text', text: name },
            { text: ({ phone }) => `+${phone ?? ''}` },
          ],
        },
        {
          className: 'ostraval-bar card-row app-surface',
          parts: [
            field('Бонусов', balance),
            { className: 'ostraval-logo card-picture', picture: 'logo.png' },
            field('Статус', level, 'card-end'),
          ],
        },
      ],
    },
  ],
  styles,
} satisfies BrandCard;
