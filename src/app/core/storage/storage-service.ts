import { inject, Injectable } from '@angular/core';
import { rulesOf } from '../api/endpoints';
import { readJson } from '../outside/read-json';
import { Preferences } from '../platform/phone-features';
import { PreviewContextService } from '../platform/preview-context-service';
import { TabStore } from '../platform/tab-store';
import { cachedEndpointOf } from './cache-keys';
import { formerSettingNames, settingNames } from './setting-names';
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
 * that the next start shows give way only to settings: the cart, the device token, an order on its way. Other failures
 * reach the caller.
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
      // The key of a reply holds its request, and that the device token.
      const name = cachedEndpointOf(key, this.prefix) ?? key;
      console.warn(`The device store doesn't give "${name}"`, (error as Error).name);
      return null;
    }
  }

  private async write(key: string, value: string) {
    const isSetting = settingNames.some((name) => key === this.prefix + name);
    const givingWay = [this.isSpareReply, ...(isSetting ? [this.isReply] : [])];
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
      await this.renameOldKeys(keys);
    } catch (error) {
      console.warn('The device store is not available', error);
      this.store = this.ofTab;
    }
  }

  private async renameOldKeys(keys: string[]) {
    // One after another: two old keys may lead to the same new one.
    for (const oldKey of keys) {
      const key = this.currentKeyOf(oldKey);
      if (key === oldKey) continue;
      // Without the key: it may be that of a reply.
      await this.rename(oldKey, key).catch(({ name }: Error) => console.warn('An old key stays:', name));
    }
  }

  /**
   * Older versions began some keys with a dot, and kept settings under their bare names. What the app reads has to be in
   * its place before anybody looks: without its token the phone is a stranger to the platform.
   */
  private currentKeyOf(key: string): string {
    const name = key.replace(/^\./, '');
    const isSetting = isOneOf(settingNames, name) || isOneOf(formerSettingNames, key);
    return isSetting ? this.prefix + name : name;
  }

  private async rename(oldKey: string, key: string) {
    const { value } = await Preferences.get({ key: oldKey });
    const isFree = (await Preferences.get({ key })).value === null;
    if (isFree && value !== null) {
      await this.write(key, key.startsWith(this.prefix) ? withoutQuotes(value) : value);
    }
    await Preferences.remove({ key: oldKey });
  }
}

const isOneOf = (names: readonly string[], name: string) => names.includes(name);

/** Settings were stored as JSON once, texts included. */
function withoutQuotes(text: string): string {
  return text.startsWith('"') ? (readJson<string>(text) ?? text.slice(1, -1)) : text;
}
