/*
 * Describes a balance card as data, with one picture shared by guests and buyers. Guests see a
 * login text on it, and buyers their phone and balance side by side, each under its caption; their
 * tap leads to the profile, not to the code.
 */
import type { BrandCard } from '../../brand-card';
import { balance, field, phone } from '../../card-fields';
import styles from './varnel.css' with { loader: 'text' };

const artwork = {
  path: 'logo-header.svg',
  size: [1242, 760],
  margins: 2,
  defaultMargin: 10,
  isWhole: true,
} as const;

export default {
  folder: 'tmq-upload/brands/varnel/',
  className: 'balance-block',
  forGuests: [
    {
      className: 'varnel-balance-block-content',
      artwork,
      tap: 'login',
      parts: [{ className: 'varnel-login card-center', text: 'ВОЙТИ/ЗАРЕГИСТРИРОВАТЬСЯ' }],
    },
  ],
  forBuyers: [
    {
      className: 'varnel-balance-block-content',
      artwork,
      tap: 'profile',
      parts: [
        {
          className: 'varnel-account card-row',
          parts: [field('ПРОФИЛЬ:', phone), field('БАЛАНС:', balance, 'varnel-balance card-end')],
        },
      ],
    },
  ],
  styles,
} satisfies BrandCard;
