/*
 * Describes the card of brendo: a picture with a login button for guests, and for buyers their
 * phone, the logo and two tiles for bonuses and status. The tiles come from the shared `figure`
 * helper, which is handed the value as a function and not as a finished text.
 */
import type { BrandCard } from '../../brand-card';
import { balance, figure, level, phone } from '../../card-fields';
import styles from './brendo.css' with { loader: 'text' };

/**
 * Both faces use images/logo.png, for guests as artwork with a stated size, for buyers as a plain
 * picture.
 */
export default {
  folder: 'tmq-upload/brands/brendo/',
  className: 'balance',
  forGuests: [
    {
      className: 'brendo-guest',
      tap: 'login',
      parts: [
        {
          className: 'brendo-picture',
          artwork: { path: 'images/logo.png', size: [1035, 280], isWhole: true },
        },
        { className: 'card-button', icon: 'app-icon-user', text: 'Войти в приложение' },
      ],
    },
  ],
  forBuyers: [
    {
      className: 'brendo-buyer',
      tap: 'profile',
      parts: [
        {
          parts: [
            { className: 'card-caption', text: 'Профиль' },
            { className: 'card-text', text: phone },
          ],
        },
        { className: 'brendo-logo card-picture', picture: 'images/logo.png' },
        figure('Бонусов', balance, 'brendo-tile app-surface', 'icons/arrow-right.svg'),
        figure('Статус', level, 'brendo-tile app-surface', 'icons/arrow-right.svg'),
      ],
    },
  ],
  styles,
} satisfies BrandCard;
