/*
 * Describes the card of hazmira: guests get the logo and a login button, buyers their name and
 * phone, the logo, and their balance over the level. The buyer's face leads to the profile and has
 * a spoken text with name, level and balance; the phone is left out of it.
 */
import type { BrandCard } from '../../brand-card';
import { balance, level, name, speaking, spokenBalance } from '../../card-fields';
import styles from './hazmira.css' with { loader: 'text' };

const logo = { className: 'hazmira-logo card-picture', picture: 'header-logo.png' };

/**
 * The phone shown is the raw one with a plus put in front, not the formatted one.
 */
export default {
  folder: 'tmq-upload/brands/hazmira/',
  forGuests: [
    {
      className: 'hazmira-guest',
      tap: 'login',
      parts: [logo, { className: 'card-button card-icon', text: 'Вход', picture: 'arrow-in-circle.png' }],
    },
  ],
  forBuyers: [
    {
      className: 'hazmira-buyer',
      tap: 'profile',
      spoken: speaking('Профиль', name, level, spokenBalance),
      parts: [
        {
          className: 'card-field',
          parts: [
            { className: 'hazmira-name card-words', text: name },
            { className: 'card-text', text: ({ phone }) => `+${phone}` },
          ],
        },
        logo,
        {
          className: 'card-field card-end',
          parts: [
            { className: 'card-value', text: balance },
            { className: 'card-words', text: level },
          ],
        },
      ],
    },
  ],
  styles,
} satisfies BrandCard;
