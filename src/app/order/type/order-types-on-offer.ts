/*
 * Picks between the shop's ready list and one gathered from its payment groups. The choice is a
 * computed value, so it is worked out again only after a signal that it read has changed.
 */
import { computed, inject, Injectable } from '@angular/core';
import type { OrderType } from '../../core/records/order-type';
import { VariablesStateService } from '../../core/texts/variables-state-service';
import { ShopSettingsStore } from '../settings/shop-settings-store';
import { OrderStateService } from '../table/order-state-service';
import { offeredOrderTypes } from './offered-order-types';

/** The order types that the guest may choose: those of the shop, or of its sale points where each has its own. */
@Injectable({ providedIn: 'root' })
export class OrderTypesOnOffer {
  private readonly settings = inject(ShopSettingsStore);
  private readonly table = inject(OrderStateService);
  private readonly texts = inject(VariablesStateService);

  private readonly types = computed(() =>
    this.settings.is_individual_delivery_payment ? this.typesOfSalePoints() : this.settings.orderTypes,
  );

  get correctOrderTypes(): OrderType[] {
    return this.types();
  }

  /**
   * One group is enough to offer a type: with delivery in one and takeaway in another, both
   * appear. Bookings are not gathered here. If no group takes anything, or there are no groups,
   * offeredOrderTypes still returns its menu entry.
   */
  private typesOfSalePoints(): OrderType[] {
    const groups = this.settings.delivery_payment_groups;
    const enabled = {
      delivery: groups.some((group) => group.delivery),
      takeaway: groups.some((group) => group.takeaway),
      preorder: groups.some((group) => group.preorder),
      in_institution: groups.some((group) => group.in_institution),
    };
    return offeredOrderTypes(enabled, this.table.getIsMobileOrderActive(), (key) =>
      this.texts.getVariable(key),
    );
  }
}
