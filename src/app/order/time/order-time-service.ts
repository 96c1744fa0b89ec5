import { Injectable } from '@angular/core';
import type { OrderTimeRequest, OrderTimeResult } from './records';

@Injectable({ providedIn: 'root' })
export class OrderTimeService {
  /** Null when no hours are known yet, and when a newer update began meanwhile: then there is nothing to store. */
  async updateOrderTime(request: OrderTimeRequest): Promise<OrderTimeResult | null> {
    return null;
  }

  /** Whether a date can stand as the guest's choice. */
  checkDateOnCorrect(date: Date): boolean {
    return false;
  }

  /** Whether a date is the nearest possible one. */
  getNearestTimeValue(date: Date): boolean {
    return false;
  }

  /** The earliest possible moment as of now. */
  getMinDate(): Date | null {
    return null;
  }
}
