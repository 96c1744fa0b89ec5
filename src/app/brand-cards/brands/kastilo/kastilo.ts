/*
 * Describes the card of kastilo: guests are invited to join the loyalty programme, buyers are
 * greeted by name and see their balance, level and a QR picture. Each face is one block with a
 * single tap, to the login or to the code.
 */
import type { BrandCard } from '../../brand-card';
import { level } from '../../card-fields';
import styles from './kastilo.css' with { loader: 'text' };

/**
 * Guests and buyers share the whole artwork, path included, so a new picture has to suit both
 * texts.
 */
const artwork = { path: 'header-bg.png', size: [1242, 1632], isWhole: true } as const;

export default {
  folder: 'tmq-upload/brands/kastilo/',
  forGuests: [
    {
      artwork,
      tap: 'login',
      parts: [
        {
          className: 'kastilo-guest card-cover card-center',
          parts: [
            {
              className: 'card-capitals',
              text: 'Для пользования программой лояльности нужно войти или зарегистрироваться',
            },
            { className: 'kastilo-login', text: 'Войти в программу' },
          ],
        },
      ],
    },
  ],
  forBuyers: [
    {
      artwork,
      tap: 'code',
      parts: [
        {
          className: 'kastilo-buyer card-cover',
          parts: [
            {
              className: 'card-row',
              parts: [
                {
                  className: 'kastilo-greeting card-field card-capitals',
                  parts: [
                    { className: 'card-words', text: ({ name }) => `${name},` },
                    { text: 'Может кофе?' },
                  ],
                },
                {
                  className: 'card-field card-end',
                  parts: [
                    {
                      className: 'kastilo-balance card-value',
                      // Without a balance just the letter is left, not 'null Б'. The fallback
                      // applies to missing values alone: 0 still gives '0 Б', and 250 gives '250
                      // Б'.
                      text: ({ card }) => `${card.balance_total ?? ''} Б`,
                    },
                  ],
                },
              ],
            },
            {
              className: 'kastilo-code card-line',
              parts: [
                { text: level },
                { className: 'kastilo-qr card-picture', picture: 'Qr-header.png', icon: 'app-icon-qr' },
              ],
            },
          ],
        },
      ],
    },
  ],
  styles,
} satisfies BrandCard;
