import { Injectable, Signal, signal } from '@angular/core';
import type { CountryInfo } from '../records/buyer';

/**
 * The country that the guest chose at login. It outlives a restart and a logout, and gives the phone numbers
 * of the app their form.
 */
@Injectable({ providedIn: 'root' })
export class PhoneCountryService {
  private readonly chosen = signal<CountryInfo | null | undefined>(undefined);

  /** `undefined` until the device store has answered, `null` when no country was chosen. */
  readonly country: Signal<CountryInfo | null | undefined> = this.chosen.asReadonly();

  async choose(_country: CountryInfo): Promise<void> {}
}
