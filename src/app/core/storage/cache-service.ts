/*
 * Puts the prefix before the key and passes the call on to the device store. Callers hand over the
 * bare key: with the prefix "org_", "cart" is kept as "org_cart", and a key that has its prefix
 * already would get it twice.
 */
import { inject, Injectable } from '@angular/core';
import { StorageService, type StoredValue } from './storage-service';
import { STORAGE_PREFIX } from './storage-prefix';

/** Replies of the platform on the device, each under a key of the organisation. */
@Injectable({ providedIn: 'root' })
export class CacheService {
  private readonly storageService = inject(StorageService);
  private readonly prefix = inject(STORAGE_PREFIX);

  async get(key: string): Promise<StoredValue['value']> {
    return (await this.storageService.get(this.prefix + key)).value;
  }

  set(key: string, reply: object): Promise<void> {
    return this.storageService.set(this.prefix + key, reply);
  }

  remove(key: string): Promise<void> {
    return this.storageService.remove(this.prefix + key);
  }
}
