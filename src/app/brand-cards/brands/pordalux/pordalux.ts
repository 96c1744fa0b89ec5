/*
 * Describes a card that leads guests to login and buyers to the profile. The buyer side shows the
 * phone and, next to a coin icon, the balance; its spoken text joins the action with the balance.
 */
import type { BrandCard } from '../../brand-card';
import { balance, phone, speaking, spokenBalance } from '../../card-fields';
import styles from './pordalux.css' with { loader: 'text' };

/**
 * Guests add a path to it. Buyers use it as it is, with a size and margin but no picture named.
 */
const shape = { size: [1242, 597], defaultMargin: 2 } as const;

export default {
  folder: 'tmq-upload/brands/Pordalux/img/',
  className: 'pordalux-profile-card',
  forGuests: [
    {
      className: 'pordalux-profile-card-content',
      artwork: { ...shape, path: 'pdx_auth.png' },
      tap: 'login',
    },
  ],
  forBuyers: [
    {
      className: 'pordalux-account card-row',
      artwork: shape,
      tap: 'profile',
      spoken: speaking('Профиль', spokenBalance),
      parts: [
        { className: 'pordalux-phone', text: phone },
        {
          className: 'card-field card-end',
          parts: [
            {
              className: 'pordalux-balance card-line',
              parts: [{ icon: 'app-icon-coins' }, { className: 'card-value', text: balance }],
            },
          ],
        },
      ],
    },
  ],
  styles,
} satisfies BrandCard;
