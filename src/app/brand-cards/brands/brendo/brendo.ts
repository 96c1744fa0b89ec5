import type { BrandCard } from '../../brand-card';
import styles from './brendo.css' with { loader: 'text' };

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
            { className: 'card-text', text: ({ formattedPhone }) => formattedPhone },
          ],
        },
        { className: 'brendo-logo card-picture', picture: 'images/logo.png' },
        {
          className: 'brendo-tile card-field app-surface',
          parts: [
            { className: 'card-value', text: ({ card }) => card.balance_total },
            {
              className: 'card-line card-icon',
              parts: [
                { className: 'card-caption', text: 'Бонусов' },
                { className: 'brendo-arrow', picture: 'icons/arrow-right.svg' },
              ],
            },
          ],
        },
        {
          className: 'brendo-tile card-field app-surface',
          parts: [
            { className: 'card-value', text: ({ group }) => group },
            {
              className: 'card-line card-icon',
              parts: [
                { className: 'card-caption', text: 'Статус' },
                { className: 'brendo-arrow', picture: 'icons/arrow-right.svg' },
              ],
            },
          ],
        },
      ],
    },
  ],
  styles,
} satisfies BrandCard;
