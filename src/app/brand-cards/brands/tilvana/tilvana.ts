import type { BrandCard } from '../../brand-card';
import styles from './tilvana.css' with { loader: 'text' };

/** A level may be called "5% Серебро": its name and its percentage then stand apart. */
function status(group: string): [name?: string, percentage?: string] {
  if (!group?.includes('%')) return [group];
  const [percentage, name] = group.split(/\s+/);
  return [name, percentage];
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
            { className: 'tilvana-name', text: ({ name }) => name },
            { className: 'tilvana-dots card-picture', picture: 'images/ellipsis.svg' },
            { text: ({ phone }) => phone?.slice(-4) },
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
                { className: 'tilvana-text card-text', text: ({ group }) => status(group)[0] },
                { className: 'tilvana-amount', text: ({ group }) => status(group)[1] },
                { className: 'tilvana-gap' },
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
