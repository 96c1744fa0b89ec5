/*
 * Describes a balance card as data: a login picture for guests, and for buyers a picture with the
 * level above the name in the parts and the code tap on the whole block.
 */
import type { BrandCard } from '../../brand-card';
import { level, name } from '../../card-fields';
import styles from './vey6.css' with { loader: 'text' };

/**
 * Both pictures take their size, margin and ink from here and add just a path.
 */
const shape = { size: [388, 158], defaultMargin: 2, ink: '#000' } as const;

export default {
  folder: 'tmq-upload/brands/vey6/',
  className: 'vey6-profile-card',
  forGuests: [
    { className: 'vey6-profile-card-content', artwork: { ...shape, path: 'auth.png' }, tap: 'login' },
  ],
  forBuyers: [
    {
      className: 'vey6-profile-card-content',
      artwork: { ...shape, path: 'card.png' },
      tap: 'code',
      parts: [
        {
          className: 'vey6-account card-end',
          parts: [
            { className: 'vey6-group-value', text: level },
            { className: 'vey6-name', text: name },
          ],
        },
      ],
    },
  ],
  styles,
} satisfies BrandCard;
