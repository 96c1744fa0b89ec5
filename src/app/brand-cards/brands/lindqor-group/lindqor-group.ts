/*
 * Describes a header that is tapped as a whole: the tap sits on the outer block, leading guests to
 * login and buyers to the code. Buyers see their level, the logo and the balance, in that order.
 * Their block also has a spoken text, put together from the action, the level and the balance.
 */
import type { BrandCard } from '../../brand-card';
import { balance, level, speaking, spokenBalance } from '../../card-fields';
import styles from './lindqor-group.css' with { loader: 'text' };

/**
 * The name is already URL-encoded: %40 stands for "@". Encoding it again would turn "%" into "%25"
 * and ask for another file. Both states use this picture, at 98 by 38 and at 74 by 28.
 */
const logo = 'logo%403x.png';

export default {
  folder: 'tmq-upload/brands/Lindqor/',
  className: 'lindqorgroup-header',
  forGuests: [
    {
      className: 'lindqorgroup-header__content',
      tap: 'login',
      parts: [
        { className: 'logo logo_out', artwork: { path: logo, size: [98, 38], isFixed: true, isWhole: true } },
        { className: 'login-button card-button', text: 'Войти в приложение' },
      ],
    },
  ],
  forBuyers: [
    {
      className: 'lindqorgroup-header__content_log-in',
      tap: 'code',
      spoken: speaking('Показать код', level, spokenBalance),
      parts: [
        {
          className: 'status-section card-line',
          parts: [
            { icon: 'app-icon app-icon-raiting' },
            { className: 'status-section__value card-words', text: ({ group }) => group.toLowerCase() },
          ],
        },
        { className: 'logo', artwork: { path: logo, size: [74, 28], isFixed: true, isWhole: true } },
        {
          className: 'balance-section card-line',
          parts: [
            { icon: 'app-icon app-icon-coins' },
            { className: 'balance-section__value', text: balance },
          ],
        },
      ],
    },
  ],
  styles,
} satisfies BrandCard;
