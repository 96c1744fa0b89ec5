import { inject, Injectable } from '@angular/core';
import { Preferences } from '../platform/phone-features';
import { cachedEndpointOf } from './cache-keys';
import { settingNames } from './setting-names';
import { STORAGE_PREFIX } from './storage-prefix';

export interface StoredValue {
  /** The stored texts "true" and "false" come back as booleans; a missing key has no value. */
  value: string | boolean | null;
}

/**
 * The device's own store: texts under keys. Whatever the app keeps on the device passes through here.
 *
 * Writes happen one after another, in the order of the calls, and a read sees every write asked for before it. A
 * write that finds the device full drops the cached replies and tries once more. Other failures reach the caller.
 */
@Injectable({ providedIn: 'root' })
export class StorageService {
  private readonly prefix = inject(STORAGE_PREFIX);
  private lastWrite: Promise<unknown> = this.configure();

  async get(key: string): Promise<StoredValue> {
    await this.lastWrite;
    const { value } = await Preferences.get({ key });
    if (value === 'true' || value === 'false') return { value: value === 'true' };
    return { value };
  }

  /** Texts are stored as they are, everything else as JSON. */
  set(key: string, value: unknown): Promise<void> {
    const text = typeof value === 'string' ? value : JSON.stringify(value ?? null);
    return this.inOrder(() => this.write(key, text));
  }

  remove(key: string): Promise<void> {
    return this.inOrder(() => Preferences.remove({ key }));
  }

  async keys(): Promise<string[]> {
    await this.lastWrite;
    return (await Preferences.keys()).keys;
  }

  /** Removes everything but the device token, which the device never gives up. */
  clear(): Promise<void> {
    return this.inOrder(() => this.removeWhere((key) => key !== `${this.prefix}token`));
  }

  /** Settles when everything written so far is on the device: wait for it before the page goes away. */
  async written(): Promise<void> {
    await this.lastWrite;
  }

  private inOrder<Result>(operation: () => Promise<Result>): Promise<Result> {
    const result = this.lastWrite.then(operation);
    this.lastWrite = result.catch(() => {});
    return result;
  }

  private async write(key: string, value: string) {
    try {
      await Preferences.set({ key, value });
    } catch (error) {
      if ((error as Error).name !== 'QuotaExceededError') throw error;
      await this.removeWhere((key) => cachedEndpointOf(key, this.prefix) !== undefined);
      await Preferences.set({ key, value });
    }
  }

  private async removeWhere(isSuperfluous: (key: string) => boolean) {
    const { keys } = await Preferences.keys();
    await Promise.all(keys.filter(isSuperfluous).map((key) => Preferences.remove({ key })));
  }

  private async configure() {
    try {
      await Preferences.configure({ group: 'NativeStorage' });
      await this.renameOldKeys();
    } catch (error) {
      console.warn('The device store is not available', error);
    }
  }

  /** Older versions began some keys with a dot, and kept settings under their bare names. */
  private async renameOldKeys() {
    const oldSettings: readonly string[] = settingNames;
    const { keys } = await Preferences.keys();
    // One after another: two old keys may lead to the same new one.
    for (const key of keys) {
      if (key.startsWith('.')) await this.rename(key, key.slice(1), (text) => text);
      if (oldSettings.includes(key)) await this.rename(key, this.prefix + key, withoutQuotes);
    }
  }

  private async rename(oldKey: string, key: string, read: (text: string) => string) {
    const { value } = await Preferences.get({ key: oldKey });
    const isFree = (await Preferences.get({ key })).value === null;
    if (isFree && value !== null) await Preferences.set({ key, value: read(value) });
    await Preferences.remove({ key: oldKey });
  }
}

function withoutQuotes(text: string): string {
  return text.startsWith('"') ? text.slice(1, -1) : text;
}
