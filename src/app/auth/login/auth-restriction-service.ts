import { inject, Injectable } from '@angular/core';
import { readJson } from '../../core/outside/read-json';
import { CLOCK } from '../../core/platform/clock';
import { StorageService } from '../../core/storage/storage-service';

/** The last confirmation code that was asked for. */
export interface AuthRestriction {
  phone: string;
  /** When it was sent. */
  authTimeMs: number;
}

/** Until they have passed, no other code may be asked for. */
export const secondsBetweenCodes = 60;

const storageKey = 'authRestriction';

/** Keeps the last code request on the device, so that a guest who left the code entry comes back to it. */
@Injectable({ providedIn: 'root' })
export class AuthRestrictionService {
  private readonly clock = inject(CLOCK);
  private readonly storage = inject(StorageService);

  start(phone: string): AuthRestriction {
    const authTimeMs = this.clock().getTime();
    this.storage
      .set(storageKey, { phone, authTimeMs: String(authTimeMs) })
      .catch((error: unknown) => console.warn('The code request is not remembered', error));
    return { phone, authTimeMs };
  }

  /** The last request, while its code may still be on the way. */
  async current(): Promise<AuthRestriction | undefined> {
    const { value } = await this.storage.get(storageKey);
    const { phone, authTimeMs } = readJson<Record<keyof AuthRestriction, string>>(value) ?? {};
    if (!phone || !authTimeMs) return undefined;
    const restriction = { phone, authTimeMs: Number(authTimeMs) };
    return this.secondsLeft(restriction.authTimeMs) === undefined ? undefined : restriction;
  }

  /**
   * Seconds until another code may be asked for. Undefined when the wait is over, and for a time in the future: the
   * device's clock was set back.
   */
  secondsLeft(authTimeMs: number): number | undefined {
    const elapsed = Math.ceil((this.clock().getTime() - authTimeMs) / 1000);
    return elapsed >= 0 && elapsed <= secondsBetweenCodes ? secondsBetweenCodes - elapsed : undefined;
  }

  async end(): Promise<void> {
    await this.storage
      .remove(storageKey)
      .catch((error: unknown) => console.warn('The code request is still remembered', error));
  }
}
