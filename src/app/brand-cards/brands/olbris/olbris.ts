/*
 * Describes a card whose guest side is one artwork leading to login, and whose buyer side lays
 * tiles over a second artwork. Phone, balance and status each lead to the profile, the picture of
 * the code opens the code. The shared tile styles come before the brand's, so the brand can
 * override them at equal specificity.
 */
import type { BrandCard } from '../../brand-card';
import { balance, field, phone } from '../../card-fields';
import tilesWithCode from '../tiles-with-code.css' with { loader: 'text' };
import styles from './olbris.css' with { loader: 'text' };

const shape = { size: [1146, 315], isWhole: true } as const;

/**
 * The balance and status tiles are built by field and then copied with a spread to add their tap.
 * The tap stands after the spread so that it holds whatever field returns.
 */
export default {
  folder: 'tmq-upload/brands/olbris/img/',
  className: 'balance-block',
  forGuests: [{ className: 'olbris-content', artwork: { ...shape, path: 'auth-olbris.png' }, tap: 'login' }],
  forBuyers: [
    {
      className: 'olbris-content',
      artwork: { ...shape, path: 'main-olbris-tranparent.png', density: 1 },
      parts: [
        {
          className: 'olbris-account tiles-with-code card-cover',
          parts: [
            {
              className: 'olbris-phone card-field card-end',
              tap: 'profile',
              parts: [
                { className: 'card-caption', text: 'Профиль' },
                { className: 'card-text', text: phone },
              ],
            },
            { ...field('Баланс бонусов', balance, 'card-tile', 'olbris-arrow.svg'), tap: 'profile' },
            {
              ...field('Статус карты', ({ group }) => group.toLowerCase(), 'card-tile', 'olbris-arrow.svg'),
              tap: 'profile',
            },
            { className: 'card-picture', picture: 'qr-card.svg', icon: 'app-icon-qr', tap: 'code' },
          ],
        },
      ],
    },
  ],
  styles: tilesWithCode + styles,
} satisfies BrandCard;
