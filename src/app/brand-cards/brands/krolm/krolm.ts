/*
 * Describes a card of tappable tiles laid over an artwork. A guest gets a single artwork that
 * leads to login, with a stain picture beside it. A buyer gets phone, bonus balance, status and
 * code, and each of these four carries its own tap: the first three go to the profile, the last
 * opens the code. The artwork under them has no tap of its own. The shared tile styles are joined
 * before the brand's, so at equal specificity the brand's rules win.
 */
import type { BrandCard } from '../../brand-card';
import { balance, phone } from '../../card-fields';
import tilesWithCode from '../tiles-with-code.css' with { loader: 'text' };
import styles from './krolm.css' with { loader: 'text' };

/**
 * Spread into both artworks, so a new size here changes the guest and the buyer card together. The
 * guest artwork adds fetchedAs and density of its own, and its size stays 1146 by 354 although it
 * is fetched as 1242 by 288. With "as const" the size keeps its type as a pair of numbers; a plain
 * array literal would widen to number[].
 */
const shape = { size: [1146, 354], margins: 2, isWhole: true } as const;

/** The brand has an organisation in each of three countries, and one card. */
export default {
  folder: 'tmq-upload/brands/krolm/',
  reachesEdges: true,
  className: 'krolm-profile-card',
  forGuests: [
    {
      className: 'krolm-stained',
      parts: [
        { className: 'krolm-stain card-cover card-picture', picture: 'images/stain.png' },
        {
          className: 'krolm-content auth',
          artwork: { ...shape, path: 'images/auth-krolm2.png', fetchedAs: [1242, 288], density: 1 },
          tap: 'login',
        },
      ],
    },
  ],
  forBuyers: [
    {
      className: 'krolm-content',
      artwork: { ...shape, path: 'images/main-krolm.png' },
      parts: [
        {
          className: 'krolm-content-block tiles-with-code card-cover',
          parts: [
            {
              className: 'krolm-phone-container card-end',
              tap: 'profile',
              parts: [{ className: 'krolm-phone-value', text: phone }],
            },
            {
              className: 'krolm-bonus-container card-field card-tile',
              tap: 'profile',
              parts: [
                { className: 'krolm-bonus-title card-caption card-text', text: 'Баланс бонусов' },
                {
                  className: 'krolm-bonus-item card-line',
                  parts: [
                    { className: 'krolm-bonus-img card-icon', picture: 'icons/arrow-in-card.svg' },
                    { className: 'krolm-bonus-value card-value', text: balance },
                  ],
                },
              ],
            },
            {
              className: 'krolm-status-container card-field card-tile',
              tap: 'profile',
              parts: [
                { className: 'krolm-status-title card-caption card-text', text: 'Статус карты' },
                {
                  className: 'krolm-status-item card-line',
                  parts: [
                    { className: 'krolm-status-img card-icon', picture: 'icons/arrow-in-card.svg' },
                    {
                      className: 'krolm-status-value card-value',
                      // Shows the group's name in lower case, so "Gold" reads "gold". The method
                      // call needs a string, not null or undefined.
                      text: ({ group }) => group.toLowerCase(),
                    },
                  ],
                },
              ],
            },
            {
              className: 'krolm-code-container card-picture',
              picture: 'icons/qr-in-card.svg',
              icon: 'app-icon-qr',
              tap: 'code',
            },
          ],
        },
      ],
    },
  ],
  styles: tilesWithCode + styles,
} satisfies BrandCard;
