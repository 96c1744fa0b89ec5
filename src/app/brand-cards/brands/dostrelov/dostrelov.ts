/*
 * Describes the card of dostrelov: a login picture for guests, and for buyers a picture with their
 * name, level, two balances and a notice of bonuses about to expire. A tap anywhere on the buyer's
 * face asks for the code.
 */
import { showDate } from '../../../core/formatting/dates';
import { amountOf } from '../../../core/formatting/hundredths';
import type { BrandCard } from '../../brand-card';
import { figure, level, name } from '../../card-fields';
import styles from './dostrelov.css' with { loader: 'text' };

const shape = { size: [1146, 480], isWhole: true } as const;

/**
 * The name set here replaces the brand's key when `BrandCards` loads the card, so it is known as
 * 'dostrel', the prefix that several class names below have too. The folder is spelled differently
 * again, so none of the three can be derived from another.
 */
export default {
  name: 'dostrel',
  folder: 'tmq-upload/brands/dostrelino/img/',
  className: 'balance-block',
  forGuests: [
    {
      className: 'balance__content balance__content-auth',
      artwork: { ...shape, path: 'new-header-auth.png' },
      tap: 'login',
      parts: [{ className: 'dostrel-login card-button', text: 'Войти' }],
    },
  ],
  forBuyers: [
    {
      className: 'balance__content',
      artwork: { ...shape, path: 'new-header-login.png' },
      tap: 'code',
      parts: [
        {
          className: 'dostrel-account card-cover',
          parts: [
            { className: 'card-caption card-end', text: 'Статус:' },
            {
              className: 'dostrel-buyer card-line',
              parts: [
                { className: 'dostrel-name card-words', text: name },
                { className: 'card-words card-end', text: level },
              ],
            },
            {
              className: 'dostrel-expiry',
              // Without a next expiry the optional chain passes undefined on, and an amount of
              // zero hides the notice as well.
              shownIf: ({ card }) => !!amountOf(card.next_expire?.balance),
              // The guard is needed because `next_expire` may be missing. `Number` drops idle
              // decimals, so '120.00' reads as 120.
              text: ({ card: { next_expire: next } }) =>
                next && `${Number(next.balance)} бонусов сгорит ${showDate(next.expire_at, 'dd.MM.yyyy')}`,
            },
            {
              className: 'dostrel-values card-row card-center',
              parts: [
                figure('бонусы', ({ ownBonuses }) => ownBonuses),
                figure('фишки', ({ card }) => card.balance_action),
              ],
            },
          ],
        },
      ],
    },
  ],
  styles,
} satisfies BrandCard;
