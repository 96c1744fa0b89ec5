/*
 * Describes a card that greets the buyer and shows balance, status and code as three tiles. Only
 * the code tile has a tap; the greeting and the other two just inform. Guests get a single
 * registration picture that leads to login. The two tiles with a value come from one helper, so
 * they share their structure.
 */
import type { BrandCard, CardPart } from '../../brand-card';
import { level } from '../../card-fields';
import styles from './selmarin.css' with { loader: 'text' };

/**
 * The value has the type of a part's own text, so it may be whatever a part accepts there: the
 * balance passes a function written on the spot, the status the shared level.
 */
const tile = (title: string, value: CardPart['text']): CardPart => ({
  className: 'card-tile card-field',
  parts: [
    { className: 'card-caption', text: title },
    {
      className: 'selmarin-value card-icon',
      parts: [{ picture: 'mini-logo.svg' }, { className: 'card-words', text: value }],
    },
  ],
});

/**
 * The greeting is two lines that test the name in the same way and must stay in step. "Анна" gives
 * "Привет," and "Анна!", an empty name "Заполни" and "профиль". The balance tile has a fixed word
 * after the number, so 1 reads "1 баллов", and a missing balance leaves the word alone.
 */
export default {
  folder: 'tmq-upload/brands/selmarin/',
  className: 'balance-block',
  forGuests: [{ className: 'selmarin-registration card-picture', picture: 'registration.svg', tap: 'login' }],
  forBuyers: [
    {
      className: 'selmarin-buyer app-surface',
      parts: [
        {
          className: 'selmarin-top',
          parts: [
            {
              className: 'selmarin-logo',
              parts: [
                { className: 'selmarin-logo-picture card-picture', picture: 'header-logo.png' },
                { className: 'card-caption', text: 'место, куда хочется возвращаться' },
              ],
            },
            {
              className: 'selmarin-greeting card-field card-end',
              parts: [
                { className: 'card-text', text: ({ name }) => (name ? 'Привет,' : 'Заполни') },
                { className: 'card-text', text: ({ name }) => (name ? `${name}!` : 'профиль') },
              ],
            },
          ],
        },
        {
          className: 'selmarin-tiles card-row',
          parts: [
            tile('Баланс баллов', ({ card }) => `${card.balance_total ?? ''} баллов`),
            tile('Мой статус', level),
            {
              className: 'selmarin-code card-tile card-picture',
              picture: 'QR_2.png',
              icon: 'app-icon-qr',
              tap: 'code',
            },
          ],
        },
      ],
    },
  ],
  styles,
} satisfies BrandCard;
