/*
 * Reads stored values back through CacheService and writes none itself. The three replies go
 * through one shared parser, while the login mark is read as it is.
 */
import { inject, Injectable } from '@angular/core';
import { readJson } from '../outside/read-json';
import type { BuyerInfo, OrderCodeReply } from '../records/buyer';
import type { AppStartReply } from '../records/start';
import { InitializableService } from '../platform/initializable-service';
import { CacheService } from './cache-service';

/** The last good replies of three endpoints, for a start without a network. A copy that can't be read is absent. */
@Injectable({ providedIn: 'root' })
export class ApiCachedService extends InitializableService {
  private readonly cacheService = inject(CacheService);

  constructor() {
    super([]);
  }

  /**
   * Only a stored boolean true counts: a missing mark or the text "true" gives false.
   */
  async isClientBuyerLogin(): Promise<boolean> {
    return (await this.cacheService.get('isClientBuyerLogin')) === true;
  }

  appStart(): Promise<AppStartReply | null> {
    return this.copy('app-start');
  }

  buyerInfo(): Promise<BuyerInfo | null> {
    return this.copy('buyer-info');
  }

  generateCode(): Promise<OrderCodeReply | null> {
    return this.copy('order-code-generate');
  }

  /**
   * `Reply` exists for the compiler only, so a copy stored with an older shape isn't noticed here.
   */
  private async copy<Reply>(endpoint: string): Promise<Reply | null> {
    return readJson<Reply>(await this.cacheService.get(endpoint)) ?? null;
  }
}
