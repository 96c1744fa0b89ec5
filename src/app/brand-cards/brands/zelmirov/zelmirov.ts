/*
 * Describes a balance card as data: a login picture for guests, and for buyers a picture with the
 * level and balance and the code tap. The spoken text starts with what the tap does, then adds the
 * level and the balance with its unit; speaking drops empty values, so no stray comma is left.
 */
import type { BrandCard } from '../../brand-card';
import { balance, level, speaking, spokenBalance } from '../../card-fields';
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
      spoken: speaking('Показать код', level, spokenBalance),
      parts: [
        {
          className: 'zelmirov-profile card-cover card-field card-end',
          parts: [
            { className: 'zelmirov-profile-group card-text', text: level },
            { className: 'zelmirov-profile-balance card-value', text: balance },
          ],
        },
      ],
    },
  ],
  styles,
} satisfies BrandCard;
