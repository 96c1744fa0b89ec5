import type { IntervalPeriod } from '../../src/app/core/records/cart.ts';
import type { DeliveryAddress } from '../../src/app/core/records/places.ts';
import type { Venue } from '../cafe/places.ts';
import type { Cart } from '../counting/cart.ts';

export const orderTypeCodes = { delivery: 10, takeaway: 20, preorder: 30, booking: 40, in_institution: 50 };

export type OrderType = keyof typeof orderTypeCodes;

export const orderTypes = Object.keys(orderTypeCodes) as OrderType[];

export interface Order {
  id: number;
  code: string;
  cart: Cart;
  placedAt: Date;
  /** From then on it counts as handed over, and its bonuses as earned. */
  readyAt: Date;
  /** Nothing when the guest paid at the counter, without the app. */
  type: OrderType | null;
  venue?: Venue;
  address?: DeliveryAddress;
  interval?: IntervalPeriod;
  earned: number;
  /** The bonuses are in the guest's wallet. */
  rewarded: boolean;
}

let lastId = 20_417;

export function numbered(order: Omit<Order, 'id' | 'code'>): Order {
  const id = ++lastId;
  return { id, code: `Ф-${id % 1000}`, ...order };
}

export const isReady = ({ readyAt }: Order, now: Date): boolean => readyAt <= now;
