/*
 * Builds a ready-made buyer with a profile, addresses, a card, past orders, presents, bonuses and
 * messages. Each date is counted back or forward from the given moment, so the history looks
 * equally fresh whenever a device is first seen. Past orders go through the same cart counting as
 * other carts, then get their number and their earned bonuses. The wallet is filled apart from
 * them, by hand.
 */
import type { CalcCartItem } from '../../src/app/core/records/cart.ts';
import { after, days, minutes } from '../cafe/time.ts';
import { venues } from '../cafe/places.ts';
import { countCart } from '../counting/cart.ts';
import { newBuyer, type Buyer } from './buyers.ts';
import { bonusesFor, levelFor } from './levels.ts';
import { newMessage } from './messages.ts';
import { numbered, type Order } from './orders.ts';
import { addBonuses, emptyWallet, spendBonuses } from './wallet.ts';

/**
 * Eleven digits without a plus: the key of this guest in a device's buyers, and a number that the
 * lead form reports as already registered.
 */
export const demoPhone = '79991234567';

/** The guest that everybody can log in as: at home in the café, with a little of everything. */
export function demoGuest(now: Date): Buyer {
  // The id comes from the last six digits of the phone, here 234567.
  const guest = newBuyer(demoPhone, now);
  Object.assign(guest.info, {
    name: 'Анна',
    surname: 'Лисицына',
    email: 'anna@example.com',
    gender: 'female',
    birth_date: '1992-05-17',
    can_change_birth_date: false,
    is_agreed_receive_electronic_receipt: true,
  });
  guest.addresses = [
    {
      id: 101,
      city: 'Москва',
      street: 'Мясницкая',
      house: '15',
      apartment: '42',
      porch: '2',
      level: '4',
      door_phone: '42К',
    },
    { id: 102, city: 'Москва', street: 'Малая Бронная', house: '10', str: '1', apartment: '7' },
    { id: 103, city: 'Москва', street: 'Рублёвское шоссе', house: '28' },
  ];
  guest.cards = [{ id: 'card-1', card_type: 'mir', card_number: '220070******4242', is_recurrent: true }];
  // The addresses must be set before this: the delivery orders share the first address object.
  guest.orders = pastOrders(now, guest.addresses[0]);
  guest.presents = [
    { dishId: 'croissant', channel: 0, venueIds: [5, 7, 9, 11], expires: after(now, days(14)) },
    { dishId: 'cupcake', channel: 1, venueIds: [], expires: after(now, days(30)) },
    { dishId: 'tea', channel: 2, venueIds: [5, 9], expires: after(now, days(7)) },
  ];
  guest.friends = 2;
  // Drops the 100 welcome bonuses that newBuyer has added, together with their line in the
  // history.
  guest.wallet = emptyWallet();
  addBonuses(guest.wallet, 'accumulated', 460, after(now, -days(40)));
  // Calls run from the oldest to the newest, because each puts its line on top of the history.
  // Spending must also come before the two gifts below, or it would take from them first. The
  // result is 460 - 120 = 340 accumulated, 200 present and 95 action, 635 in all.
  spendBonuses(guest.wallet, 120, after(now, -days(12)));
  addBonuses(guest.wallet, 'present', 200, after(now, -days(9)), after(now, days(21)));
  addBonuses(guest.wallet, 'action', 95, after(now, -days(2)), after(now, days(5)));
  // The newest first. Only the second is marked as read, so one message is still unread.
  guest.messages = [
    newMessage(
      'Анна, ваш круассан ждёт! Подарок лежит в профиле — покажите код на кассе или добавьте его в заказ.',
      after(now, -minutes(95)),
      { push_button_title: 'В меню', push_button_action_code: 'catalog' },
    ),
    newMessage(
      'На этой неделе готовим тыкву семью способами. Заходите за супом и пирогом.\nПодробнее: www.example.com/pumpkin',
      after(now, -days(6)),
      { read: true },
    ),
  ];
  return guest;
}

const item = (id: string, count: number, feature_id = ''): CalcCartItem => ({ id, count, feature_id });

/**
 * Listed from the newest to the oldest, the order that a buyer's list keeps.
 */
function pastOrders(now: Date, home: Order['address']): Order[] {
  return [
    pastOrder(after(now, -days(3)), 'delivery', [item('margherita', 1, 'cm30'), item('lemonade', 2)], {
      address: home,
    }),
    pastOrder(after(now, -days(12)), 'takeaway', [item('syrniki', 1), item('cappuccino', 2, 'ml350')]),
    pastOrder(after(now, -days(20)), null, [item('carbonara', 1), item('tea', 1)]),
    pastOrder(after(now, -days(41)), null, [item('cappuccino', 1, 'ml250'), item('apples', 1.5)], {
      venue: venues[1],
    }),
    pastOrder(after(now, -days(64)), 'delivery', [item('burger', 2), item('caesar', 1)], { address: home }),
  ];
}

function pastOrder(
  placedAt: Date,
  type: Order['type'],
  items: CalcCartItem[],
  { address, venue = venues[0] }: Pick<Order, 'address' | 'venue'> = {},
): Order {
  const cart = countCart(
    {
      items,
      promocode: '',
      writeOffType: 'fix',
      writeOff: 0,
      isDelivered: type === 'delivery',
      salePointId: null,
    },
    { bonuses: 0, presents: [] },
  );
  // Rewarded from the start: otherwise rewardReadyOrders would add these bonuses to the wallet at
  // the next visit. They are counted at the first level, 3 percent, whatever was spent before.
  return numbered({
    cart,
    placedAt,
    readyAt: after(placedAt, minutes(45)),
    type,
    venue,
    ...(type === 'delivery' && { address }),
    earned: bonusesFor(cart.payment, levelFor(0)),
    rewarded: true,
  });
}
