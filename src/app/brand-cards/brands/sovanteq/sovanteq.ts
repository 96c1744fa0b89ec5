/*
 * Describes a card in two blocks: a main one that depends on the state, and a row of tiles for
 * purchases and the code that is the same for guests and buyers. For guests the whole main block
 * leads to login. For buyers it shows logo, phone and two balances, and only the panel with the
 * balances takes a tap, which opens the code.
 */
import type { BrandCard, CardPart } from '../../brand-card';
import { balance, field, phone } from '../../card-fields';
import styles from './sovanteq.css' with { loader: 'text' };

/**
 * Both states lay their parts over this same picture, so it is used as it is, not spread and
 * completed as a shape would be. A change of path or size reaches both.
 */
const artwork = { path: 'new-header-bg.png', size: [1242, 978], isWhole: true } as const;

/** Guests have them, too: they lead to the login then. */
const tiles: CardPart = {
  className: 'sovanteq-tiles card-row',
  parts: [
    {
      className: 'sovanteq-purchases app-surface card-line',
      tap: 'purchases',
      parts: [{ icon: 'app-icon-bag' }, { text: 'Мои заказы' }, { className: 'card-arrow' }],
    },
    {
      className: 'sovanteq-code card-line',
      tap: 'code',
      parts: [
        { className: 'card-icon', picture: 'QR_4.svg', icon: 'app-icon-qr' },
        { parts: [{ text: 'QR-код' }, { className: 'card-caption', text: 'Покажите код на кассе' }] },
      ],
    },
  ],
};

/**
 * The tiles object stands last in both lists, so an edit to it changes what guests and buyers see
 * alike. In the guest block the tap sits on the outside, so the pill that reads "Войти в
 * приложение" needs none of its own. The second balance reads balance_action directly and passes a
 * missing value on as it is.
 */
export default {
  folder: 'tmq-upload/brands/sovanteq/',
  className: 'balance-block',
  forGuests: [
    {
      className: 'balance__content balance__content-auth',
      artwork,
      tap: 'login',
      parts: [
        {
          className: 'sovanteq-invitation card-cover',
          parts: [
            { className: 'sovanteq-pill card-tile card-icon', text: 'Привет!', picture: 'hand-icon.svg' },
            {
              className: 'sovanteq-pill card-tile card-icon',
              text: 'У нас есть крутая программа лояльности! Войди в приложение, чтобы получать кешбэк и другие бонусы',
              picture: 'look-icon.svg',
            },
            { className: 'sovanteq-login card-tile card-capitals', text: 'Войти в приложение' },
          ],
        },
      ],
    },
    tiles,
  ],
  forBuyers: [
    {
      className: 'balance__content',
      artwork,
      parts: [
        {
          className: 'sovanteq-account card-cover',
          parts: [
            { className: 'sovanteq-logo card-picture', picture: 'header-logo.png' },
            {
              className: 'sovanteq-phone card-tile card-center',
              text: phone,
            },
            {
              className: 'sovanteq-balances card-tile card-row',
              tap: 'code',
              parts: [
                field('Бонусный баланс', balance),
                field('Акционный баланс', ({ card }) => card.balance_action),
              ],
            },
          ],
        },
      ],
    },
    tiles,
  ],
  styles,
} satisfies BrandCard;
