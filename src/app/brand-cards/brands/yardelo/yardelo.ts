/*
 * Describes a balance card as data, with the same picture behind the guest and the buyer block.
 * Buyers get a logo above a row of two figures and a code tile. The whole buyer block carries the
 * code tap, so the tiles have none of their own.
 */
import type { BrandCard } from '../../brand-card';
import { balance, figure, level } from '../../card-fields';
import styles from './yardelo.css' with { loader: 'text' };

const artwork = { path: 'header-bg.png', size: [1242, 915], isWhole: true } as const;
const arrow = '/tmq-upload/icons/arrow-long-right.svg';

/**
 * Each figure puts the value above its caption, with the arrow after the caption; field would turn
 * that order round.
 */
export default {
  folder: 'tmq-upload/brands/yardelo/',
  forGuests: [
    {
      artwork,
      tap: 'login',
      spoken: 'Войти',
      parts: [{ className: 'yardelo-login card-picture', picture: 'auth-header.png', spoken: 'Войти' }],
    },
  ],
  forBuyers: [
    {
      artwork,
      tap: 'code',
      parts: [
        {
          className: 'yardelo-buyer',
          parts: [
            { className: 'yardelo-logo card-picture', picture: 'header-logo.png' },
            {
              className: 'card-row',
              parts: [
                figure('Бонусы', balance, 'card-tile', arrow),
                figure('Статус', level, 'card-tile', arrow),
                {
                  className: 'yardelo-code card-tile card-picture',
                  picture: '/tmq-upload/icons/QR.png',
                  icon: 'app-icon-qr',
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
