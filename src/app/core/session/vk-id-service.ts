import { Injectable } from '@angular/core';
import type { VkIdAuthPayload } from '../records/login';

/** The login through a social network. */
@Injectable({ providedIn: 'root' })
export class VkIdService {
  private payload?: VkIdAuthPayload;
  private afterAuthAction?: () => Promise<void>;

  async checkSearchParams(): Promise<void> {}

  getPayload(): VkIdAuthPayload | undefined {
    return this.payload;
  }

  setAfterAuthAction(action: () => Promise<void>) {
    this.afterAuthAction = action;
  }

  getAfterAuthAction() {
    return this.afterAuthAction;
  }
}
