/*
 * Describes a card with two login pictures for guests, one under the other in the list, and one
 * artwork for buyers that opens the code. Over that artwork stand the level, the balance and the
 * total sum. Each sum is a label with its value nested as a part, so the two can be styled apart.
 */
import type { BrandCard } from '../../brand-card';
import { level } from '../../card-fields';
import styles from './quintara.css' with { loader: 'text' };

const shape = { size: [1242, 1110], defaultMargin: 2 } as const;

/**
 * The second guest picture sets its size after the spread, which replaces 1242 by 1110 with 1239
 * by 150. Put before the spread, it would be overwritten.
 */
export default {
  folder: 'tmq-upload/images/',
  className: 'quintara-profile-card',
  forGuests: [
    {
      className: 'quintara-profile-card-content',
      artwork: { ...shape, path: 'quintara_auth.png' },
      tap: 'login',
    },
    {
      className: 'quintara-profile-card-content',
      artwork: { ...shape, path: 'quintara_auth_2.png', size: [1239, 150] },
      tap: 'login',
    },
  ],
  forBuyers: [
    {
      className: 'quintara-profile-card-content',
      artwork: { ...shape, path: 'quintara_card.png', ink: '#ff9a3d' },
      tap: 'code',
      parts: [
        { className: 'quintara-account-group-value card-capitals card-center', text: level },
        {
          className: 'quintara-sums card-row',
          parts: [
            {
              className: 'quintara-balance-label',
              text: 'БАЛАНС ',
              parts: [
                { className: 'quintara-balance-value', text: ({ card }) => `${card.balance_total ?? ''}Р` },
              ],
            },
            {
              className: 'quintara-account-payment-label card-end',
              text: 'ОБЩАЯ СУММА ',
              parts: [
                {
                  className: 'quintara-account-payment-value',
                  // Cuts the kopecks off: "1999.90" becomes "1999 Р". Null has to be caught first,
                  // since Number(null) is 0 and would be shown as a real sum; undefined would give
                  // NaN.
                  text: ({ payment_amount: sum }) => `${sum == null ? '' : Math.floor(Number(sum))} Р`,
                },
              ],
            },
          ],
        },
      ],
    },
  ],
  styles,
} satisfies BrandCard;
