import { inject, Injectable } from '@angular/core';
import { endpoints, rulesOf, type Endpoint } from '../api/endpoints';
import { tidyReply } from '../api/tidy-reply';
import { isRecord } from '../outside/drop-odd-entries';
import { readJson } from '../outside/read-json';
import { CLOCK } from '../platform/clock';
import { cachedEndpointOf, cacheKey } from './cache-keys';
import { StorageService } from './storage-service';
import { STORAGE_PREFIX } from './storage-prefix';

export interface ApiCacheEntry<Reply = unknown> {
  /** When the reply was stored, in milliseconds since the epoch. */
  cacheStart: number;
  response: Reply;
}

/** In characters: some four menus of a large chain. */
const roomInMemory = 10_000_000;

/**
 * Replies of the platform on the device, each under its endpoint and request. Only what the app can use is kept, and
 * given back. Requests hold times and search texts, so most entries are never asked for again: every write takes the
 * timed-out ones away.
 */
@Injectable({ providedIn: 'root' })
export class ReplyCache {
  private readonly storageService = inject(StorageService);
  private readonly prefix = inject(STORAGE_PREFIX);
  private readonly now = inject(CLOCK);
  /** How often the replies of an endpoint were forgotten. */
  private readonly forgotten = new Map<Endpoint, number>();
  /**
   * The newest replies of this run, as they were stored. A browser has little room: the menu of a large chain finds none,
   * or drives out the one for another café. Nothing of a buyer: another tab may have changed or forgotten it.
   */
  private readonly recent = new Map<string, string>();
  /** When each entry was stored, as far as this is known. */
  private readonly storedAt = new Map<string, number>();
  /** Reading the times of earlier runs takes a while, so this happens once, behind the first write. */
  private formerTimes?: Promise<void>;

  /** The stored reply, however old. One that the app can't use counts as missing. */
  read<Reply>(endpoint: Endpoint, request?: unknown): Promise<ApiCacheEntry<Reply> | undefined> {
    return this.find<Reply>(endpoint, this.prefix + cacheKey(endpoint, request));
  }

  /** What a start can begin with: since that reply the app may have been updated, or the guest moved to another city. */
  async readForStart<Reply>(endpoint: Endpoint, request: unknown): Promise<ApiCacheEntry<Reply> | undefined> {
    const entry = await this.read<Reply>(endpoint, request);
    if (entry) return entry;
    for (const key of await this.keysOf((other) => other === endpoint)) {
      const other = await this.find<Reply>(endpoint, key);
      if (other) return other;
    }
    return undefined;
  }

  /** Ask before a request whose reply is to be kept: it tells later whether the reply still counts. */
  expect(endpoint: Endpoint): () => boolean {
    const before = this.forgotten.get(endpoint);
    return () => this.forgotten.get(endpoint) === before;
  }

  /** `timeToLive` in seconds; 0 while it is not known, and then nothing is taken away. */
  async write(endpoint: Endpoint, request: unknown, response: object, timeToLive: number): Promise<void> {
    if (!isUseful(endpoint, response)) return;
    const cacheStart = this.now().getTime();
    const key = this.prefix + cacheKey(endpoint, request);
    const entry = JSON.stringify({ cacheStart, response });
    if (rulesOf(endpoint).keptForStart) return this.replace(endpoint, key, entry);
    if (rulesOf(endpoint).cached === 'for everybody') this.remember(key, entry);
    // Before it is stored: old entries may just be on their way out, and this one is none any more.
    this.storedAt.set(key, cacheStart);
    await this.storageService.set(key, entry);
    await (this.formerTimes ??= this.readTimes());
    if (timeToLive) await this.removeOlderThan(timeToLive * 1000);
  }

  /** Removes the replies of every endpoint that the question is answered with yes for, those under way included. */
  forget(isForgotten: (endpoint: Endpoint) => boolean): Promise<void> {
    for (const endpoint of Object.keys(endpoints) as Endpoint[]) {
      if (isForgotten(endpoint)) this.forgotten.set(endpoint, (this.forgotten.get(endpoint) ?? 0) + 1);
    }
    for (const key of this.recent.keys()) {
      const endpoint = cachedEndpointOf(key, this.prefix);
      if (endpoint && isForgotten(endpoint)) this.recent.delete(key);
    }
    return this.removeWhere(isForgotten);
  }

  /** The former reply stays until the new one is there, unless there is no room for both. */
  private async replace(endpoint: Endpoint, key: string, entry: string) {
    const isExpected = this.expect(endpoint);
    const removeFormer = () => this.removeWhere((other, stored) => other === endpoint && stored !== key);
    try {
      await this.storageService.set(key, entry);
    } catch {
      await removeFormer();
      if (!isExpected()) return;
      await this.storageService.set(key, entry);
    }
    await removeFormer();
  }

  private remember(key: string, entry: string) {
    this.recent.delete(key);
    this.recent.set(key, entry);
    let room = roomInMemory;
    for (const [other, { length }] of [...this.recent].reverse()) {
      room -= length;
      if (room < 0) this.recent.delete(other);
    }
  }

  private async find<Reply>(endpoint: Endpoint, key: string): Promise<ApiCacheEntry<Reply> | undefined> {
    const value = (await this.storageService.get(key)).value ?? this.recent.get(key);
    if (value === undefined) return undefined;
    const entry = readJson<ApiCacheEntry<Reply>>(value);
    if (isRecord(entry?.response) && isUseful(endpoint, tidyReply(endpoint, entry.response))) return entry;
    console.warn(`A stored reply of "${endpoint}" is of no use`);
    await this.storageService.remove(key).catch(() => {});
    return undefined;
  }

  private async keysOf(isWanted: (endpoint: Endpoint, key: string) => boolean): Promise<string[]> {
    return (await this.storageService.keys()).filter((key) => {
      const endpoint = cachedEndpointOf(key, this.prefix);
      return endpoint && isWanted(endpoint, key);
    });
  }

  private async removeWhere(isSuperfluous: (endpoint: Endpoint, key: string) => boolean) {
    const keys = await this.keysOf(isSuperfluous);
    await Promise.all(keys.map((key) => this.storageService.remove(key)));
  }

  /**
   * Whatever was stored while the device's clock was ahead has run out as well. Phones take their time: what is stored
   * meanwhile has an age of its own.
   */
  private async removeOlderThan(milliseconds: number) {
    for (const [key, time] of this.storedAt) {
      const age = this.now().getTime() - time;
      if (age >= 0 && age < milliseconds) continue;
      this.storedAt.delete(key);
      await this.storageService.remove(key);
    }
  }

  private async readTimes() {
    for (const key of await this.keysOf((endpoint) => !rulesOf(endpoint).keptForStart)) {
      const { value } = await this.storageService.get(key);
      if (!this.storedAt.has(key)) this.storedAt.set(key, timeOf(value));
    }
  }
}

/** Whether the reply holds anything of what its endpoint is asked for. */
function isUseful(endpoint: Endpoint, reply: object): boolean {
  const { success: _, ...content } = reply as Record<string, unknown>;
  const { tells = Object.keys(content) } = rulesOf(endpoint);
  return tells.some((field) => isSomething(content[field]));
}

const isSomething = (value: unknown) => (Array.isArray(value) ? value.some(isRecord) : !!value);

/** The time stands first in an entry; parsing megabytes of catalogue for it would slow the start down. */
function timeOf(entry: unknown): number {
  return Number(/^\{"cacheStart":(\d+)/.exec(String(entry).slice(0, 40))?.[1] ?? 0);
}
