import type { BuyerInfo, SavedCard } from '../../src/app/core/records/buyer.ts';
import type { DeliveryAddress } from '../../src/app/core/records/places.ts';
import { after, days } from '../cafe/time.ts';
import { sumOf, type Kopecks } from '../counting/money.ts';
import { levelFor, type Level } from './levels.ts';
import type { Message } from './messages.ts';
import { isReady, type Order } from './orders.ts';
import { addBonuses, emptyWallet, type Wallet } from './wallet.ts';

export interface GivenPresent {
  dishId: string;
  /** 0 in an order or in the café, 1 only in an order, 2 only in the café. */
  channel: 0 | 1 | 2;
  venueIds: number[];
  expires: Date;
}

export interface Buyer {
  info: Omit<BuyerInfo, 'success'>;
  wallet: Wallet;
  addresses: DeliveryAddress[];
  cards: SavedCard[];
  /** The newest first. */
  orders: Order[];
  presents: GivenPresent[];
  messages: Message[];
  /** Whom they have brought. */
  friends: number;
  /** Codes that were good for bonuses, once. */
  usedCodes: string[];
  /** Tasks in social networks for which the buyer has had bonuses. */
  doneTasks: string[];
}

export function newBuyer(phone: string, now: Date): Buyer {
  const buyer: Buyer = {
    info: {
      id: Number(phone.slice(-6)),
      phone,
      name: '',
      surname: '',
      email: '',
      gender: null,
      birth_date: null,
      can_change_birth_date: true,
      is_refused_receive_messages: false,
      is_agreed_receive_electronic_receipt: false,
      city_id: null,
    },
    wallet: emptyWallet(),
    addresses: [],
    cards: [],
    orders: [],
    presents: [],
    messages: [],
    friends: 0,
    usedCodes: [],
    doneTasks: [],
  };
  addBonuses(buyer.wallet, 'present', 100, now, after(now, days(30)));
  return buyer;
}

export function levelOf({ orders }: Buyer, now: Date): Level {
  return levelFor(spentIn(orders, now));
}

export function spentIn(orders: Order[], now: Date): Kopecks {
  return sumOf(orders.filter((order) => isReady(order, now)).map(({ cart }) => cart.payment));
}

/** Orders become ready while nobody looks: their bonuses are added when the guest comes back. */
export function rewardReadyOrders(buyer: Buyer, now: Date) {
  for (const order of buyer.orders) {
    if (order.rewarded || !isReady(order, now)) continue;
    order.rewarded = true;
    addBonuses(buyer.wallet, 'accumulated', order.earned, order.readyAt);
  }
}
