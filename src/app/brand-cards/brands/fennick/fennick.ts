/*
 * Describes the card of fennick: a login picture for guests, and for buyers a picture with two
 * amounts laid over it, the one for promotions and their own bonuses. The buyer's block also has a
 * spoken text, which names the bonuses first and the promotions after them.
 */
import type { BrandCard } from '../../brand-card';
import { inBonuses, speaking } from '../../card-fields';
import styles from './fennick.css' with { loader: 'text' };

const shape = { size: [1240, 292], margins: 2, ink: '#000' } as const;

/**
 * In the spoken text, `balance_action &&` hands on the empty value itself, so a missing amount
 * never turns into 'по акциям null'. With 40 it gives 'по акциям 40'.
 */
export default {
  folder: 'tmq-upload/brands/fennick/img/',
  className: 'fennick-profile-card',
  forGuests: [
    {
      className: 'fennick-auth-card-content',
      artwork: { ...shape, path: 'authnew1.png', density: 1 },
      tap: 'login',
    },
  ],
  forBuyers: [
    {
      className: 'fennick-profile-card-content',
      artwork: { ...shape, path: 'maincardnew.png' },
      tap: 'profile',
      spoken: speaking(
        'Профиль',
        ({ ownBonuses }) => inBonuses(ownBonuses),
        ({ card }) => card.balance_action && `по акциям ${card.balance_action}`,
      ),
      parts: [
        {
          className: 'fennick-balance card-cover',
          parts: [
            { className: 'fennick-action-name card-name', text: 'По акциям' },
            { className: 'fennick-balance-action', text: ({ card }) => card.balance_action },
            { className: 'fennick-balance-action-image', picture: 'big-star.svg' },
            { className: 'fennick-value-name card-name', text: 'Бонусы' },
            { className: 'fennick-balance-value', text: ({ ownBonuses }) => ownBonuses },
            { className: 'fennick-balance-value-image', picture: 'small-star.svg' },
          ],
        },
      ],
    },
  ],
  styles,
} satisfies BrandCard;
