import type { CutleryCounts } from '../../core/records/cart';

/** In the order in which the guest reads them, with the keys of their names. */
export const cutleryKinds: { kind: keyof CutleryCounts; label: string }[] = [
  { kind: 'spoon', label: 'shop.cart.spoonLabel' },
  { kind: 'fork', label: 'shop.cart.forkLabel' },
  { kind: 'knife', label: 'shop.cart.knifeLabel' },
  { kind: 'sticks', label: 'shop.cart.chopsticksLabel' },
];
