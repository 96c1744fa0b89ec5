import { inject, Injectable } from '@angular/core';
import { rulesOf } from '../api/endpoints';
import { Preferences } from '../platform/phone-features';
import { PreviewContextService } from '../platform/preview-context-service';
import { TabStore } from '../platform/tab-store';
import { cachedEndpointOf } from './cache-keys';
import { settingNames } from './setting-names';
import { STORAGE_PREFIX } from './storage-prefix';
import { TabPreferences } from './tab-preferences';

export interface StoredValue {
  /** The stored texts "true" and "false" come back as booleans; a missing key has no value. */
  value: string | boolean | null;
}

/**
 * The device's own store: texts under keys. Whatever the app keeps on the device passes through here. A preview, and a
 * browser that keeps nothing for a site, have that of the tab in its place.
 *
 * Writes happen one after another, in the order of the calls, and a read sees every write asked for before it. What
 * can't be read counts as missing. A write that finds the device full drops cached replies and tries once more; those
 * that the next start shows give way only to the cart and the device token. Other failures reach the caller.
 */
@Injectable({ providedIn: 'root' })
export class StorageService {
  private readonly preview = inject(PreviewContextService);
  private readonly prefix = inject(STORAGE_PREFIX);
  private readonly ofTab = new TabPreferences(inject(TabStore));
  private store: Pick<typeof Preferences, 'get' | 'set' | 'remove' | 'keys'> = Preferences;
  private lastWrite: Promise<unknown> = this.configure();

  async get(key: string): Promise<StoredValue> {
    await this.lastWrite;
    const value = await this.read(key);
    if (value === 'true' || value === 'false') return { value: value === 'true' };
    return { value };
  }

  /** Texts are stored as they are, everything else as JSON. */
  set(key: string, value: unknown): Promise<void> {
    const text = typeof value === 'string' ? value : JSON.stringify(value ?? null);
    return this.inOrder(() => this.write(key, text));
  }

  remove(key: string): Promise<void> {
    return this.inOrder(() => this.store.remove({ key }));
  }

  async keys(): Promise<string[]> {
    await this.lastWrite;
    return (await this.store.keys()).keys;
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

  private async read(key: string): Promise<string | null> {
    try {
      return (await this.store.get({ key })).value;
    } catch (error) {
      console.warn(`The device store doesn't give "${key}"`, error);
      return null;
    }
  }

  private async write(key: string, value: string) {
    const isNeededMost = key === `${this.prefix}cart` || key === `${this.prefix}token`;
    const givingWay = [this.isSpareReply, ...(isNeededMost ? [this.isReply] : [])];
    for (;;) {
      try {
        return await this.store.set({ key, value });
      } catch (error) {
        const isSuperfluous = givingWay.shift();
        if ((error as Error).name !== 'QuotaExceededError' || !isSuperfluous) throw error;
        await this.removeWhere(isSuperfluous);
      }
    }
  }

  private readonly isReply = (key: string) => cachedEndpointOf(key, this.prefix) !== undefined;

  private readonly isSpareReply = (key: string) => {
    const endpoint = cachedEndpointOf(key, this.prefix);
    return !!endpoint && !rulesOf(endpoint).keptForStart;
  };

  private async removeWhere(isSuperfluous: (key: string) => boolean) {
    const { keys } = await this.store.keys();
    await Promise.all(keys.filter(isSuperfluous).map((key) => this.store.remove({ key })));
  }

  private async configure() {
    if (this.preview.isOn) {
      this.store = this.ofTab;
      return;
    }
    try {
      await Preferences.configure({ group: 'NativeStorage' });
      const { keys } = await Preferences.keys();
      await this.renameOldKeys(keys).catch((error: unknown) => console.warn('Old keys stay', error));
    } catch (error) {
      console.warn('The device store is not available', error);
      this.store = this.ofTab;
    }
  }

  /** Older versions began some keys with a dot, and kept settings under their bare names. */
  private async renameOldKeys(keys: string[]) {
    const oldSettings: readonly string[] = settingNames;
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
