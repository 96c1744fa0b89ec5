import type { BrandCard } from '../../brand-card';
import styles from './volteka.css' with { loader: 'text' };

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
          text: ({ group }) => (group?.includes('%') ? group : 'Уточняется'),
          tap: 'profile',
        },
        {
          className: 'volteka-balance card-icon',
          tap: 'profile',
          parts: [{ picture: 'money-icon.png' }, { text: ({ card }) => card.balance_total }],
        },
        { className: 'volteka-code card-picture', picture: 'QR.png', tap: 'code' },
      ],
    },
  ],
  styles,
} satisfies BrandCard;
