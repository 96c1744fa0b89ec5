/*
 * Describes a balance card as data, with a login picture for guests and, for buyers, an account
 * picture followed by two buttons. The picture itself has no tap here; the buttons carry those for
 * the code and the profile. Up to two of three level lines are shown, chosen by words found in the
 * name of the group.
 */
import type { BrandCard, CardContent, CardPart } from '../../brand-card';
import { balance, level, name, percentageOf, phone } from '../../card-fields';
import styles from './tobrazel.css' with { loader: 'text' };

/**
 * Shared by the guest and buyer pictures, which differ in path alone.
 */
const shape = { size: [1242, 600], defaultMargin: 2 } as const;

/**
 * Both shown as a value and compared as text with percentageOf, so it must keep that form: digits
 * and the sign with no space between.
 */
const staffDiscount = '25%';

/**
 * The search minds upper and lower case. It decides between the first two level lines, and
 * hasStaffDiscount relies on it too.
 */
const isDiscount = ({ group }: CardContent) => group.includes('Дисконт');

/** Not told a second time: there is a level called "Дисконт 25%(Персонал)". */
const hasStaffDiscount = (content: CardContent) =>
  content.group.includes('Персонал') && !(isDiscount(content) && percentageOf(content) === staffDiscount);

/**
 * Builds a label with its value nested inside. The parameter called name hides the imported field
 * of that name within this function; the account below still uses the import.
 */
const levelLine = (shownIf: CardPart['shownIf'], name: string, value: CardPart['text']): CardPart => ({
  className: 'tobrazel-group-value',
  shownIf,
  text: name,
  parts: [{ className: 'tobrazel-value card-words', text: value }],
});

/**
 * "Золото 10%" shows the first level line, and "Дисконт 10%" the second. "Дисконт 10%(Персонал)"
 * shows the second and third, with 10% and 25%. An empty group shows none.
 */
export default {
  folder: 'tmq-upload/brands/tobrazel/',
  className: 'tobrazel-profile-card',
  forGuests: [
    {
      className: 'tobrazel-profile-card-content tobrazel-profile-card-content-loggedOut',
      artwork: { ...shape, path: 'auth.png' },
      tap: 'login',
    },
  ],
  forBuyers: [
    {
      className: 'tobrazel-profile-card-content',
      artwork: { ...shape, path: 'card3.png' },
      parts: [
        {
          className: 'tobrazel-account',
          parts: [
            {
              className: 'tobrazel-balance-value',
              text: 'Баланс:',
              parts: [{ className: 'tobrazel-value', text: balance }],
            },
            {
              className: 'card-end',
              parts: [
                levelLine((content) => !!content.group && !isDiscount(content), 'Карта', level),
                levelLine(isDiscount, 'Скидка', percentageOf),
                levelLine(hasStaffDiscount, 'Скидка', staffDiscount),
              ],
            },
            { className: 'tobrazel-phone-text card-text', text: phone },
            { className: 'tobrazel-name card-text card-end', text: name },
          ],
        },
      ],
    },
    {
      className: 'tobrazel-button-block',
      parts: [
        {
          className: 'tobrazel-button-common tobrazel-button-code tobrazel-button-code-click',
          text: 'Показать код',
          tap: 'code',
        },
        {
          className: 'tobrazel-button-common tobrazel-button-profile tobrazel-button-profile-click',
          text: 'Профиль',
          tap: 'profile',
        },
      ],
    },
  ],
  styles,
} satisfies BrandCard;
