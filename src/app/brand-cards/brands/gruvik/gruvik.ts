import type { BrandCard } from '../../brand-card';
import { OrderTypeTabs } from './order-type-tabs';
import styles from './gruvik.css' with { loader: 'text' };

export default {
  folder: 'tmq-upload/brands/gruvik/',
  forGuests: [
    {
      className: 'gruvik-guest',
      artwork: { path: 'images/auth.png', size: [1146, 420], isWhole: true },
      tap: 'login',
    },
  ],
  forBuyers: [
    {
      className: 'gruvik-buyer',
      parts: [
        {
          className: 'gruvik-top',
          parts: [
            { className: 'gruvik-logo card-picture', picture: 'images/logo.png', tap: 'profile' },
            {
              className: 'gruvik-order',
              parts: [
                {
                  className: 'gruvik-phone card-end',
                  text: ({ formattedPhone }) => formattedPhone,
                  tap: 'profile',
                },
                { component: OrderTypeTabs },
              ],
            },
          ],
        },
        {
          className: 'gruvik-bonuses card-row app-surface',
          tap: 'profile',
          parts: [
            {
              className: 'card-field',
              parts: [
                { className: 'card-value', text: ({ card }) => card.balance_total },
                {
                  className: 'card-line card-icon',
                  parts: [
                    { className: 'gruvik-caption card-caption', text: 'бонусы' },
                    { picture: 'icons/arrow.svg' },
                  ],
                },
              ],
            },
            {
              className: 'card-field',
              parts: [
                { className: 'card-value', text: ({ group }) => group },
                {
                  className: 'card-line card-icon',
                  parts: [
                    { className: 'gruvik-caption card-caption', text: 'статус' },
                    { picture: 'icons/arrow.svg' },
                  ],
                },
              ],
            },
          ],
        },
      ],
    },
  ],
  styles,
} satisfies BrandCard;
