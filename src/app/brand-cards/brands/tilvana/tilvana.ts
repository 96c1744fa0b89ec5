/*
 * Describes a balance card as data: a login picture for guests, and for buyers a header line above
 * a picture with the status and two kinds of bonuses. The code tap sits on the block around both
 * buyer parts. The level's text is split in two, levelName giving the words and percentageOf the
 * number.
 */
import type { BrandCard, CardContent } from '../../brand-card';
import { name, percentageOf } from '../../card-fields';
import styles from './tilvana.css' with { loader: 'text' };

/** Its percentage stands apart. */
function levelName(content: CardContent): string {
  // "Золото 10%" loses "10%" and then the space left at its end, which gives "Золото"; "7.5%
  // Золото" gives the same. Without a percentage, the empty string stands in and the name is
  // merely trimmed. The search text is a plain string, so the dot in "7.5%" needs no escaping.
  return content.group.replace(percentageOf(content) ?? '', '').trim();
}

export default {
  folder: 'tmq-upload/brands/tilvana/',
  className: 'balance-block',
  forGuests: [
    {
      className: 'tilvana-content',
      artwork: { path: 'images/auth-card-without-shadow.png', size: [1146, 602] },
      tap: 'login',
    },
  ],
  forBuyers: [
    {
      tap: 'code',
      parts: [
        {
          className: 'tilvana-buyer card-line',
          parts: [
            { className: 'card-icon', picture: 'icons/icon-header-user.svg' },
            { className: 'tilvana-name', text: name },
            { className: 'tilvana-dots card-picture', picture: 'images/ellipsis.svg' },
            { text: ({ phone }) => phone.slice(-4) },
          ],
        },
        {
          className: 'tilvana-content',
          artwork: { path: 'images/new-header-bg.svg', size: [1146, 370] },
          parts: [
            {
              className: 'tilvana-account',
              parts: [
                { className: 'tilvana-title', text: 'Статус' },
                { className: 'tilvana-level card-words', text: levelName },
                { className: 'tilvana-amount', text: percentageOf },
                { className: 'tilvana-title', text: 'Бонусы' },
                { className: 'tilvana-icon card-icon', picture: 'icons/icon-header-balance.svg' },
                { className: 'tilvana-text', text: 'Накопленные' },
                { className: 'tilvana-amount', text: ({ card }) => card.balance_accumulated },
                { className: 'tilvana-icon card-icon', picture: 'icons/icon-header-present.svg' },
                { className: 'tilvana-text', text: 'Подарочные' },
                { className: 'tilvana-amount', text: ({ card }) => card.balance_present },
              ],
            },
          ],
        },
      ],
    },
  ],
  styles,
} satisfies BrandCard;
