/*
 * Describes a guest as the platform keeps them and makes the two kinds a device can start from: a
 * blank one for a new phone number and a filled one for demonstration. Both builders return fresh
 * objects and lists on each call, so guests made here share no state.
 */
import type { BuyerInfo, SavedCard } from '../../src/app/core/records/buyer.ts';
import type { DeliveryAddress } from '../../src/app/core/records/places.ts';

/** Bonuses by where they come from: all are spent alike, the card shows them apart. */
export interface Balance {
  accumulated: number;
  present: number;
  action: number;
}

export interface Buyer {
  info: Omit<BuyerInfo, 'success'>;
  balance: Balance;
  addresses: DeliveryAddress[];
  cards: SavedCard[];
}

export const demoPhone = '79991234567';

/**
 * Adds the three sources into the sum that can be spent; for the demo guest 385 + 150 + 100 gives
 * 635.
 */
export function totalOf({ accumulated, present, action }: Balance): number {
  return accumulated + present + action;
}

/**
 * A new guest starts with 100 bonuses, counted as a present.
 */
export function newBuyer(phone: string): Buyer {
  return {
    info: { phone, name: '', surname: '', email: '', gender: null, birth_date: null },
    balance: { accumulated: 0, present: 100, action: 0 },
    addresses: [],
    cards: [],
  };
}

export function demoBuyer(_now: Date): Buyer {
  return {
    info: {
      id: 1001,
      phone: demoPhone,
      name: 'Анна',
      surname: 'Лисицына',
      email: 'anna@example.com',
      gender: 'female',
      birth_date: '1992-05-17',
    },
    balance: { accumulated: 385, present: 150, action: 100 },
    addresses: [],
    cards: [],
  };
}
