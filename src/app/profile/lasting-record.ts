import { inject } from '@angular/core';
import { BalanceChanges } from '../core/buyer/balance-changes';
import { CLOCK } from '../core/platform/clock';
import { Loaded } from '../core/requests/loaded';

const fiveMinutes = 300_000;

/**
 * What the platform tells about the buyer. Who comes back to it within minutes sees it as it is, unless the buyer has
 * done something meanwhile that may have changed it. Made in a service's fields.
 */
export class LastingRecord<Value> extends Loaded<Value> {
  private readonly balance = inject(BalanceChanges);
  private readonly clock = inject(CLOCK);
  private answered?: { askedAt: number; circumstances: string };

  /** `subject`: whatever else the request depends on. */
  constructor(
    request: () => Promise<Value>,
    stored?: () => Promise<Value | undefined>,
    private readonly subject: () => unknown = () => '',
  ) {
    super(request, stored);
  }

  override async load(): Promise<void> {
    const asked = { askedAt: this.clock().getTime(), circumstances: this.circumstances() };
    await super.load();
    if (!this.failure()) this.answered = asked;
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
