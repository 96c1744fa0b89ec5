import { inject, Injectable, InjectionToken } from '@angular/core';
import { Store, type Action } from '@ngrx/store';
import { distinctUntilChanged, map, skip } from 'rxjs';
import { readJson } from '../outside/read-json';
import { StorageService } from './storage-service';

/** A store whose record survives a restart. */
export interface PersistedStore {
  /** Its name in the state, and its key on the device. */
  name: string;
  /** The action that puts a stored record back. */
  load: (state: never) => Action;
}

/** Provided once for each persisted store (`multi: true`). */
export const PERSISTED_STORES = new InjectionToken<PersistedStore[]>('Persisted stores', {
  providedIn: 'root',
  factory: () => [],
});

/** Brings the persisted stores back, and only then begins to write their changes to the device. */
@Injectable({ providedIn: 'root' })
export class MobileStorageManager {
  private readonly store = inject<Store<Record<string, unknown>>>(Store);
  private readonly storageService = inject(StorageService);
  private readonly persisted = inject(PERSISTED_STORES);
  private loading?: Promise<void>;

  /** Restores once; a store without a readable record keeps its defaults. */
  load(): Promise<void> {
    return (this.loading ??= this.restore());
  }

  /** Takes up what the device has now: another tab of the browser may have written it. */
  async restoreStore({ name, load }: PersistedStore) {
    try {
      const state = readJson<never>((await this.storageService.get(name)).value);
      if (state) this.store.dispatch(load(state));
    } catch (error) {
      console.warn(`${name} can't be read back`, error);
    }
  }

  async clear(): Promise<void> {
    await Promise.all(this.persisted.map(({ name }) => this.storageService.remove(name)));
  }

  private async restore() {
    await Promise.all(this.persisted.map((store) => this.restoreStore(store)));
    for (const { name } of this.persisted) this.saveChanges(name);
  }

  private saveChanges(name: string) {
    const record = this.store.pipe(
      map((state) => state[name]),
      distinctUntilChanged(),
      skip(1),
    );
    record.subscribe((state) => {
      this.storageService
        .set(name, state)
        .catch((error: unknown) => console.warn(`${name} is not saved`, error));
    });
  }
}
