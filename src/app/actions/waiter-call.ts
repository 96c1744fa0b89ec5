/*
 * Asks the guest what they need, sends that to the platform and shows that the waiter is coming.
 * The state of the button lives in CallWaiterIntervalService: it is read before the question and
 * set after a successful call. A call that fails ends in an error alert.
 */
import { inject, Injectable } from '@angular/core';
import { ApiService } from '../core/api/api-service';
import { AlertService } from '../core/dialogs/alert-service';
import { NavService } from '../core/navigation/nav-service';
import { UnderWay } from '../core/requests/under-way';
import { VariablesStateService } from '../core/texts/variables-state-service';
import { CallWaiterIntervalService } from '../order/table/call-waiter-interval-service';
import { OrderStateService } from '../order/table/order-state-service';

/**
 * The one type that is sent without a registered order.
 */
const question = 1;

/** Lets a guest at a table ask for the waiter or for the bill. */
@Injectable({ providedIn: 'root' })
export class WaiterCall {
  private readonly alert = inject(AlertService);
  private readonly api = inject(ApiService);
  private readonly callWaiterInterval = inject(CallWaiterIntervalService);
  private readonly nav = inject(NavService);
  private readonly orderState = inject(OrderStateService);
  private readonly texts = inject(VariablesStateService);
  private readonly underWay = inject(UnderWay);

  async start() {
    // While a waiter is on the way the guest sees that again, and no second call is sent.
    if (this.callWaiterInterval.getWaiterComingStatus()) return this.tellThatWaiterComes();
    const type = await this.nav.openModal('CallWaiter');
    // A result that isn't a number ends the call without a word.
    if (typeof type !== 'number') return;
    if (type !== question && !this.orderState.getOrderId()) {
      await this.alert.alert('', this.texts.getVariable('shop.order.takeOrder.notRegisteredYetWarning'));
      return;
    }
    await this.send(type);
  }

  private async send(type: number) {
    try {
      await this.underWay.until(this.api.callWaiter({ type }));
      // Set only once the platform has accepted the call, so a failed one doesn't mark the button
      // as pushed.
      this.callWaiterInterval.setButtonAsPushed();
      await this.tellThatWaiterComes();
    } catch (error) {
      await this.alert.error(error);
    }
  }

  private async tellThatWaiterComes() {
    await this.nav.openModal('WaiterComing');
  }
}
