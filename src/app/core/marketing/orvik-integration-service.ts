import { Injectable } from '@angular/core';
import { OrvikEcomEvents } from './orvik-ecom-events';
import type { OrvikEcomState } from './orvik-ecom-state';

@Injectable({ providedIn: 'root' })
export class OrvikIntegrationService {
  private readonly eventManual = new OrvikEcomEvents({ dispatch: () => {} });

  /** Call once, when the integration settings are stored. */
  async init(): Promise<void> {}

  isModuleActive(): boolean {
    return false;
  }

  getEvents(): OrvikEcomEvents {
    return this.eventManual;
  }

  getState(): Pick<OrvikEcomState, 'setRoute' | 'setTitle'> {
    return { setRoute: () => {}, setTitle: () => {} };
  }

  dispatchEvent(_name: string, _data: object = {}) {}

  getSessionKey(): string | null {
    return null;
  }
}
