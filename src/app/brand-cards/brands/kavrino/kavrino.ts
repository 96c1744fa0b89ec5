/*
 * Describes the brand's balance card as plain data. Guests see an invitation and a button that
 * leads to login; buyers see phone, name, balance and a button that opens the code. Texts that
 * depend on the buyer are functions of the data handed to them, the others fixed strings.
 */
import type { BrandCard } from '../../brand-card';
import styles from './kavrino.css' with { loader: 'text' };

const shape = { size: [400, 240], margins: 2, defaultMargin: 10 } as const;

/**
 * Cuts at each run of white space. "Анна Мария Петрова" gives three parts, of which the card shows
 * the first two; a single word leaves the second undefined.
 */
const nameParts = (name: string) => name.split(/\s+/);

export default {
  folder: '',
  className: 'balance-block',
  forGuests: [
    {
      className: 'kavrino-balance-block-content',
      artwork: { ...shape, path: 'kavrino_auth.png' },
      parts: [
        {
          className: 'kavrino-invitation card-center',
          text: 'Для использования всех возможностей приложения Вам необходимо войти',
        },
        { className: 'kavrino-login kavrino-button', text: 'Войти', tap: 'login' },
      ],
    },
  ],
  forBuyers: [
    {
      className: 'kavrino-balance-block-content',
      artwork: { ...shape, path: 'kavrino_main.png' },
      parts: [
        {
          className: 'kavrino-buyer card-center',
          parts: [
            { text: ({ spacedPhone }) => spacedPhone },
            {
              className: 'kavrino-name card-line',
              // Leaves the whole line out for an empty name, so neither word is shown.
              shownIf: ({ name }) => !!name,
              parts: [
                { className: 'kavrino-name-first-word', text: ({ name }) => nameParts(name)[0] },
                { text: ({ name }) => nameParts(name)[1] },
              ],
            },
          ],
        },
        {
          className: 'kavrino-balance card-center',
          // Only null and undefined become an empty string, so a balance of 0 still reads "Баланс:
          // 0".
          text: ({ card }) => `Баланс: ${card.balance_total ?? ''}`,
        },
        { className: 'kavrino-code kavrino-button', text: 'Показать код', tap: 'code' },
      ],
    },
  ],
  styles,
} satisfies BrandCard;
