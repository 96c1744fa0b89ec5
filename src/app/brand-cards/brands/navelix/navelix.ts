/*
 * Describes a card built from texts and small pictures, without an artwork behind it. The outer
 * block takes the tap, to login for guests and to the code for buyers. Buyers see status, bonuses
 * and logo in a first row, then their name and phone beside three partial balances.
 */
import type { BrandCard } from '../../brand-card';
import { balance, field, level, name } from '../../card-fields';
import styles from './navelix.css' with { loader: 'text' };

/**
 * One object placed in both the guest and the buyer tree, so a change here shows in both.
 */
const logo = { className: 'navelix-logo card-picture', picture: 'logo-tmq.png' };

/**
 * The phone line writes its own "+", so the number has to come without one. A partial balance of 0
 * is printed as "0 - накопленные,", while null or undefined leaves the place before the dash
 * empty.
 */
export default {
  folder: 'tmq-upload/brands/navelix/',
  forGuests: [
    {
      className: 'navelix-guest',
      tap: 'login',
      parts: [
        logo,
        {
          className: 'card-button card-icon card-capitals',
          parts: [{ picture: 'long-arrow-right.svg' }, { text: 'Вход' }, { picture: 'long-arrow-left.svg' }],
        },
      ],
    },
  ],
  forBuyers: [
    {
      className: 'navelix-buyer app-surface',
      tap: 'code',
      parts: [
        {
          className: 'card-row',
          parts: [field('Статус', level), field('Бонусы', balance), logo],
        },
        {
          className: 'navelix-details card-row',
          parts: [
            {
              parts: [{ className: 'card-words', text: name }, { text: ({ phone }) => `+${phone ?? ''}` }],
            },
            {
              parts: [
                { text: ({ card }) => `${card.balance_accumulated ?? ''} - накопленные,` },
                { text: ({ card }) => `${card.balance_present ?? ''} - подарочные,` },
                { text: ({ card }) => `${card.balance_action ?? ''} - акционные` },
              ],
            },
          ],
        },
      ],
    },
  ],
  styles,
} satisfies BrandCard;
