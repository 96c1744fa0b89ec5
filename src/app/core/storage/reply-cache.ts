import { inject, Injectable } from '@angular/core';
import { rulesOf, type Endpoint } from '../api/endpoints';
import { CLOCK } from '../platform/clock';
import { cachedEndpointOf, cacheKey } from './cache-keys';
import { CacheService } from './cache-service';
import { StorageService } from './storage-service';
import { STORAGE_PREFIX } from './storage-prefix';

export interface ApiCacheEntry<Reply = unknown> {
  /** When the reply was stored, in milliseconds since the epoch. */
  cacheStart: number;
  response: Reply;
}

/**
 * Replies of the platform on the device, each under its endpoint and request. Requests hold times and search texts,
 * so most entries are never asked for again: every write takes the timed-out ones away.
 */
@Injectable({ providedIn: 'root' })
export class ReplyCache {
  private readonly cacheService = inject(CacheService);
  private readonly storageService = inject(StorageService);
  private readonly prefix = inject(STORAGE_PREFIX);
  private readonly now = inject(CLOCK);
  /** When each entry was stored. Reading all of them takes a while, so this happens once, behind the first write. */
  private storedAt?: Promise<Map<string, number>>;

  /** The stored reply, however old. One that can't be read counts as missing. */
  async read<Reply>(endpoint: Endpoint, request?: unknown): Promise<ApiCacheEntry<Reply> | undefined> {
    try {
      const text = await this.cacheService.get(cacheKey(endpoint, request));
      return typeof text === 'string' ? (JSON.parse(text) as ApiCacheEntry<Reply>) : undefined;
    } catch (error) {
      console.warn(`[ApiHelperService] POST CACHED error for URL ${endpoint}`, error);
      return undefined;
    }
  }

  /** `timeToLive` in seconds; 0 while it is not known, and then nothing is taken away. */
  async write(endpoint: Endpoint, request: unknown, response: unknown, timeToLive: number): Promise<void> {
    const cacheStart = this.now().getTime();
    const key = cacheKey(endpoint, request);
    await this.cacheService.set(key, { cacheStart, response });
    if (rulesOf(endpoint).keptForStart) {
      return this.removeWhere((other, stored) => other === endpoint && stored !== this.prefix + key);
    }
    const storedAt = await (this.storedAt ??= this.readTimes());
    storedAt.set(this.prefix + key, cacheStart);
    if (timeToLive) await this.removeOlderThan(cacheStart - timeToLive * 1000, storedAt);
  }

  /** Removes the replies of every endpoint that the question is answered with yes for. */
  forget(isForgotten: (endpoint: Endpoint) => boolean): Promise<void> {
    return this.removeWhere(isForgotten);
  }

  private async removeWhere(isSuperfluous: (endpoint: Endpoint, key: string) => boolean) {
    const keys = (await this.storageService.keys()).filter((key) => {
      const endpoint = cachedEndpointOf(key, this.prefix);
      return endpoint && isSuperfluous(endpoint, key);
    });
    await Promise.all(keys.map((key) => this.storageService.remove(key)));
  }

  private async removeOlderThan(oldest: number, storedAt: Map<string, number>) {
    for (const [key, time] of storedAt) {
      if (time > oldest) continue;
      storedAt.delete(key);
      await this.storageService.remove(key);
    }
  }

  private async readTimes(): Promise<Map<string, number>> {
    const times = new Map<string, number>();
    for (const key of await this.storageService.keys()) {
      const endpoint = cachedEndpointOf(key, this.prefix);
      if (!endpoint || rulesOf(endpoint).keptForStart) continue;
      const { value } = await this.storageService.get(key);
      times.set(key, timeOf(value));
    }
    return times;
  }
}

/** The time stands first in an entry; parsing megabytes of catalogue for it would slow the start down. */
function timeOf(entry: unknown): number {
  return Number(/^\{"cacheStart":(\d+)/.exec(String(entry).slice(0, 40))?.[1] ?? 0);
}
