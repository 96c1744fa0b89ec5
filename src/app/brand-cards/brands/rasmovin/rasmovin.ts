/*
 * Describes a card with one login picture for guests and two rows for buyers. In the first row
 * balance and status lead to the profile and the third tile opens the code; the second row shows
 * the stars and has no tap. The balance comes from the shared field, the stars straight from
 * balance_present, so the two numbers are independent. The status is cut out of the group's name
 * by a function of its own.
 */
import type { BrandCard } from '../../brand-card';
import { balance } from '../../card-fields';
import styles from './rasmovin.css' with { loader: 'text' };

/** The first two words of the level's name, the first one as a name is written. */
function status(group: string): string {
  // An empty or missing group becomes an empty string, whose split gives one empty word and no
  // second. Words after the second are dropped.
  const [first = '', second] = (group || '').split(/\s+/);
  // A name of one word gives an empty status, not that word. With two or more, only the first
  // changes its case: "ЗОЛОТАЯ Карта 10%" becomes "Золотая Карта". The test is for undefined, so
  // the second word is kept as it comes.
  return second === undefined
    ? ''
    : `${first.charAt(0).toUpperCase()}${first.slice(1).toLowerCase()} ${second}`;
}

/**
 * The parts with just the class card-arrow carry no text or picture, so their look rests on the
 * styles alone. The number of stars is passed on without a fallback or any formatting.
 */
export default {
  folder: 'tmq-upload/brands/rasmovin/',
  forGuests: [
    {
      className: 'rasmovin-profile-card-content',
      artwork: { path: 'header-logo-out.svg', size: [1146, 600], margins: 2, defaultMargin: 10 },
      tap: 'login',
    },
  ],
  forBuyers: [
    {
      className: 'rasmovin-profile-card-content log-in',
      parts: [
        {
          className: 'rasmovin-profile-card__row card-row',
          parts: [
            {
              className: 'rasmovin-profile-card__section card-field app-surface',
              tap: 'profile',
              parts: [
                { className: 'section-title card-caption', text: 'Баланс бонусов' },
                {
                  className: 'rasmovin-balance-value card-line',
                  parts: [{ className: 'card-arrow' }, { className: 'card-value', text: balance }],
                },
              ],
            },
            {
              className: 'rasmovin-profile-card__section card-field app-surface',
              tap: 'profile',
              parts: [
                { className: 'section-title card-caption', text: 'Статус карты' },
                {
                  className: 'rasmovin-status-value card-line',
                  parts: [
                    { className: 'card-arrow' },
                    { className: 'card-value', text: ({ group }) => status(group) },
                  ],
                },
              ],
            },
            {
              className:
                'rasmovin-qr rasmovin-profile-card__section rasmovin-profile-card__section_small app-surface',
              icon: 'app-icon-qr',
              tap: 'code',
            },
          ],
        },
        {
          className: 'rasmovin-stars-value rasmovin-profile-card__section star-section app-surface',
          parts: [
            {
              className: 'left-side card-line',
              parts: [{ className: 'star', picture: 'icons/header-star.svg' }, { text: 'Ваши звезды' }],
            },
            {
              className: 'right-side card-line',
              parts: [
                { className: 'more-info card-caption', text: 'Подробнее' },
                { className: 'card-arrow' },
                { className: 'star-number', text: ({ card }) => card.balance_present },
              ],
            },
          ],
        },
      ],
    },
  ],
  styles,
} satisfies BrandCard;
