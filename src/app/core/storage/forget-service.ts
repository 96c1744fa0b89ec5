import { inject, Injectable } from '@angular/core';
import { rulesOf, type Endpoint } from '../api/endpoints';
import { ReplyCache } from './reply-cache';
import { settingsOfBuyer } from './setting-names';
import { SettingsService } from './settings-service';
import { StorageService } from './storage-service';

type Forget = () => unknown;

/**
 * Forgets whatever the device knows about a buyer, or about an organisation. Services that hold such data in memory,
 * or under keys of their own, register how to drop it.
 *
 * Both functions try every step and settle when all are over; what failed is logged.
 */
@Injectable({ providedIn: 'root' })
export class ForgetService {
  private readonly replyCache = inject(ReplyCache);
  private readonly settingsService = inject(SettingsService);
  private readonly storageService = inject(StorageService);
  private readonly ofBuyer: Forget[] = [];
  private readonly ofOrganization: Forget[] = [];

  /** Runs when the buyer logs out, and when the organisation changes: its buyers are others. */
  onForgetBuyer(forget: Forget) {
    this.ofBuyer.push(forget);
  }

  onForgetOrganization(forget: Forget) {
    this.ofOrganization.push(forget);
  }

  forgetBuyer(): Promise<void> {
    return this.forget((endpoint) => rulesOf(endpoint).cached === 'for this buyer', this.ofBuyer);
  }

  /** The device token stays: it belongs to the device. */
  forgetOrganization(): Promise<void> {
    return this.forget(() => true, [...this.ofBuyer, ...this.ofOrganization]);
  }

  private async forget(isForgotten: (endpoint: Endpoint) => boolean, registered: Forget[]) {
    await tryAll([
      ...registered,
      ...settingsOfBuyer.map((name) => () => this.settingsService.remove(name)),
      () => this.storageService.remove('codeTemplateHtml'),
      () => this.replyCache.forget(isForgotten),
    ]);
  }
}

async function tryAll(steps: Forget[]) {
  const results = await Promise.allSettled(steps.map(async (step) => step()));
  for (const result of results) {
    if (result.status === 'rejected') console.error('Something could not be forgotten', result.reason);
  }
}
