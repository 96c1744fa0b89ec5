import { inject, Injectable } from '@angular/core';
import { ApiHelperService } from '../../core/api/api-helper-service';
import { AppStateService } from '../../core/app-state/app-state-service';
import { InitializableService } from '../../core/platform/initializable-service';
import { PlatformService } from '../../core/platform/platform-service';
import type { StatefullItems } from '../../core/records/cart';
import type { ApiError, ApiReply } from '../../core/records/common';

const patienceWithWrites = 3_000;

/**
 * The server's copy of the guest's order choices: a mirror. Changes reach it in call order, one at a time; what a bad
 * connection loses travels with the next one. No step on the device waits for it or fails with it.
 *
 * The platform calculates a cart and takes an order by this copy, so such a request goes out after `settled`.
 */
@Injectable({ providedIn: 'root' })
export class StatefullService extends InitializableService {
  private readonly apiHelperService = inject(ApiHelperService);
  private readonly appStateService = inject(AppStateService);
  private lastWrite = Promise.resolve();
  private lost: StatefullItems = {};

  constructor() {
    super([inject(ApiHelperService), inject(PlatformService)]);
  }

  set(items: StatefullItems): void {
    this.appStateService.setReadyToDisplayState();
    this.lastWrite = this.lastWrite.then(() => this.write(items));
  }

  /** Includes what was set before, unless that takes long. Rejects when the server can't be reached or refuses. */
  async get(): Promise<StatefullItems & ApiReply> {
    await this.settled();
    return this.apiHelperService.get<StatefullItems & ApiReply>('get-state');
  }

  /** Until the server knows what was set before, or it takes too long. What was lost gets one more try. */
  async settled(): Promise<void> {
    await this.writesOrTooLate();
    if (!Object.keys(this.lost).length) return;
    this.set({});
    await this.writesOrTooLate();
  }

  private async writesOrTooLate() {
    await Promise.race([this.lastWrite, new Promise((resolve) => setTimeout(resolve, patienceWithWrites))]);
  }

  private async write(items: StatefullItems) {
    const changes = { ...this.lost, ...items };
    this.lost = {};
    try {
      await this.apiHelperService.post('set-state', { items: changes });
    } catch (error) {
      const { success, error_description } = error as ApiError;
      // What the server itself has refused it would refuse again.
      if (success === undefined) this.lost = changes;
      console.warn(
        `The server did not take the order's ${Object.keys(changes).join(', ')}`,
        error_description,
      );
    }
  }
}
