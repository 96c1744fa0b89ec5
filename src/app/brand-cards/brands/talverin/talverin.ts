/*
 * Describes a balance card as plain data: one picture block with the login tap for guests, and one
 * picture block with the code tap for buyers. The buyer block lays the bonuses, then a row with
 * the phone or name and the level, over its picture. These texts are functions from card-fields
 * that get the card content, so no value is held here.
 */
import type { BrandCard } from '../../brand-card';
import { balance, level, phone, name } from '../../card-fields';
import styles from './talverin.css' with { loader: 'text' };

/**
 * Spread into both artworks, which add their own path. As const keeps size a pair of literal
 * numbers; without it the type would widen to number[].
 */
const shape = { size: [1242, 642], margins: 2, defaultMargin: 10 } as const;

export default {
  folder: 'tmq-upload/images/',
  className: 'talverin-profile-card',
  forGuests: [
    {
      className: 'talverin-profile-card-content',
      artwork: { ...shape, path: 'talverin_auth.jpg' },
      tap: 'login',
    },
  ],
  forBuyers: [
    {
      className: 'talverin-profile-card-content',
      artwork: { ...shape, path: 'talverin_card.jpg' },
      tap: 'code',
      parts: [
        {
          className: 'talverin-balance card-center',
          parts: [
            { className: 'talverin-balance-value', text: balance },
            { className: 'talverin-balance-label card-caption card-capitals', text: 'Бонусов' },
          ],
        },
        {
          className: 'talverin-account card-row',
          parts: [
            {
              className: 'card-field',
              parts: [
                {
                  className: 'talverin-account-phone-value card-text',
                  // The opposite of the condition on the name below, so just one of the two is
                  // shown: an empty name gives the phone. Change both together.
                  shownIf: ({ name }) => !name,
                  text: phone,
                },
                {
                  className: 'talverin-account-name-value card-words',
                  shownIf: ({ name }) => !!name,
                  text: name,
                },
              ],
            },
            {
              className: 'card-field card-end',
              parts: [{ className: 'talverin-group-value card-words', text: level }],
            },
          ],
        },
      ],
    },
  ],
  styles,
} satisfies BrandCard;
