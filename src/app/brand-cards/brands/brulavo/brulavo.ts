/*
 * Describes the card of brulavo, where buyers see up to three blocks: their account on a seasonal
 * picture, a button that shows the code, and a strip with the gifts they can collect. The strip
 * depends on `balance_action`, from which the number of gifts is worked out.
 */
import type { BrandCard } from '../../brand-card';
import { level } from '../../card-fields';
import styles from './brulavo.css' with { loader: 'text' };

/**
 * Both pictures share this size, so a replacement for either has to keep 1146 by 648 or the shape
 * must change for both.
 */
const shape = { size: [1146, 648], isWhole: true } as const;
const bonusesForGift = 350;

export default {
  folder: 'tmq-upload/brands/brulavo/',
  className: 'brulavo-profile-card',
  forGuests: [
    {
      className: 'brulavo-auth-content',
      artwork: { ...shape, path: 'header-summer-logout.png' },
      tap: 'login',
    },
  ],
  forBuyers: [
    {
      className: 'brulavo-card-content',
      artwork: { ...shape, path: 'header-summer.png' },
      parts: [
        {
          className: 'brulavo-account card-cover',
          tap: 'profile',
          parts: [
            { className: 'card-caption', text: 'Статус' },
            { className: 'card-words', text: level },
            { className: 'card-caption', text: 'Баланс' },
            {
              className: 'card-field',
              parts: [{ className: 'brulavo-balance card-value', text: ({ ownBonuses }) => ownBonuses }],
            },
          ],
        },
      ],
    },
    { className: 'brulavo-show-card card-capitals', text: 'показать карту', tap: 'code' },
    {
      className: 'brulavo-gifts',
      // A missing amount counts as 0 and hides the strip, as does a text such as '0.00', because
      // it is turned into a number first.
      shownIf: ({ card }) => !!Number(card.balance_action ?? 0),
      tap: 'code',
      parts: [
        {
          className: 'card-line card-icon',
          parts: [{ picture: 'gift-brulavi.svg' }, { text: 'Мои подарки' }],
        },
        { className: 'card-line card-icon', parts: [{ text: 'Забрать' }, { picture: 'arrow-right.svg' }] },
        {
          className: 'card-line card-icon',
          parts: [
            {
              className: 'brulavo-gift-count',
              // Whole gifts only: 800 / 350 is 2.28 and gives 2. An amount of 349 gives 0, with
              // the strip still in place, since the condition above asks for any amount but zero.
              text: ({ card }) => Math.floor(Number(card.balance_action) / bonusesForGift),
            },
            { picture: 'brv%201.svg' },
          ],
        },
      ],
    },
  ],
  styles,
} satisfies BrandCard;
