import { inject } from '@angular/core';
import { BalanceChanges } from '../core/buyer/balance-changes';
import { CLOCK } from '../core/platform/clock';
import { DeviceNetworkService } from '../core/platform/device-network-service';
import { Loaded } from '../core/requests/loaded';

const fiveMinutes = 300_000;

/**
 * What the platform tells about the buyer. Who comes back to it within minutes sees it as it is, unless the buyer has
 * done something meanwhile that may have changed it. Made in a service's fields.
 */
export class LastingRecord<Value> extends Loaded<Value> {
  private readonly balance = inject(BalanceChanges);
  private readonly clock = inject(CLOCK);
  private readonly device = inject(DeviceNetworkService);
  private answered?: { askedAt: number; circumstances: string };

  /** `subject`: whatever else the request depends on. */
  constructor(
    request: () => Promise<Value>,
    stored?: () => Promise<Value | undefined>,
    private readonly subject: () => unknown = () => '',
  ) {
    super(request, stored);
  }

  /** Whether the last load has brought the platform's answer. */
  get isAnswered(): boolean {
    return !!this.answered;
  }

  override async load(): Promise<void> {
    const asked = { askedAt: this.clock().getTime(), circumstances: this.circumstances() };
    await super.load();
    // Without a connection what the phone has kept comes in place of an answer.
    const isAnswered = !this.failure() && (await this.device.isConnected());
    this.answered = isAnswered ? asked : undefined;
  }

  /** Settles in any case. */
  async loadUnlessYoung(): Promise<void> {
    if (!this.isYoung()) await this.load();
  }

  private isYoung(): boolean {
    if (!this.answered || !this.value() || this.failure()) return false;
    const age = this.clock().getTime() - this.answered.askedAt;
    return age >= 0 && age < fiveMinutes && this.answered.circumstances === this.circumstances();
  }

  private circumstances(): string {
    return JSON.stringify([this.balance.count, this.subject()]);
  }
}
