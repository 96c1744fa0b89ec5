import type { Endpoint } from '../../src/app/core/api/endpoints.ts';
import type { CafeBrand } from '../cafe/brands.ts';
import type { Buyer } from '../guests/buyers.ts';
import type { Device } from '../guests/devices.ts';
import type { Scenario } from './scenarios.ts';

/** One request to an endpoint, with everything its handler may need. */
export interface Call {
  body: Record<string, unknown>;
  device: Device;
  /** The name and the look that the café has for this app. */
  brand: CafeBrand;
  /** Where this platform can be reached: the start of every address it hands out. */
  origin: string;
  scenarios: ReadonlySet<Scenario>;
  now: Date;
}

/** A reply without its envelope. */
export type Payload<Reply> = Omit<Reply, 'success'>;

/** Gives the payload of a reply. A `Refusal` thrown on the way becomes a reply with `success` false. */
export type Handler = (call: Call) => object;

/** A part of the platform: who answers which of the requests that the app sends. */
export type Handlers = Partial<Record<Endpoint, Handler>>;

/** Says no in words that the guest reads. */
export class Refusal extends Error {}

/** The guest must be logged in: answered with HTTP 401. */
export class NotLoggedIn extends Error {}

export function buyerOf({ device }: Call): Buyer {
  if (!device.loggedIn) throw new NotLoggedIn();
  return device.loggedIn;
}

export function textOf(body: Record<string, unknown>, field: string): string {
  const value = body[field];
  return typeof value === 'string' || typeof value === 'number' ? String(value).trim() : '';
}

export function requiredText(body: Record<string, unknown>, field: string, complaint: string): string {
  const text = textOf(body, field);
  if (!text) throw new Refusal(complaint);
  return text;
}

export function recordOf(value: unknown): Record<string, unknown> {
  return typeof value === 'object' && value !== null && !Array.isArray(value)
    ? (value as Record<string, unknown>)
    : {};
}

export function listOf(value: unknown): Record<string, unknown>[] {
  return Array.isArray(value) ? value.map(recordOf) : [];
}
