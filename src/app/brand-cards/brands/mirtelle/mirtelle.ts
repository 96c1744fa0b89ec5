/*
 * Describes a card with one artwork for guests, which leads to login, and another for buyers,
 * which carries balance, name and phone. The word after the balance is chosen by the Russian
 * plural rules from the same balance_total.
 */
import type { BrandCard } from '../../brand-card';
import { balance, phone, name } from '../../card-fields';
import styles from './mirtelle.css' with { loader: 'text' };

const shape = { size: [400, 240], margins: 2, defaultMargin: 10, isWhole: true } as const;

/** Unlike the common rule, half a point are "баллов", and one and a half "балла". */
function wordForPoints(balance: unknown): string {
  // A missing balance counts as 0 and the sign is dropped. The remainder keeps the last two digits
  // and any fraction: -1234.5 becomes 34.5.
  const count = Math.abs(Number(balance ?? 0)) % 100;
  const last = count % 10;
  // The teens must go first, as their last digit would mislead: 112 gives 12, and without this
  // line its 2 would choose "балла".
  if (count > 10 && count < 20) return 'баллов';
  if (last > 1 && last < 5) return 'балла';
  // 121 ends here with 1 and gets "балл". A half point, 0.5, and a balance that is no number, NaN,
  // get "баллов".
  return last === 1 ? 'балл' : 'баллов';
}

export default {
  folder: 'manual/',
  className: 'balance-block',
  forGuests: [
    {
      className: 'mirtelle-balance-block-content',
      artwork: { ...shape, path: 'mirtelle_balance_block_image_1.jpg' },
      tap: 'login',
    },
  ],
  forBuyers: [
    {
      className: 'mirtelle-balance-block-content',
      artwork: { ...shape, path: 'mirtelle_balance_block_image_2.jpg' },
      parts: [
        {
          className: 'mirtelle-account card-row',
          parts: [
            {
              className: 'card-field',
              parts: [
                { className: 'mirtelle-balance card-value', text: balance },
                { text: ({ card }) => wordForPoints(card.balance_total) },
              ],
            },
            {
              className: 'card-field card-end',
              parts: [
                { className: 'card-words', text: name },
                { className: 'card-text', text: phone },
              ],
            },
          ],
        },
      ],
    },
  ],
  styles,
} satisfies BrandCard;
