/*
 * Describes the card of felvaro, which sets the same decorated sky before the profile block on
 * both faces. The sky has no tap; the block after it leads guests to the login and buyers to their
 * profile. The buyer's block joins a shared level line, a fixed status text, the balance and the
 * phone.
 */
import type { BrandCard, CardPart } from '../../brand-card';
import { levelLine } from '../level-lines';
import { balance, phone } from '../../card-fields';
import styles from './felvaro.css' with { loader: 'text' };

/** A pizza under a starry sky. Three wisps of steam rise from it. */
const sky: CardPart = {
  className: 'felvaro-sky',
  parts: [
    { className: 'card-cover card-picture', picture: '/tmq-upload/brands/tesmaro/Red.png' },
    { className: 'felvaro-stars card-picture', picture: '/tmq-upload/brands/tesmaro/twinkling_custom2.png' },
    {
      className: 'felvaro-pizza card-picture',
      picture: '/tmq-upload/brands/ambrelo/img/pizza_with_line.png',
    },
    { className: 'felvaro-steam' },
    { className: 'felvaro-steam' },
    { className: 'felvaro-steam' },
    { className: 'felvaro-dusk card-cover' },
  ],
};

/**
 * The folder is the parent of the brands' folders because the logos come from two of them, tesmaro
 * for guests and ambrelo for buyers. Narrowing it to one brand would break these paths. The
 * pictures of the sky begin with a slash and carry their full path instead, so they have to be
 * changed separately.
 */
export default {
  folder: 'tmq-upload/brands/',
  forGuests: [
    sky,
    {
      className: 'felvaro-profile-card',
      tap: 'login',
      parts: [
        { className: 'felvaro-logo card-picture', picture: 'tesmaro/logo-tesmaro.png' },
        { className: 'felvaro-login card-capitals card-end', text: 'вход/регистрация' },
      ],
    },
  ],
  forBuyers: [
    sky,
    {
      className: 'felvaro-profile-card',
      tap: 'profile',
      parts: [
        { className: 'felvaro-logo card-picture', picture: 'ambrelo/img/logo.png' },
        {
          className: 'felvaro-status card-end',
          parts: [
            levelLine,
            {
              parts: [
                { className: 'level-label', text: 'Статус:' },
                { className: 'level-value', text: 'Карта 3%' },
              ],
            },
            {
              parts: [
                { className: 'level-label', text: 'Бонусы:' },
                { className: 'level-value', text: balance },
              ],
            },
          ],
        },
        {
          className: 'felvaro-profile',
          parts: [{ text: 'Профиль:' }, { text: phone }],
        },
      ],
    },
  ],
  styles,
} satisfies BrandCard;
