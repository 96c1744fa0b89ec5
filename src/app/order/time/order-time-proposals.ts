import { inject, Injectable } from '@angular/core';
import { CLOCK } from '../../core/platform/clock';
import { AnotherTry } from '../../core/requests/another-try';
import { Awaited } from '../../core/requests/guards';
import { OrderTypeStateService } from '../type/order-type-state-service';
import { OrderDateTimeStateService } from './order-date-time-state-service';
import { OrderTimeService } from './order-time-service';
import type { OrderTimeChange, OrderTimeRequest } from './records';
import { ShownOrderTimeService } from './shown-order-time-service';

/** Has the time of the order worked out, for a wish of the guest or anew, and puts it in force. */
@Injectable({ providedIn: 'root' })
export class OrderTimeProposals {
  private readonly clock = inject(CLOCK);
  private readonly dateTime = inject(OrderDateTimeStateService);
  private readonly orderTime = inject(OrderTimeService);
  private readonly orderType = inject(OrderTypeStateService);
  private readonly shownTime = inject(ShownOrderTimeService);

  private readonly anotherTry = new AnotherTry(() => this.updateOrderTime());
  private readonly proposal = new Awaited();
  /** A time is being worked out. Where there was none, there may be one in a moment. */
  readonly isTimeAwaited = this.proposal.isAwaited;

  /**
   * Proposes a time anew; where that fails, the former proposal stands until another try. True when the guest reads
   * another time now than before: it must not be ordered for unseen.
   */
  async updateOrderTime(): Promise<boolean> {
    const seen = JSON.stringify(this.shownTime.time);
    const { date, time, intervalPeriod } = this.dateTime;
    // A day that was chosen for an order of another type is no wish for this one.
    const isNearestTime = this.shownTime.isForNow || this.dateTime.isNearestTime;
    try {
      await this.propose({ date, time, isNearestTime, intervalPeriod, shouldGetRemoteData: true });
      this.anotherTry.notNeeded();
    } catch (error) {
      console.error('The order time could not be updated', error);
      this.anotherTry.afterFailure();
    }
    return JSON.stringify(this.shownTime.time) !== seen;
  }

  /** For screens that stay open: a time that can't be had any more gives way to another one. */
  async keepOrderTimeAhead(): Promise<void> {
    const { date } = this.dateTime;
    if (date && !this.orderTime.isStillAhead(date)) await this.updateOrderTime();
  }

  /** False when the chosen time can't be had: the nearest one is set instead. */
  async checkAndChangeOrderTime({ date, isNearestTime, intervalPeriod }: OrderTimeChange): Promise<boolean> {
    if (this.shownTime.isForNow) {
      await this.propose({ date, time: date, isNearestTime, intervalPeriod });
      this.dateTime.setIsNearestTime(isNearestTime);
      return true;
    }
    const isNearest = isNearestTime || this.orderTime.getNearestTimeValue(date);
    if (isNearest || !this.orderTime.checkDateOnCorrect(date)) {
      const now = this.clock();
      await this.propose({ date: now, time: now, isNearestTime: true, intervalPeriod });
      return isNearest && !!this.dateTime.date;
    }
    await this.propose({ date, time: date, isNearestTime: false, intervalPeriod });
    return true;
  }

  private async propose(request: OrderTimeRequest) {
    const { isDelivery } = this.orderType;
    const proposal = this.orderTime.updateOrderTime({ ...request, isDelivery });
    this.dateTime.setOrderDateTime(await this.proposal.until(proposal));
  }
}
