import { Injectable } from '@angular/core';

const timeToCome = 60_000;

/** A waiter who has just been called isn't called again for a minute. */
@Injectable({ providedIn: 'root' })
export class CallWaiterIntervalService {
  private isWaiterComing = false;

  getWaiterComingStatus(): boolean {
    return this.isWaiterComing;
  }

  setButtonAsPushed() {
    if (this.isWaiterComing) return;
    this.isWaiterComing = true;
    setTimeout(() => (this.isWaiterComing = false), timeToCome);
  }
}
