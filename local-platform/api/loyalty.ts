/*
 * Makes the code a guest shows at the till, lists presents, and moves bonuses: from a promo code
 * into the guest's wallet, or from one guest to another. Handlers here start from buyerOf and
 * change that buyer's record in place; only friendInfo works without a buyer. presentBonuses
 * relies on friendInfo to decide whom bonuses may go to, so a change there also changes who can
 * receive them.
 */
import type { OrderCodeReply } from '../../src/app/core/records/buyer.ts';
import { dishOf } from '../cafe/menu/menu.ts';
import { after, days, localText } from '../cafe/time.ts';
import type { GivenPresent } from '../guests/buyers.ts';
import { newMessage } from '../guests/messages.ts';
import { addBonuses, bonusesIn, spendBonuses } from '../guests/wallet.ts';
import { storedPicture } from '../pictures/store.ts';
import { buyerOf, Refusal, requiredText, textOf, type Call, type Handlers, type Payload } from './call.ts';

function orderCode(call: Call): Payload<OrderCodeReply> {
  const buyer = buyerOf(call);
  if (call.body['card_payment'] === true) {
    const card = buyer.cards.find(({ id }) => id === call.body['card_id']);
    if (!card) throw new Refusal('Такой карты у вас нет');
    // One digit for the kind, four of the card and three of the phone make eight, as many as the
    // `2` and seven phone digits below. cashierCode adds five more, so both kinds come out
    // thirteen digits long.
    return {
      order_code: cashierCode(`3${card.card_number.slice(-4)}${buyer.info.phone.slice(-3)}`, call.now),
    };
  }
  const order_code = cashierCode(`2${buyer.info.phone.slice(-7)}`, call.now);
  const expired_at = after(call.now, days(1)).toISOString();
  // Both entries carry the same code and differ only in how it is to be drawn.
  return { list: [codeTypes.qr, codeTypes.barcode].map((type) => ({ type, order_code, expired_at })) };
}

const codeTypes = { barcode: 2, qr: 3 };

/** Good for a day, so that it also serves a guest without a connection. Its last digit checks it, as in EAN-13. */
function cashierCode(who: string, now: Date): string {
  // Three digits of a running day count: the code stays the same until the count moves on, and
  // repeats after 1000 days.
  const day = Math.floor(now.getTime() / days(1)) % 1000;
  const digits = `2${who}${String(day).padStart(3, '0')}`;
  // Digits at odd indexes weigh three, the others one. For `220000001005` the sum is 2 + 6 + 1 +
  // 15 = 24, so the check digit is 6. The last `% 10` in the next line turns 10 into 0 when the
  // sum ends in 0.
  const sum = [...digits].reduce((total, digit, index) => total + Number(digit) * (index % 2 ? 3 : 1), 0);
  return `${digits}${(10 - (sum % 10)) % 10}`;
}

function giftList(call: Call) {
  // Expired presents are hidden here, not removed from the buyer. One that expires at this very
  // moment is already hidden.
  const list = buyerOf(call).presents.filter(({ expires }) => expires > call.now);
  return { list: list.map((present) => presentRecord(present, call.origin)) };
}

/**
 * Two lists travel as text: the pictures as a JSON array, the venues in braces, so ids 1 and 2
 * become `{1,2}` and no venues give `{}`.
 */
function presentRecord({ dishId, channel, venueIds, expires }: GivenPresent, origin: string) {
  return {
    id: dishId,
    external_id: `till-${dishId}`,
    name: dishOf(dishId)?.name,
    images_url: JSON.stringify([storedPicture(origin, `dishes/${dishId}`)]),
    physical_sale_point_ids: `{${venueIds.join(',')}}`,
    realization_channel: channel,
    expire_at: localText(expires),
  };
}

/**
 * Keys must be in upper case, because activateCode raises what the guest typed before it looks
 * here.
 */
const bonusCodes: Record<string, number> = { '123-456-789': 200, ФЕНЕК: 50 };

function activateCode(call: Call) {
  const buyer = buyerOf(call);
  const code = requiredText(call.body, 'code', 'Введите промокод').toUpperCase();
  if (!Object.hasOwn(bonusCodes, code)) throw new Refusal('Промокод не найден');
  if (buyer.usedCodes.includes(code)) throw new Refusal('Вы уже использовали этот промокод');
  // The upper-case form is what gets remembered, so typing the code in small letters doesn't let a
  // guest use it twice. The list belongs to the buyer, so other guests can still use the code.
  buyer.usedCodes.push(code);
  addBonuses(buyer.wallet, 'action', bonusCodes[code] ?? 0, call.now, after(call.now, days(30)));
  return {};
}

/** Whom everybody here knows: a friend with the app, and one who was invited and hasn't installed it yet. */
const friendPhone = '79160000001';
const invitedPhone = '79160000002';

/**
 * The phone is cut down to digits, the form in which `device.buyers` has its keys. An empty phone
 * is simply not found; nothing is refused here.
 */
function friendInfo(call: Call) {
  const phone = textOf(call.body, 'phone').replace(/\D/g, '');
  return {
    is_found: phone === friendPhone || call.device.buyers.has(phone),
    is_waiting_for_install_app: phone === invitedPhone,
  };
}

function presentBonuses(call: Call) {
  const { body, device, now } = call;
  const buyer = buyerOf(call);
  // Fractions are dropped, so 10.9 becomes 10 and 0.5 becomes 0. Text that isn't a number gives
  // NaN, which the next line refuses only because it is written as `!(amount > 0)`; `amount <= 0`
  // would let NaN through.
  const amount = Math.floor(Number(body['bonus_amount']));
  if (!(amount > 0)) throw new Refusal('Укажите, сколько бонусов подарить');
  if (amount > bonusesIn(buyer.wallet)) throw new Refusal('Столько бонусов у вас нет');
  // friendInfo reads the phone from `body.phone`, so it gets a copy of the call with the
  // receiver's number in that place.
  if (!friendInfo({ ...call, body: { phone: body['awarded_phone'] } }).is_found) {
    throw new Refusal('Такого гостя мы не знаем');
  }
  // All refusals come before this line, so a refused present leaves the wallet as it was.
  spendBonuses(buyer.wallet, amount, now);
  const friend = device.buyers.get(textOf(body, 'awarded_phone').replace(/\D/g, ''));
  // The friend known by `friendPhone` counts as found even without a record in `device.buyers`;
  // then the giver's wallet is charged and there is no wallet to add to and no message to send.
  if (friend) {
    addBonuses(friend.wallet, 'present', amount, now);
    friend.messages.unshift(newMessage(`${buyer.info.name || 'Друг'} дарит вам ${amount} бонусов`, now));
  }
  return { bonus_write_off: amount };
}

export const loyaltyEndpoints = {
  'order-code-generate': orderCode,
  'gift-list': giftList,
  'status-data': (call) => {
    buyerOf(call);
    return {};
  },
  'transaction-package-list': (call) => ({ list: buyerOf(call).wallet.history }),
  'activate-promocode': activateCode,
  'referral-info': friendInfo,
  'referral-code-invite': (call) => ({
    referral_code: `${call.brand.name.toUpperCase()}-${buyerOf(call).info.phone.slice(-4)}`,
    amount_referrals: buyerOf(call).friends,
  }),
  'max-bonus-for-present': (call) => ({
    max_bonus: bonusesIn(buyerOf(call).wallet),
    purchase_exists: buyerOf(call).orders.length > 0,
  }),
  'present-bonus': presentBonuses,
} satisfies Handlers;
