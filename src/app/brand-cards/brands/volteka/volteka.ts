/*
 * Describes a balance card as data, made of separate pictures with no artwork behind them. For
 * buyers the taps sit on the single parts: status and balance lead to the profile, the last
 * picture to the code. The status shows the group when it holds a percent sign, and a fixed text
 * otherwise.
 */
import type { BrandCard } from '../../brand-card';
import { balance, speaking, spokenBalance } from '../../card-fields';
import styles from './volteka.css' with { loader: 'text' };

/**
 * Setting reachesEdges makes the main page leave out the margins it puts around other cards.
 */
export default {
  folder: 'tmq-upload/brands/volteka/images/',
  reachesEdges: true,
  forGuests: [{ className: 'volteka-login card-picture', picture: 'login.png', tap: 'login' }],
  forBuyers: [
    {
      className: 'volteka-buyer',
      parts: [
        { className: 'volteka-logo card-picture', picture: 'my-volteka-logged-in-new.png' },
        {
          className: 'volteka-status',
          tap: 'profile',
          parts: [{ text: ({ group }) => (group.includes('%') ? group : 'Уточняется') }],
        },
        {
          className: 'volteka-balance card-icon',
          tap: 'profile',
          spoken: speaking('Профиль', spokenBalance),
          parts: [{ picture: '/tmq-upload/brands/volteka/icons/money-icon.png' }, { text: balance }],
        },
        { className: 'volteka-code card-picture', picture: 'QR.png', icon: 'app-icon-qr', tap: 'code' },
      ],
    },
  ],
  styles,
} satisfies BrandCard;
