import type { StatefullItems } from '../../src/app/core/records/cart.ts';
import { demoBuyer, type Buyer } from './buyers.ts';
import { NotLoggedIn } from './call.ts';

/** What the platform knows about one device. Each has a café to itself: no guest meets another's traces. */
export interface Device {
  /** The order choices that the app asks the platform to keep. */
  choices: StatefullItems;
  /** All buyers known here, by phone number. */
  buyers: Map<string, Buyer>;
  loggedIn: Buyer | null;
}

const devices = new Map<string, Device>();

/** The device with this token; a new one knows nothing but the demo guest. */
export function deviceOf(token: string, now: Date): Device {
  const known = devices.get(token);
  if (known) return known;
  const demo = demoBuyer(now);
  const device: Device = { choices: {}, buyers: new Map([[demo.info.phone, demo]]), loggedIn: null };
  devices.set(token, device);
  return device;
}

export function buyerOf(device: Device): Buyer {
  if (!device.loggedIn) throw new NotLoggedIn();
  return device.loggedIn;
}
