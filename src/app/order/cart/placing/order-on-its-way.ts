import { inject, Injectable } from '@angular/core';
import { isReplyLost } from '../../../core/api/is-reply-lost';
import { SettingsService } from '../../../core/storage/settings-service';
import { StatefullService } from '../../state/statefull-service';

/**
 * Remembers on the device that an order was sent, until it is answered or the guest knows that the answer got lost. The
 * app may be ended meanwhile, or another tab of the browser be used: there the cart is still full, although the kitchen
 * may be at work already.
 */
@Injectable({ providedIn: 'root' })
export class OrderOnItsWay {
  private readonly settings = inject(SettingsService);
  private readonly statefull = inject(StatefullService);
  /** The guest reads of it already, or will in a moment. */
  private isTold = false;

  /** `await this.onItsWay.until(this.api.shopPlaceOrder(request))` */
  async until<Reply>(answer: Promise<Reply>): Promise<Reply> {
    void this.settings.set('isOrderOnItsWay', 'true');
    try {
      const reply = await this.statefull.keepFor(answer);
      this.forget();
      return reply;
    } catch (error) {
      if (isReplyLost(error)) this.isTold = true;
      else this.forget();
      throw error;
    }
  }

  /** True once: the caller tells the guest. */
  async isUnanswered(): Promise<boolean> {
    if (this.isTold) return false;
    this.isTold = !!(await this.settings.latest('isOrderOnItsWay'));
    return this.isTold;
  }

  forget() {
    this.isTold = false;
    void this.settings.remove('isOrderOnItsWay');
  }
}
