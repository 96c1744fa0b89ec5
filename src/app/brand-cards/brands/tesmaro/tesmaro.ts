/*
 * Describes a balance card as data, with a login panel for guests and, for buyers, a title above
 * an account panel. The buyer's tap to the profile sits on the outer block, not on the title or
 * the panel. Phone and balance are read from the card content by functions of card-fields, while
 * the level comes as a ready part, levelLine, shared through level-lines.
 */
import type { BrandCard, CardPart } from '../../brand-card';
import { levelLine } from '../level-lines';
import { balance, phone } from '../../card-fields';
import styles from './tesmaro.css' with { loader: 'text' };

/**
 * One object stands in both the guest and the buyer panel, so a change here shows in both. The
 * CardPart type checks it at this place and not first where it is used.
 */
const logo: CardPart = { className: 'tesmaro-logo card-picture', picture: 'logo-tesmaro.png' };

export default {
  folder: 'tmq-upload/brands/tesmaro/',
  className: 'tesmaro-profile-card',
  forGuests: [
    {
      className: 'tesmaro-panel tesmaro-guest app-surface',
      tap: 'login',
      parts: [
        logo,
        {
          className: 'tesmaro-login card-capitals card-end',
          parts: [{ text: 'вход/' }, { text: 'регистрация' }],
        },
      ],
    },
  ],
  forBuyers: [
    {
      className: 'tesmaro-buyer',
      tap: 'profile',
      parts: [
        {
          className: 'tesmaro-title',
          parts: [
            { text: 'Карта бонусов' },
            {
              className: 'tesmaro-more card-line card-icon',
              parts: [{ text: 'См.примеры' }, { className: 'tesmaro-arrow', picture: 'arrow-right.svg' }],
            },
          ],
        },
        {
          className: 'tesmaro-panel tesmaro-account app-surface',
          parts: [
            logo,
            {
              className: 'card-end',
              parts: [{ className: 'card-caption card-capitals', text: 'Профиль:' }, { text: phone }],
            },
            {
              className: 'card-field',
              parts: [
                { className: 'card-caption card-capitals', text: 'Баланс:' },
                { className: 'tesmaro-balance card-value', text: balance },
              ],
            },
            { className: 'card-end', parts: [levelLine] },
          ],
        },
      ],
    },
  ],
  styles,
} satisfies BrandCard;
