import { type BrandCard, forBuyers, forGuests } from '../brand-card';
import styles from './fennick.css' with { loader: 'text' };

const pictures = 'tmq-upload/brands/fennick/img/';
const shape = { width: 1240, height: 292, margins: 2 } as const;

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
          parts: [
            {
              className: 'fennick-balance',
              parts: [
                { className: 'fennick-balance-action', text: ({ card }) => card.balance_action },
                { className: 'fennick-balance-action-image', icon: `${pictures}big-star.svg` },
                {
                  className: 'fennick-balance-value',
                  text: ({ card }) =>
                    Number(card.balance_present ?? 0) + Number(card.balance_accumulated ?? 0),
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
