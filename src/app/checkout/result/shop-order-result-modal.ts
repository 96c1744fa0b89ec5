import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { Router } from '@angular/router';
import { IonIcon } from '@ionic/angular/ion-icon';
import { checkmarkCircle } from 'ionicons/icons';
import { OrgService } from '../../core/brands/org-service';
import { showDate } from '../../core/formatting/dates';
import { amountOf } from '../../core/formatting/hundredths';
import { reportVisit } from '../../core/marketing/report-visit';
import { NavService } from '../../core/navigation/nav-service';
import { goalOf, isPageOfOrder } from '../../core/navigation/paths';
import type { PlacedOrder } from '../../core/records/cart';
import type { OrderType } from '../../core/records/order-type';
import { AppSettingsStateService } from '../../core/settings/app-settings-state-service';
import { SheetHandle } from '../../core/sheets/sheet-handle';
import { VarTextPipe } from '../../core/texts/var-text-pipe';
import { VariablesStateService } from '../../core/texts/variables-state-service';
import { OrderStateService } from '../../order/table/order-state-service';
import { AppButton } from '../../ui/button/app-button';
import { SafeHtmlPipe } from '../../ui/html/safe-html-pipe';
import { SheetFrame } from '../../ui/sheet/sheet-frame';

const kinds = ['delivery', 'takeaway', 'preorder', 'booking'] as const;

/** Tells the guest that the order has arrived: its number, its price, its time. Closing it leads out of the checkout. */
@Component({
  selector: 'app-shop-order-result-modal',
  imports: [AppButton, IonIcon, SafeHtmlPipe, SheetFrame, VarTextPipe],
  templateUrl: './shop-order-result-modal.html',
  styleUrl: './shop-order-result-modal.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ShopOrderResultModal {
  private readonly nav = inject(NavService);
  private readonly org = inject(OrgService);
  private readonly router = inject(Router);
  private readonly settings = inject(AppSettingsStateService);
  private readonly texts = inject(VariablesStateService);
  /** As it was when the order was placed. */
  private readonly table = inject(OrderStateService).getOrderState();
  protected readonly sheet = inject<SheetHandle<'ShopOrderResultModal'>>(SheetHandle);

  readonly orderType = input.required<OrderType | null>();
  readonly result = input.required<PlacedOrder>();

  protected readonly checkmark = checkmarkCircle;

  private readonly orderId = computed(() => {
    const { error, external_order_code, order_code } = this.result();
    return error ? '' : external_order_code || order_code || '';
  });
  /** Of an order without a number nobody can say more than its price. */
  private readonly isKnown = computed(() => !!this.orderId() && !!this.orderType());
  protected readonly isRegisteredDesk = computed(() => this.isKnown() && !!this.table.deskNumber);
  /** An order in the venue is of none of these kinds. */
  protected readonly kind = computed(
    () => (this.isKnown() && kinds.find((kind) => kind === this.orderType()?.value)) || undefined,
  );

  protected readonly rows = computed(() => {
    const { payment_amount, discount_tesmaro, write_off_bonus } = this.result();
    const money = this.text('global.currencySign');
    const bonuses = this.text('modal.orderResult.writeOffBonusShortLabel');
    const rows = [
      { label: 'tableNumberLabel', value: this.isRegisteredDesk() && this.table.deskTitle },
      { label: 'orderNumberLabel', value: this.orderId() },
      { label: 'orderAmountLabel', value: amountOf(payment_amount) && `${payment_amount}\u00a0${money}` },
      { label: 'discountLabel', value: amountOf(discount_tesmaro) && `-${discount_tesmaro}\u00a0${money}` },
      {
        label: 'writeOffBonusLabel',
        value: amountOf(write_off_bonus) && `-${write_off_bonus}\u00a0${bonuses}`,
      },
      { label: this.kind() && `${this.kind()}DateLabel`, value: !this.isRegisteredDesk() && this.date() },
    ];
    return rows
      .filter(({ value }) => value)
      .map(({ label, value }) => ({ label: label && this.text(`modal.orderResult.${label}`), value }));
  });

  private readonly date = computed(() => {
    const { shipping_date, interval_period } = this.result();
    const isForDay = this.org.rules.ordersForDays;
    if (isForDay && this.kind() === 'takeaway') return '';
    const day = showDate(shipping_date ?? interval_period?.start_period, 'dd.MM.yyyy');
    if (isForDay) return day;
    // For an order without an interval the platform may send an empty one.
    if (!interval_period?.start_period || !this.isKnown()) return showDate(shipping_date, 'dd.MM.yyyy HH:mm');
    const [from, till] = [interval_period.start_period, interval_period.end_period].map((end) =>
      showDate(end, 'HH:mm'),
    );
    return `${day} \u00a0 ${from} - ${till}`;
  });

  constructor() {
    reportVisit('shop-order-result-modal');
  }

  /**
   * However the sheet is closed, unless the guest is elsewhere by then, or on their way there. The opener may lead on from
   * here, so this has to come before it goes on.
   */
  ionViewWillLeave() {
    if (!isPageOfOrder(goalOf(this.router))) return;
    const isCatalogNext = this.settings.mainPageTypeCatalog || !!this.table.orderId;
    if (this.isKnown() && this.table.isAddOrderAllow && isCatalogNext) void this.nav.shopCategoryList();
    else void this.nav.main();
  }

  private text(key: string): string {
    return this.texts.getVariable(key);
  }
}
