/*
 * Describes the card of gruvik: a login picture for guests, and for buyers the logo, phone, order
 * type tabs, bonuses and status. The profile tap sits on an empty part of its own, which therefore
 * needs a spoken text to say what it does.
 */
import type { BrandCard } from '../../brand-card';
import { OrderTypeTabs } from './order-type-tabs';
import { balance, figure, level, phone, speaking, spokenBalance } from '../../card-fields';
import styles from './gruvik.css' with { loader: 'text' };

/**
 * The tabs are given as a component class, not as data. The two figures pass an empty class name
 * just to reach the fourth argument, the arrow.
 */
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
        // Behind everything else: only the tabs have taps of their own.
        {
          className: 'gruvik-profile card-cover',
          tap: 'profile',
          spoken: speaking('Профиль', level, spokenBalance),
        },
        {
          className: 'gruvik-top',
          parts: [
            { className: 'gruvik-logo card-picture', picture: 'images/logo.png' },
            {
              className: 'gruvik-order',
              parts: [{ className: 'gruvik-phone card-end', text: phone }, { component: OrderTypeTabs }],
            },
          ],
        },
        {
          className: 'gruvik-bonuses card-row app-surface',
          parts: [
            figure('бонусы', balance, '', 'icons/arrow.svg'),
            figure('статус', level, '', 'icons/arrow.svg'),
          ],
        },
      ],
    },
  ],
  styles,
} satisfies BrandCard;
