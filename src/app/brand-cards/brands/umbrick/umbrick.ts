/*
 * Describes a balance card as data, with the same picture and logo for guests and buyers. Guests
 * get a registration button and the login tap, buyers three bars and the code tap. The bars hold
 * the balance, the percentage looked up from the name of the level, and the phone.
 */
import type { BrandCard } from '../../brand-card';
import { balance, phone } from '../../card-fields';
import styles from './umbrick.css' with { loader: 'text' };

/**
 * The same object serves both blocks, so a new picture or size changes them together.
 */
const artwork = { path: 'header-bg-new.png', size: [1242, 1050], isWhole: true } as const;
const logo = { className: 'umbrick-logo card-picture', picture: 'logo-left-menu-blue.png' };

/**
 * The keys are whole level names and must match the group letter for letter. A level that is not
 * listed gets no percentage, so a new one needs its row here. The values leave out the sign, which
 * a nested part adds.
 */
const percents: Record<string, string> = {
  'Карта 7%': '7',
  'Карта 10%': '10',
  'Карта 15%': '15',
  'Скидка 10%': '10',
  'Скидка 15%': '15',
};

export default {
  folder: 'tmq-upload/brands/ruduvadedire/img/',
  className: 'balance-block',
  forGuests: [
    {
      className: 'umbrick-card',
      artwork,
      tap: 'login',
      parts: [
        {
          className: 'umbrick-guest',
          parts: [logo, { className: 'card-button', text: 'Регистрация' }],
        },
      ],
    },
  ],
  forBuyers: [
    {
      className: 'umbrick-card',
      artwork,
      tap: 'code',
      parts: [
        {
          className: 'umbrick-buyer',
          parts: [
            logo,
            {
              className: 'umbrick-bars',
              parts: [
                {
                  parts: [
                    { className: 'card-caption', text: 'Баланс' },
                    {
                      className: 'umbrick-bar card-tile card-line',
                      parts: [{ icon: 'app-icon-coins' }, { className: 'card-text', text: balance }],
                    },
                  ],
                },
                {
                  className: 'umbrick-status',
                  parts: [
                    { className: 'card-caption', text: 'Карта' },
                    {
                      className: 'umbrick-bar card-tile card-line',
                      parts: [
                        { icon: 'app-icon-raiting' },
                        {
                          className: 'umbrick-percent',
                          // Tests for the key before the lookup below. The condition covers the
                          // number and its sign together, so a group outside the table leaves no
                          // lone "%", while the caption and the icon stay.
                          shownIf: ({ group }) => group in percents,
                          // "Скидка 15%" gives "15", and the nested part adds "%".
                          text: ({ group }) => percents[group],
                          parts: [{ text: '%' }],
                        },
                      ],
                    },
                  ],
                },
                {
                  className: 'umbrick-bar umbrick-phone card-tile card-line',
                  parts: [{ icon: 'app-icon-user' }, { className: 'card-text', text: phone }],
                },
              ],
            },
          ],
        },
      ],
    },
  ],
  styles,
} satisfies BrandCard;
