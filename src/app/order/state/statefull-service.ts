import { inject, Injectable } from '@angular/core';
import { ApiHelperService } from '../../core/api/api-helper-service';
import { AppStateService } from '../../core/app-state/app-state-service';
import { InitializableService } from '../../core/platform/initializable-service';
import { PlatformService } from '../../core/platform/platform-service';
import type { StatefullItems } from '../../core/records/cart';
import type { ApiError, ApiReply } from '../../core/records/common';

const patienceWithWrites = 3_000;

/**
 * The server's copy of the guest's order choices: a mirror. Changes reach it in call order, one at a time; one that
 * fails is logged and left. No step on the device waits for it or fails with it.
 */
@Injectable({ providedIn: 'root' })
export class StatefullService extends InitializableService {
  private readonly apiHelperService = inject(ApiHelperService);
  private readonly appStateService = inject(AppStateService);
  private lastWrite = Promise.resolve();

  constructor() {
    super([inject(ApiHelperService), inject(PlatformService)]);
  }

  set(items: StatefullItems): void {
    this.appStateService.setReadyToDisplayState();
    this.lastWrite = this.lastWrite.then(() => this.write(items));
  }

  /** Includes what was set before, unless that takes long. Rejects when the server can't be reached or refuses. */
  async get(): Promise<StatefullItems & ApiReply> {
    await Promise.race([this.lastWrite, new Promise((resolve) => setTimeout(resolve, patienceWithWrites))]);
    return this.apiHelperService.get<StatefullItems & ApiReply>('get-state');
  }

  private async write(items: StatefullItems) {
    try {
      await this.apiHelperService.post('set-state', { items });
    } catch (error) {
      const reason = (error as ApiError).error_description;
      console.warn(`The server did not take the order's ${Object.keys(items).join(', ')}`, reason);
    }
  }
}
