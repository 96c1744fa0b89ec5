/*
 * Describes a balance card as data: a login picture for guests, and for buyers a status picture
 * followed by a block of gifts. Earned and given bonuses are kept apart: the first make up the
 * shown balance, the second are turned into a number of gifts.
 */
import { amountOf } from '../../../core/formatting/hundredths';
import type { BrandCard, CardContent } from '../../brand-card';
import { field, percentageOf, sumOf } from '../../card-fields';
import styles from './wexburn.css' with { loader: 'text' };

const shape = { size: [1146, 687], isWhole: true } as const;
const bonusesForGift = 199;

const arrow = 'icons/arrow-in-circle.svg';

/**
 * "Золото 10%" gives "10%"; a group without a percentage is shown whole.
 */
const status = (content: CardContent) => percentageOf(content) ?? content.group;
/**
 * Leaves out balance_present, which the gift block counts. The sum is undefined when both amounts
 * are absent, not zero.
 */
const earned = ({ card }: CardContent) => sumOf(card.balance_accumulated, card.balance_action);

export default {
  folder: 'tmq-upload/brands/wexburn/',
  className: 'balance-block',
  forGuests: [
    {
      className: 'wexburn-content-auth',
      parts: [
        {
          className: 'wexburn-content',
          artwork: { ...shape, path: 'img/header-logout-new.png' },
          tap: 'login',
        },
      ],
    },
  ],
  forBuyers: [
    {
      className: 'wexburn-content',
      artwork: { ...shape, path: 'img/header-new-with-blocks.png' },
      tap: 'code',
      parts: [
        {
          className: 'wexburn-fields card-row',
          parts: [field('Статус карты', status, '', arrow), field('Баланс бонусов', earned, '', arrow)],
        },
      ],
    },
    {
      className: 'wexburn-gifts app-surface',
      // Hides the whole block when the amount comes to zero.
      shownIf: ({ card }) => !!amountOf(card.balance_present),
      tap: 'code',
      parts: [
        {
          className: 'wexburn-my-gifts card-line card-icon',
          parts: [{ picture: 'img/gift-yellow.svg' }, { text: 'Мои подарки' }],
        },
        {
          className: 'card-line',
          parts: [
            { text: 'Забрать' },
            { className: 'card-arrow' },
            {
              className: 'wexburn-gift-count',
              // Rounds down to whole gifts: 450 / 199 is about 2.26, so 2.
              text: ({ card }) => Math.floor(amountOf(card.balance_present) / bonusesForGift),
            },
          ],
        },
      ],
    },
  ],
  styles,
} satisfies BrandCard;
