/*
 * Describes the card of hortella: both faces lie on pictures of the same shape, guests with
 * nothing but the picture, buyers with phone, bonuses and status over it. The whole face is one
 * tap, to the login or to the profile.
 */
import type { BrandCard } from '../../brand-card';
import { balance, level } from '../../card-fields';
import styles from './hortella.css' with { loader: 'text' };

const shape = { size: [1242, 563], density: 1, ink: '#222' } as const;

/**
 * In both fields the value stands before its name, and this is also the order in which the texts
 * follow each other in the data. Each of these parts has a class of the brand beside a general
 * card class.
 */
export default {
  folder: 'tmq-upload/brands/hortella/img/',
  className: 'hortella-profile-card',
  forGuests: [
    { className: 'hortella-auth-card-content', artwork: { ...shape, path: 'auth-brosk.png' }, tap: 'login' },
  ],
  forBuyers: [
    {
      className: 'hortella-profile-card-content',
      artwork: { ...shape, path: 'main-brosk4.png' },
      tap: 'profile',
      parts: [
        {
          className: 'hortella-account card-cover',
          parts: [
            { className: 'hortella-phone card-center', text: ({ spacedPhone }) => spacedPhone },
            {
              className: 'hortella-bonus-container card-field',
              parts: [
                { className: 'hortella-bonus-value card-value', text: balance },
                { className: 'hortella-bonus-title card-caption', text: 'Бонусы' },
              ],
            },
            {
              className: 'hortella-group-container card-field',
              parts: [
                { className: 'hortella-group-value card-value', text: level },
                { className: 'hortella-group-title card-caption', text: 'Статус' },
              ],
            },
          ],
        },
      ],
    },
  ],
  styles,
} satisfies BrandCard;
