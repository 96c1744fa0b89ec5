/*
 * Describes the card of galvoria, whose buyers see two amounts side by side, each with a tap of
 * its own: the balance opens the code, the deposit its own target. The deposit is part of
 * `balance_total`, so the balance is what remains without it: a total of 500 with a deposit of 120
 * leaves 380. With no total the balance is an empty text, not 0.
 */
import { amountOf, total } from '../../../core/formatting/hundredths';
import type { BrandCard, CardContent } from '../../brand-card';
import styles from './galvoria.css' with { loader: 'text' };

/** Without what is called a deposit here. */
const balance = ({ card: { balance_action, balance_total } }: CardContent) =>
  balance_total == null ? '' : total([amountOf(balance_total), -amountOf(balance_action)]);

const shape = { size: [1146, 198], defaultMargin: 2, isWhole: true } as const;

export default {
  folder: 'tmq-upload/brands/galvoria/',
  className: 'galvoria-profile-card',
  forGuests: [
    {
      className: 'galvoria-profile-card-content',
      artwork: { ...shape, path: 'galvoria_auth.png' },
      tap: 'login',
    },
  ],
  forBuyers: [
    {
      className: 'galvoria-profile-card-content-auth',
      artwork: { ...shape, path: 'balance_dep.png', fetchedAs: [1146, 360] },
      parts: [
        {
          className: 'galvoria-balance',
          tap: 'code',
          // Uses the same function as the counter, so what is heard and what is seen can't drift
          // apart.
          spoken: (content) => `Баланс ${balance(content)}`,
          parts: [
            { className: 'card-name', text: 'Баланс' },
            { className: 'galvoria-balance__counter', text: balance },
          ],
        },
        {
          className: 'galvoria-deposit',
          tap: 'deposit',
          // The fallback keeps a missing deposit from being read out as 'null' or 'undefined'; a
          // deposit of 0 is still spoken.
          spoken: ({ card }) => `Депозит ${card.balance_action ?? ''}`,
          parts: [
            { className: 'card-name', text: 'Депозит' },
            { className: 'galvoria-deposit__counter', text: ({ card }) => card.balance_action },
          ],
        },
      ],
    },
  ],
  styles,
} satisfies BrandCard;
