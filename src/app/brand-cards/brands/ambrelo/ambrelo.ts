/*
 * Describes the card of ambrelo as plain data: guests get the logo and a login button, buyers the
 * logo with their status and bonuses. Each face is a single block with one tap for its whole
 * surface. The texts of the buyer are functions, worked out from the content that is handed to
 * them.
 */
import type { BrandCard } from '../../brand-card';
import { balance } from '../../card-fields';
import styles from './ambrelo.css' with { loader: 'text' };

/**
 * One object serves both faces, so a change here moves the logo for guests and buyers alike.
 */
const logo = {
  className: 'ambrelo-card__logo',
  artwork: { path: 'logo-header.png', size: [160, 25], defaultMargin: 2, isWhole: true },
} as const;

export default {
  folder: 'tmq-upload/brands/ambrelo/img/',
  className: 'ambrelo-card',
  forGuests: [
    {
      className: 'ambrelo-card__content-auth app-surface',
      tap: 'login',
      parts: [logo, { className: 'ambrelo-login card-button', text: 'Войти' }],
    },
  ],
  forBuyers: [
    {
      className: 'ambrelo-card__content app-surface',
      tap: 'profile',
      parts: [
        logo,
        {
          className: 'ambrelo-info',
          parts: [
            { className: 'card-caption', text: 'Статус:' },
            {
              className: 'card-field',
              parts: [
                {
                  className: 'card-words',
                  // The level 'Карта 3%' already begins with the word and stays as it is. Others
                  // get it in front: 'Золото' becomes 'Карта Золото'.
                  text: ({ group }) => (group === 'Карта 3%' ? group : `Карта ${group}`),
                },
              ],
            },
            { className: 'card-caption', text: 'Бонусы:' },
            {
              className: 'card-field',
              parts: [{ className: 'ambrelo-balance card-value', text: balance }],
            },
          ],
        },
      ],
    },
  ],
  styles,
} satisfies BrandCard;
