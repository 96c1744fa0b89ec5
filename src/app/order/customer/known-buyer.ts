import { computed, inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { ApiService } from '../../core/api/api-service';
import { AlertService } from '../../core/dialogs/alert-service';
import { ValidateService } from '../../core/phone/validate-service';
import type { BuyerInfo } from '../../core/records/buyer';
import { Awaited } from '../../core/requests/guards';
import { OrderParamsUserInfoStateService } from './order-params-user-info-state-service';

/** Fills in what the platform knows about the buyer, where the order says nothing yet. */
@Injectable({ providedIn: 'root' })
export class KnownBuyer {
  private readonly alert = inject(AlertService);
  private readonly api = inject(ApiService);
  private readonly customer = inject(OrderParamsUserInfoStateService);
  private readonly router = inject(Router);
  private readonly validate = inject(ValidateService);
  private readonly search = new Awaited();

  /** What the order lacks about the buyer may come by itself: until then nobody has to fill it in. */
  readonly isAwaited = this.search.isAwaited;
  readonly isNameMissing = computed(() => !this.isAwaited() && !this.customer.checkValidFullName());

  async fillIn(): Promise<void> {
    const page = this.router.url;
    try {
      const { name, surname, phone }: BuyerInfo = await this.search.until(this.api.buyerInfo());
      if (!this.customer.getName()) this.customer.setName(name ?? '');
      if (!this.customer.getSurname()) this.customer.setSurname(surname ?? '');
      // An order of an earlier version may have kept a number that nobody can call. Asking for the mask puts it in force.
      this.validate.getPhoneMask();
      if (phone && !this.validate.validate(this.customer.getPhone())) this.customer.setPhone(phone);
    } catch (error) {
      // Whoever has gone on needs it no more.
      if (this.router.url === page) void this.alert.error(error);
    }
  }
}
