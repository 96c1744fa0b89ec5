import type { StatefullItems } from '../../src/app/core/records/cart.ts';
import { rewardReadyOrders, type Buyer } from './buyers.ts';
import { demoGuest } from './demo-guest.ts';

/** What the platform knows about one device. Each has a café to itself: no guest meets another's traces. */
export interface Device {
  /** The order choices that the app asks the platform to keep. */
  choices: StatefullItems;
  /** All buyers known here, by phone number. */
  buyers: Map<string, Buyer>;
  loggedIn: Buyer | null;
  /** Must come back with the answer of a social login that has begun. */
  socialState: string | null;
  table: TableVisit | null;
}

export interface TableVisit {
  /** What the code on the table says. */
  code: string;
  since: Date;
  billAskedAt?: Date;
}

const devices = new Map<string, Device>();

/** The device with this token; a new one knows nobody but the demo guest. */
export function deviceOf(token: string, now: Date): Device {
  const device = devices.get(token) ?? newDevice(now);
  devices.set(token, device);
  if (device.loggedIn) rewardReadyOrders(device.loggedIn, now);
  return device;
}

function newDevice(now: Date): Device {
  const demo = demoGuest(now);
  return {
    choices: {},
    buyers: new Map([[demo.info.phone, demo]]),
    loggedIn: null,
    socialState: null,
    table: null,
  };
}
