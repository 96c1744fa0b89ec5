/*
 * Lets the logged-in guest read, change and delete their own record. All three handlers reach it
 * through buyerOf, which throws NotLoggedIn when nobody is logged in, and they work on the
 * device's own objects, so a change is there for the next call.
 */
import type { Call, Handlers } from './call.ts';
import { buyerOf, recordOf } from './call.ts';
import { bonusesIn } from '../guests/wallet.ts';

function buyerInfo(call: Call) {
  const { info, wallet } = buyerOf(call);
  return { ...info, balance_total: bonusesIn(wallet) };
}

/**
 * The list also serves as the filter in ownFields. The flatMap adds three names for each of four
 * children, such as child2_name, child2_birth_date and child2_gender.
 */
const fieldsOfBuyer = [
  'name',
  'surname',
  'middle_name',
  'email',
  'gender',
  'birth_date',
  'city_id',
  'is_refused_receive_messages',
  'is_agreed_receive_electronic_receipt',
  ...[1, 2, 3, 4].flatMap((child) => [
    `child${child}_name`,
    `child${child}_birth_date`,
    `child${child}_gender`,
  ]),
];

/** What the guest may tell about themselves; everything else in the record stays the platform's business. */
export function ownFields(record: Record<string, unknown>) {
  return Object.fromEntries(Object.entries(record).filter(([field]) => fieldsOfBuyer.includes(field)));
}

function updateBuyer(call: Call) {
  // Changes the record in place. Fields outside the list, such as phone or id, are dropped without
  // a complaint.
  Object.assign(buyerOf(call).info, ownFields(recordOf(call.body)));
  return buyerInfo(call);
}

function removeBuyer(call: Call) {
  // The entry goes before loggedIn is cleared, since buyerOf needs the login to find the phone
  // number.
  call.device.buyers.delete(buyerOf(call).info.phone);
  call.device.loggedIn = null;
  return {};
}

export const buyerEndpoints = {
  'buyer-info': buyerInfo,
  'buyer-update': updateBuyer,
  'clear-client-buyer': removeBuyer,
} satisfies Handlers;
