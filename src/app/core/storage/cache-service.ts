import { inject, Injectable } from '@angular/core';
import { StorageService, type StoredValue } from './storage-service';
import { STORAGE_PREFIX } from './storage-prefix';

/** Texts of the organisation on the device: cached replies and offline copies. */
@Injectable({ providedIn: 'root' })
export class CacheService {
  private readonly storageService = inject(StorageService);
  private readonly prefix = inject(STORAGE_PREFIX);

  async get(key: string): Promise<StoredValue['value']> {
    return (await this.storageService.get(this.prefix + key)).value;
  }

  set(key: string, value: unknown): Promise<void> {
    return this.storageService.set(this.prefix + key, toText(value));
  }

  remove(key: string): Promise<void> {
    return this.storageService.remove(this.prefix + key);
  }
}

/** Records, numbers and texts are kept; anything else leaves an empty text. */
function toText(value: unknown): string {
  if (typeof value === 'string' || typeof value === 'number') return String(value);
  if (typeof value !== 'object' || value === null) return '';
  try {
    return JSON.stringify(value);
  } catch (error) {
    console.warn('[CacheService] SET error', error);
    return '';
  }
}
