/*
 * Describes a panel without an artwork, tapped as a whole: guests go to login, buyers to the code.
 * Buyers see logo, name and phone on one side and the balance on the other, under a heading that
 * depends on their group.
 */
import type { BrandCard } from '../../brand-card';
import { balance, phone, name } from '../../card-fields';
import styles from './neltavi.css' with { loader: 'text' };

const logo = { className: 'neltavi-logo card-picture', picture: 'new-logo.png' };
/**
 * Compares the whole name, so "Стандартная группа 10%" is not standard. The two headings test it
 * in opposite ways, so exactly one holds: "Карта 5%" for the standard group, "Бонусы" for another.
 */
const isStandard = (group: string) => group === 'Стандартная группа';

export default {
  folder: 'tmq-upload/brands/neltavi/img/',
  className: 'balance-block',
  forGuests: [
    {
      className: 'neltavi-panel app-surface',
      tap: 'login',
      parts: [logo, { className: 'card-button', text: 'Войти' }],
    },
  ],
  forBuyers: [
    {
      className: 'neltavi-panel card-row app-surface',
      tap: 'code',
      parts: [
        {
          parts: [
            logo,
            { className: 'neltavi-name card-caption card-text', text: name },
            { className: 'card-text', text: phone },
          ],
        },
        {
          className: 'card-field card-end',
          parts: [
            { shownIf: ({ group }) => isStandard(group), text: 'Карта 5%' },
            { className: 'card-caption', shownIf: ({ group }) => !isStandard(group), text: 'Бонусы' },
            { className: 'neltavi-balance card-value', text: balance },
          ],
        },
      ],
    },
  ],
  styles,
} satisfies BrandCard;
