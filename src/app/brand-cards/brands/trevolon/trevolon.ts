/*
 * Describes a balance card as data: a login picture for guests, and for buyers a picture with the
 * code tap, covered by a logo and two tiles. The tiles come from field, which puts the caption
 * before the value.
 */
import type { BrandCard } from '../../brand-card';
import { balance, field, level } from '../../card-fields';
import styles from './trevolon.css' with { loader: 'text' };

export default {
  folder: 'tmq-upload/brands/trevolon/',
  forGuests: [{ artwork: { path: 'header-bg-auth.png', size: [1242, 510], isWhole: true }, tap: 'login' }],
  forBuyers: [
    {
      artwork: { path: 'header-bg.png', size: [1242, 435], isWhole: true },
      tap: 'code',
      parts: [
        {
          className: 'trevolon-buyer card-cover',
          parts: [
            { className: 'trevolon-logo card-picture', picture: 'logo.png' },
            {
              className: 'trevolon-tiles card-row',
              parts: [field('Бонусы', balance, 'card-tile'), field('Статус', level, 'card-tile card-end')],
            },
          ],
        },
      ],
    },
  ],
  styles,
} satisfies BrandCard;
