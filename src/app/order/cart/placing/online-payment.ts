import { inject, Injectable } from '@angular/core';
import { ApiService } from '../../../core/api/api-service';
import { NavService } from '../../../core/navigation/nav-service';
import type { PlaceOrderReply } from '../../../core/records/cart';
import type { Id } from '../../../core/records/common';
import { ModalCtrlService } from '../../../core/sheets/modal-ctrl-service';

const paid = [2, 3];
const failed = [1, 4];
const questions = 4;
const pause = 1000;

/** Lets the guest pay on the bank's page, then asks the platform how it went. Without an answer nothing was paid. */
@Injectable({ providedIn: 'root' })
export class OnlinePayment {
  private readonly api = inject(ApiService);
  private readonly nav = inject(NavService);
  private readonly sheets = inject(ModalCtrlService);

  async pay({ payment_url = '', payment_id = '' }: PlaceOrderReply): Promise<boolean> {
    const wasShown = await this.showBankPage(payment_url, payment_id);
    const status = await this.statusOf(payment_id);
    if (!status) return false;
    // Other codes mean that the bank is still busy with what the guest has entered: without its page there is nothing.
    return wasShown ? !failed.includes(status) : paid.includes(status);
  }

  private async showBankPage(url: string, paymentId: Id): Promise<boolean> {
    let wasShown = false;
    // Every sheet is asked whether it may close; one that couldn't be opened never is.
    const canDismiss = async () => {
      wasShown = true;
      return this.sheets.getIsCanDismissValue();
    };
    try {
      await this.nav.openModal('ShopPaymentModal', { url, paymentId }, { canDismiss });
    } catch (error) {
      console.error("The bank's page failed", error);
    }
    return wasShown;
  }

  private async statusOf(payment_id: Id): Promise<number | undefined> {
    for (let question = 1; question <= questions; question++) {
      const status = await this.askStatus(payment_id);
      if (status) return status;
      if (question < questions) await new Promise((resolve) => setTimeout(resolve, pause));
    }
    return undefined;
  }

  private async askStatus(payment_id: Id): Promise<number> {
    try {
      return Number((await this.api.acquiringStatus({ payment_id })).status);
    } catch (error) {
      console.warn('The status of a payment is unknown', error);
      return 0;
    }
  }
}
