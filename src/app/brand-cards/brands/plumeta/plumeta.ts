/*
 * Describes a card with a login picture for guests and two figures, bonuses and status, for
 * buyers. The row around the figures takes the tap and opens the code.
 */
import type { BrandCard } from '../../brand-card';
import { balance, figure, level } from '../../card-fields';
import styles from './plumeta.css' with { loader: 'text' };

/**
 * Begins with a slash, as the arrow lies outside the brand's folder.
 */
const arrow = '/tmq-upload/icons/arrow-long-right.svg';

export default {
  folder: 'tmq-upload/brands/plumeta/',
  forGuests: [{ artwork: { path: 'auth-header.png', size: [1146, 204], isWhole: true }, tap: 'login' }],
  forBuyers: [
    {
      className: 'plumeta-buyer card-row',
      tap: 'code',
      parts: [figure('Бонусы', balance, 'app-surface', arrow), figure('Статус', level, 'app-surface', arrow)],
    },
  ],
  styles,
} satisfies BrandCard;
