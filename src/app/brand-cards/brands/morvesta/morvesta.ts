/*
 * Describes a profile card that is mostly its artwork. The guest picture leads to login, the buyer
 * picture to the profile, with the buyer's name as the one text on it. The spoken text joins the
 * action with that name.
 */
import type { BrandCard } from '../../brand-card';
import { name, speaking } from '../../card-fields';
import styles from './morvesta.css' with { loader: 'text' };

/**
 * Shared by both states, so the card keeps its proportions of 1242 by 504 after login.
 */
const shape = { size: [1242, 504], defaultMargin: 2 } as const;

export default {
  folder: 'tmq-upload/brands/morvesta/',
  className: 'morvesta-profile-card',
  forGuests: [
    {
      className: 'morvesta-profile-card-content',
      artwork: { ...shape, path: 'morvesta_auth.png' },
      tap: 'login',
    },
  ],
  forBuyers: [
    {
      className: 'morvesta-profile-card-content',
      artwork: { ...shape, path: 'morvesta_card.png' },
      tap: 'profile',
      spoken: speaking('Профиль', name),
      parts: [
        {
          className: 'morvesta-account',
          parts: [{ className: 'morvesta-account-name card-words card-end', text: name }],
        },
      ],
    },
  ],
  styles,
} satisfies BrandCard;
