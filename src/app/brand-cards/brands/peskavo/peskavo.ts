/*
 * Describes a card with a login picture for guests and two blocks for buyers. The first shows
 * balance, name and phone over an artwork and has no tap; the second holds two picture buttons,
 * for the profile and for the code.
 */
import type { BrandCard } from '../../brand-card';
import { balance, phone } from '../../card-fields';
import styles from './peskavo.css' with { loader: 'text' };

const shape = { size: [1125, 573], defaultMargin: 2 } as const;
/**
 * Two of these side by side make 1122, three less than the width of the card above them.
 */
const button = { size: [561, 219], defaultMargin: 2, isWhole: true } as const;

/**
 * The name falls back with "||" rather than "??", so an empty string gives "не указано" too, not
 * just a missing name.
 */
export default {
  folder: 'tmq-upload/images/',
  className: 'peskavo-profile-card',
  forGuests: [
    {
      className: 'peskavo-profile-card-content',
      artwork: { ...shape, path: 'peskavo_auth.png' },
      tap: 'login',
    },
  ],
  forBuyers: [
    {
      className: 'peskavo-profile-card-content',
      artwork: { ...shape, path: 'peskavo_card.png' },
      parts: [
        { className: 'peskavo-account-balance-value', text: balance },
        { className: 'peskavo-account-balance-label', text: 'БОНУСОВ' },
        { className: 'peskavo-account-name-value card-text', text: ({ name }) => name || 'не указано' },
        { className: 'peskavo-account-phone-value', text: phone },
      ],
    },
    {
      className: 'peskavo-button-block card-row',
      parts: [
        {
          className: 'peskavo-button-profile',
          artwork: { ...button, path: 'peskavo_button_1.png' },
          tap: 'profile',
        },
        {
          className: 'peskavo-button-code',
          artwork: { ...button, path: 'peskavo_button_2.png' },
          tap: 'code',
        },
      ],
    },
  ],
  styles,
} satisfies BrandCard;
