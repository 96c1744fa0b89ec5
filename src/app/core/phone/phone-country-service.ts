import { inject, Injectable, Signal, signal } from '@angular/core';
import { readJson } from '../outside/read-json';
import type { CountryInfo } from '../records/buyer';
import { StorageService } from '../storage/storage-service';

const storageKey = 'country';

/**
 * The country that the guest chose at login. It outlives restarts and logouts, and gives the phone numbers of the
 * app their form.
 */
@Injectable({ providedIn: 'root' })
export class PhoneCountryService {
  private readonly storage = inject(StorageService);
  private readonly chosen = signal<CountryInfo | null | undefined>(undefined);

  /** `undefined` until the device's store has answered, `null` when no country was chosen. */
  readonly country: Signal<CountryInfo | null | undefined> = this.chosen.asReadonly();

  constructor() {
    this.restore();
  }

  async choose(country: CountryInfo): Promise<void> {
    this.chosen.set(country);
    await this.storage
      .set(storageKey, country)
      .catch((error: unknown) => console.warn('The country is not remembered', error));
  }

  private async restore() {
    const { value } = await this.storage.get(storageKey);
    if (this.chosen() === undefined) this.chosen.set(readJson<CountryInfo>(value) ?? null);
  }
}
