/*
 * Describes a card with an artwork for each state: the guest's leads to login, the buyer's opens
 * the code. The balance is the only text laid over it, and the spoken text names the action
 * together with that balance.
 */
import type { BrandCard } from '../../brand-card';
import { balance, speaking, spokenBalance } from '../../card-fields';
import styles from './sevrin.css' with { loader: 'text' };

/**
 * Spread into both artworks, which differ in their path alone, so the card keeps its size when the
 * state changes.
 */
const shape = { size: [1242, 330] } as const;

/** The brand has an organisation in each of two countries, and one card. */
export default {
  folder: 'tmq-upload/brands/sevrin/',
  className: 'balance-block',
  forGuests: [
    { className: 'sevrin-auth-block-content', artwork: { ...shape, path: 'card_auth.png' }, tap: 'login' },
  ],
  forBuyers: [
    {
      className: 'sevrin-balance-block-content',
      artwork: { ...shape, path: 'card_balance.png' },
      tap: 'code',
      spoken: speaking('Показать код', spokenBalance),
      parts: [
        {
          className: 'sevrin-balance card-cover',
          parts: [{ className: 'sevrin-balance-value card-center', text: balance }],
        },
      ],
    },
  ],
  styles,
} satisfies BrandCard;
