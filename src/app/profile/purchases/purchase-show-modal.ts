/*
 * Shows one purchase in a sheet, from which its order can be repeated and feedback left.
 * `ngOnInit` starts `data`, which draws on the reply kept on the phone and on the API. The
 * computed fields hang on its value, so they stay empty until one arrives and follow when a newer
 * one replaces it. Repeating goes through `OrderRepetition`, which holds the order that is under
 * way.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, OnInit } from '@angular/core';
import { ApiService } from '../../core/api/api-service';
import { platformSays } from '../../core/api/platform-words';
import { OrgService } from '../../core/brands/org-service';
import { DatexPipe } from '../../core/formatting/datex-pipe';
import { amountOf } from '../../core/formatting/hundredths';
import { reportVisit } from '../../core/marketing/report-visit';
import { NavService } from '../../core/navigation/nav-service';
import type { Id } from '../../core/records/common';
import type { PurchaseInfo, PurchaseLine } from '../../core/records/history';
import { Loaded } from '../../core/requests/loaded';
import { SheetHandle } from '../../core/sheets/sheet-handle';
import { ReplyCache } from '../../core/storage/reply-cache';
import { VarTextPipe } from '../../core/texts/var-text-pipe';
import { VariablesStateService } from '../../core/texts/variables-state-service';
import { AppButton } from '../../ui/button/app-button';
import { EmptyState } from '../../ui/empty/empty-state';
import { SheetFrame } from '../../ui/sheet/sheet-frame';
import { isCompleted, numberOf } from './history-entry';
import { OrderRepetition } from './order-repetition';
import { PurchaseLineRow } from './purchase-line-row';

/** What the delivery has cost stands among the dishes. */
const isDelivery = ({ name }: PurchaseLine) => platformSays('delivery, as a line of a purchase', name);

/** Everything about one purchase: what was in it, what it has cost, and where it went. */
@Component({
  selector: 'app-purchase-show-modal',
  imports: [AppButton, DatexPipe, EmptyState, PurchaseLineRow, SheetFrame, VarTextPipe],
  templateUrl: './purchase-show-modal.html',
  styleUrl: './purchase-show-modal.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PurchaseShowModal implements OnInit {
  private readonly api = inject(ApiService);
  private readonly nav = inject(NavService);
  private readonly org = inject(OrgService);
  private readonly replies = inject(ReplyCache);
  private readonly texts = inject(VariablesStateService);
  protected readonly sheet = inject<SheetHandle<'PurchaseShowModal'>>(SheetHandle);

  readonly purchaseId = input.required<Id>();

  /**
   * Both functions read `purchaseId` only when they are called. Fields are set up before Angular
   * fills a required input, and reading it that early would throw.
   */
  protected readonly data = new Loaded<PurchaseInfo>(
    () => this.fetch(),
    () => this.stored(),
  );
  /**
   * Has to be made while the fields are set up: its own fields call `inject`, which throws outside
   * an injection context.
   */
  protected readonly repetition = new OrderRepetition({
    nothingLeft: 'modal.purchaseShow.alertError.notInStore',
    someLeft: 'modal.purchaseShow.alertError.notExist',
  });

  protected readonly purchase = computed(() => this.data.value()?.purchase);
  protected readonly number = computed(() => numberOf(this.data.value()?.order ?? {}));
  protected readonly fullAddress = computed(() => this.addressInWords());
  /**
   * Undefined while the purchase is unknown, which the template can tell from a purchase without
   * dishes.
   */
  protected readonly items = computed(() => this.purchase()?.items?.filter((line) => !isDelivery(line)));
  /**
   * The last delivery line goes before the purchase's own `delivery_cost`. Only a missing amount
   * falls through to it: a line with amount 0 keeps its 0 even where `delivery_cost` is 200.
   */
  protected readonly deliveryCost = computed(() => {
    const line = this.purchase()?.items?.findLast(isDelivery);
    const cost = line?.amount ?? this.purchase()?.delivery_cost;
    // Gives the cost in the form in which it came, and a falsy value when it amounts to nothing.
    return amountOf(cost) && cost;
  });
  /** The order in the app that can be had once more. */
  protected readonly orderId = computed(() => {
    const { purchase, order } = this.data.value() ?? {};
    // Needs a completed purchase and an order with an id; every other case, loading included, is
    // folded into null.
    return (purchase && isCompleted(purchase) && order?.id) || null;
  });

  constructor() {
    reportVisit('purchase-show-modal');
  }

  ngOnInit() {
    // Not earlier than here: the first load needs `purchaseId`, which is set by now but not yet in
    // the constructor.
    void this.data.load();
  }

  protected copyOrder(orderId: Id) {
    return this.repetition.repeat(orderId);
  }

  protected leaveFeedback() {
    // Takes the id of the purchase, not that of its order; it is undefined until the data has
    // come.
    void this.nav.openModal('FeedbackAddModal', { orderFromPurchase: this.purchase()?.id });
  }

  /** A purchase that is over stays as it is; of any other the phone may know an earlier state. */
  private async fetch(): Promise<PurchaseInfo> {
    // Reads the kept reply for its state alone: whether the purchase was already over decides how
    // the API is asked.
    const known = (await this.stored())?.purchase;
    // The second argument is true when no reply is kept, or when the kept one shows a purchase
    // that is not completed.
    return this.api.purchaseInfo({ purchase_id: this.purchaseId() }, !known || !isCompleted(known));
  }

  private async stored(): Promise<PurchaseInfo | undefined> {
    const request = { purchase_id: this.purchaseId() };
    return (await this.replies.read<PurchaseInfo>('purchase-info', request))?.response;
  }

  private addressInWords(): string {
    const { city, street, house, apartment } = this.data.value()?.order?.delivery_address ?? {};
    // Missing parts drop out together with their labels and commas: a city and a street without
    // house or apartment give two parts and one comma. The house is also left out where the
    // organization delivers to auditoriums. No-break spaces hold a label and its number together.
    // Without an address the result is an empty string.
    return [
      city,
      street && `${this.text('streetShort')} ${street}`,
      house && !this.org.rules.deliversToAuditoriums && `${this.text('building')}\u00a0${house}`,
      apartment && `${this.text('apartmentShort')}\u00a0${apartment}`,
    ]
      .filter(Boolean)
      .join(', ');
  }

  private text(name: string): string {
    return this.texts.getVariable(`modal.purchaseShow.address.${name}`);
  }
}
