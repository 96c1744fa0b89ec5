/*
 * Joins up to three parts, the order type, the time and the place, into one text and opens the
 * order parameters when it is tapped. Visibility and text are computed separately, so the parts
 * needn't deal with a guest who is logged out or sits at a table. Each part comes from its own
 * method, which returns an empty string when it has nothing to say, and empty parts drop out. The
 * component only reads the order state; changes are left to the modal.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { chevronForward, clipboardOutline } from 'ionicons/icons';
import { OrgService } from '../../core/brands/org-service';
import { showDate } from '../../core/formatting/dates';
import { LibraryFunctionsService } from '../../core/formatting/library-functions-service';
import { NavService } from '../../core/navigation/nav-service';
import { AuthService } from '../../core/session/auth-service';
import { VariablesStateService } from '../../core/texts/variables-state-service';
import { OrderService } from '../../order/flow/order-service';
import { CartStore } from '../../order/params/cart-store';
import { DeliveryAddressesStore } from '../../order/place/delivery-addresses-store';
import { OrderSalePointStateService } from '../../order/place/order-sale-point-state-service';
import { ShopSettingsStore } from '../../order/settings/shop-settings-store';
import { OrderStateService } from '../../order/table/order-state-service';
import { OrderTypeTitleKey } from '../../order/type/order-type-tables';
import { OrderTypeStateService } from '../../order/type/order-type-state-service';

/**
 * How, when and where the guest orders, on one line below the title bar: `<order-params-button bar />`. A tap changes
 * it. It is away as long as something is missing, and at a table, where there is nothing to choose.
 */
@Component({
  selector: 'order-params-button',
  imports: [IonIcon],
  template: `
    @if (isButtonShown()) {
      <button type="button" (click)="onClickHandler()">
        <ion-icon aria-hidden="true" [icon]="icons.order" />
        <span>{{ text() }}</span>
        <ion-icon aria-hidden="true" [icon]="icons.change" />
      </button>
    }
  `,
  styles: `
    button {
      display: flex;
      align-items: center;
      gap: var(--app-space-8);
      width: 100%;
      min-height: var(--app-touch-size);
      padding: 0 var(--app-space-16);
      background: var(--app-nav-background-color);
      color: var(--app-nav-text-color);
      font: inherit;
      font-size: var(--app-text-small);
      text-align: start;
    }

    button:active {
      opacity: 0.6;
    }

    ion-icon {
      flex: none;
      font-size: 18px;
    }

    span {
      flex: 1;
      overflow: hidden;
      text-overflow: ellipsis;
      white-space: nowrap;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OrderParamsButtonComponent {
  private readonly addresses = inject(DeliveryAddressesStore);
  private readonly auth = inject(AuthService);
  private readonly cart = inject(CartStore);
  private readonly library = inject(LibraryFunctionsService);
  private readonly nav = inject(NavService);
  private readonly orders = inject(OrderService);
  private readonly org = inject(OrgService);
  private readonly place = inject(OrderSalePointStateService);
  private readonly settings = inject(ShopSettingsStore);
  private readonly table = inject(OrderStateService);
  private readonly texts = inject(VariablesStateService);
  private readonly types = inject(OrderTypeStateService);

  protected readonly icons = { order: clipboardOutline, change: chevronForward };
  /**
   * The checks stop at the first one that fails: for a guest who isn't logged in, neither the
   * order nor the table is asked.
   */
  protected readonly isButtonShown = computed(
    () => this.auth.isLogged() && !this.orders.isInvalidOrderParams() && !this.table.getIsMobileOrderActive(),
  );
  /**
   * Empty parts go before the joining, so no comma is left over: "Самовывоз", "" and "Кафе" become
   * "Самовывоз, Кафе".
   */
  protected readonly text = computed(() =>
    [this.getOrderTypeTitle(), this.getTime(), this.getAddress()].filter(Boolean).join(', '),
  );

  constructor() {
    // The addresses are needed for the title of a delivery. Nothing waits for them here, so the
    // line can be computed before they have arrived.
    if (this.auth.isLogged()) void this.addresses.load();
  }

  protected onClickHandler() {
    // The type is read at the moment of the tap, so the modal gets the current one.
    return this.nav.openModal('OrderParamsModal', { orderType: this.types.type });
  }

  private getOrderTypeTitle(): string {
    const { type, currentType } = this.types;
    // The type's own name is used in two cases: when there is no current type to look up a title
    // for, and for takeaway where the showcase decides the type. There "Заберу" appears instead of
    // the general "Самовывоз". Because this is a const, the compiler also knows in the other
    // branch that currentType is set.
    const hasOwnName = !currentType || (type?.isTakeAway && this.org.rules.showcaseDecidesOrderType);
    return hasOwnName ? (type?.name ?? '') : this.texts.getVariable(OrderTypeTitleKey[currentType]);
  }

  /**
   * The order of the checks matters. An interval comes first, since it counts even when the date
   * isn't marked as changed. The unchanged date comes before the nearest time, so a guest who has
   * chosen nothing reads that the time is not filled in, even if the nearest time is set.
   */
  private getTime(): string {
    if (this.settings.hide_mobile_app_delivery_time || this.org.rules.showcaseDecidesOrderType) return '';
    const { date, dateHasChanged, intervalPeriod, isNearestTime } = this.cart.timeOfOrder;
    if (intervalPeriod.id) return this.library.getIntervalString(intervalPeriod);
    if (!dateHasChanged) return this.texts.getVariable('orderDeliveryTime.empty.label');
    if (isNearestTime) return this.texts.getVariable('orderDeliveryTime.nearest.label');
    // The quotes keep "в" as plain text in the pattern: 3 May, 9:05 gives "03.05 в 09:05".
    return showDate(date, "dd.MM 'в' HH:mm");
  }

  private getAddress(): string {
    const { type } = this.types;
    if (type?.isDelivery) return this.addresses.getTitle(this.place.deliveryAddressId);
    if (type?.isOrderInShop) return '';
    // An empty name counts as missing too, so the guest reads that the address is not filled in.
    // Every type that is neither delivery nor in the shop ends here, preorder included.
    return this.place.orderSalePoint?.name || this.texts.getVariable('global.addressNotFilled');
  }
}
