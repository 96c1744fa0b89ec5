/*
 * Describes a card whose buyer side has two blocks: an artwork with status, cashback and bonuses,
 * which leads to the profile, and below it a picture that opens the code. Guests get one artwork
 * that leads to login. Status and cashback both come from the group's name through the table of
 * levels.
 */
import type { BrandCard } from '../../brand-card';
import { balance, field } from '../../card-fields';
import styles from './pelta.css' with { loader: 'text' };

/** The levels begin with a blank on the platform. */
const levels: Record<string, [name: string, cashback: string]> = {
  ' Знакомый 5%': ['Знакомый', '5%'],
  ' Друг 7%': ['Друг', '7%'],
  ' Лучший друг 10%': ['Лучший друг', '10%'],
  ' Часть семьи 15%': ['Часть семьи', '15%'],
};

/**
 * The lookup is exact: " Друг 7%" gives "Друг" and "7%", but without the leading blank it would
 * find nothing. A group outside the table is shown under its own name, and its cashback is
 * undefined.
 */
export default {
  folder: 'tmq-upload/brands/pelta/img/',
  className: 'pelta-info-block',
  forGuests: [
    {
      className: 'pelta-balance-block login',
      artwork: { path: 'auth3.png', size: [1146, 510], fetchedAs: [1242, 510], isWhole: true },
      tap: 'login',
    },
  ],
  forBuyers: [
    {
      className: 'pelta-balance-block',
      artwork: { path: 'main-card-redesign.png', size: [1242, 562], isWhole: true },
      tap: 'profile',
      parts: [
        {
          className: 'pelta-balance-block-content',
          parts: [
            field('статус', ({ group }) => levels[group]?.[0] ?? group),
            field('кэшбэк', ({ group }) => levels[group]?.[1]),
            field('бонусы', balance),
          ],
        },
      ],
    },
    { className: 'pelta-show-code card-picture', picture: 'get-code.png', tap: 'code' },
  ],
  styles,
} satisfies BrandCard;
