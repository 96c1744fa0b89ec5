/*
 * Describes a balance card as one tree of parts, where shownIf picks the guest or the buyer block.
 * Guests get a login picture; buyers get their bonuses over a picture that leads to the profile.
 * The same sum feeds the shown and the spoken balance.
 */
import { plural } from '../../core/formatting/plural';
import { type BrandCard, type CardContent, forBuyers, forGuests } from '../brand-card';
import styles from './fennick.css' with { loader: 'text' };

const pictures = 'tmq-upload/brands/fennick/img/';
const shape = { width: 1240, height: 292, margins: 2 } as const;

/**
 * Number comes before the plus so that amounts given as text are added, "100" and "50" to 150, and
 * not joined to "10050". A missing amount counts as 0.
 */
const bonuses = ({ card }: CardContent) =>
  Number(card.balance_present ?? 0) + Number(card.balance_accumulated ?? 0);

export const fennick: BrandCard = {
  name: 'fennick',
  styles,
  parts: [
    {
      className: 'fennick-profile-card',
      parts: [
        {
          shownIf: forGuests,
          className: 'fennick-auth-card-content',
          artwork: { ...shape, path: `${pictures}authnew1.png`, density: 1 },
          tap: 'login',
        },
        {
          shownIf: forBuyers,
          className: 'fennick-profile-card-content',
          artwork: { ...shape, path: `${pictures}maincardnew.png`, density: 2 },
          tap: 'profile',
          // Promotional bonuses are not part of the sum, so they are named apart, as 0 when
          // absent.
          spoken: (content) =>
            `Профиль: ${plural(bonuses(content), 'бонус', 'бонуса', 'бонусов')}, по акциям ${content.card.balance_action ?? 0}`,
          parts: [
            {
              className: 'fennick-balance',
              parts: [
                { className: 'fennick-balance-action', text: ({ card }) => card.balance_action },
                { className: 'fennick-balance-action-image', icon: `${pictures}big-star.svg` },
                {
                  className: 'fennick-balance-value',
                  text: bonuses,
                },
                { className: 'fennick-balance-value-image', icon: `${pictures}small-star.svg` },
              ],
            },
          ],
        },
      ],
    },
  ],
};
