/*
 * Shows a button for each order type on offer and marks the current one. A click changes nothing
 * here: it hands the chosen type to a modal, and the mark moves once the order type state holds
 * another type.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { NavService } from '../../../core/navigation/nav-service';
import { OrderTypesOnOffer } from '../../../order/type/order-types-on-offer';
import type { OrderType } from '../../../core/records/order-type';
import { OrderTypeStateService } from '../../../order/type/order-type-state-service';

/** Leads to the sheet that changes the order type, and asks at once for the place and time that go with it. */
@Component({
  selector: 'order-type-tabs',
  template: `
    @for (type of offered.correctOrderTypes; track type.code) {
      <button
        type="button"
        class="balance__delivery-button"
        [class.active]="type.code === orderType.type?.code"
        [class.delivery]="type.code === 10"
        [class.self]="type.code === 20"
        [attr.aria-pressed]="type.code === orderType.type?.code"
        (click)="changeOrderType(type)"
      >
        {{ type.name }}
      </button>
    }
  `,
  styles: `
    :host {
      display: flex;
      overflow: hidden;
      border: 1px solid var(--app-element-background-color);
      border-radius: var(--app-radius-small);
    }

    button {
      flex: 1 1 0;
      min-width: 0;
      min-height: var(--app-touch-size);
      padding: 4px;
      background: transparent;
      color: inherit;
      font: inherit;
      overflow-wrap: anywhere;
    }

    .active {
      background: var(--app-element-background-color);
      color: var(--app-element-text-color);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OrderTypeTabs {
  private readonly nav = inject(NavService);
  protected readonly offered = inject(OrderTypesOnOffer);
  /**
   * The template compares codes, not objects, so two instances of the same type still match. While
   * no type is set, no button is marked. Codes 10 and 20 add the classes `delivery` and `self`;
   * other codes get neither.
   */
  protected readonly orderType = inject(OrderTypeStateService);

  /**
   * The type goes along as a parameter, so the modal knows the choice before the state does. A
   * click on the marked type opens the modal too.
   */
  protected changeOrderType(type: OrderType) {
    return this.nav.openModal('OrderParamsModal', { isSmall: true, orderType: type });
  }
}
