/*
 * Runs the sheet in which a guest sets the parameters of an order. On opening, `ngOnInit` has
 * `OrderParamsChanges` fill the shared stores; computed signals derive from them which rows
 * appear, and effects propose a payment type and a card and update whether a comment is required.
 * `onNextClick` is the way out with a result: it checks the comment, closes with `true` and then
 * has the cart calculated anew.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  effect,
  inject,
  input,
  OnInit,
  signal,
} from '@angular/core';
import { AlertService } from '../../core/dialogs/alert-service';
import { reportVisit } from '../../core/marketing/report-visit';
import { SheetHandle } from '../../core/sheets/sheet-handle';
import { VariablesStateService } from '../../core/texts/variables-state-service';
import { VarTextPipe } from '../../core/texts/var-text-pipe';
import { ShopCartService } from '../../order/cart/shop-cart-service';
import { CartStore } from '../../order/params/cart-store';
import { PaymentTypesOnOffer } from '../../order/params/payment-types-on-offer';
import { LastPlace } from '../../order/place/last-place';
import { ShopSettingsStore } from '../../order/settings/shop-settings-store';
import { OrderDateTimeStateService } from '../../order/time/order-date-time-state-service';
import { ShownOrderTimeService } from '../../order/time/shown-order-time-service';
import type { OrderType } from '../../core/records/order-type';
import { OrderTypeStateService } from '../../order/type/order-type-state-service';
import { AppButton } from '../../ui/button/app-button';
import { SafeHtmlPipe } from '../../ui/html/safe-html-pipe';
import { SheetFrame } from '../../ui/sheet/sheet-frame';
import { OrderParamsAndPageService } from './order-params-and-page-service';
import { OrderParamsChanges } from './order-params-changes';
import { AddressRow } from './rows/address-row';
import { CommentField } from './rows/comment-field';
import { ContactRow } from './rows/contact-row';
import { DayOrderNote } from './rows/day-order-note';
import { sheetRowTexts } from './rows/order-row-texts';
import { OrderTypeBar } from './rows/order-type-bar';
import { PaymentRows } from './rows/payment-rows';
import { TimeRow } from './rows/time-row';

/**
 * Settles how, where and when an order is had before anything is in the cart; in its full form also who gets it and how
 * it is paid. Choices count at once: who swipes the sheet away keeps them, but the opener goes on only after "continue".
 */
@Component({
  selector: 'order-params-modal',
  imports: [
    AddressRow,
    AppButton,
    CommentField,
    ContactRow,
    DayOrderNote,
    OrderTypeBar,
    PaymentRows,
    SafeHtmlPipe,
    SheetFrame,
    TimeRow,
    VarTextPipe,
  ],
  templateUrl: './order-params-modal.html',
  styleUrl: './order-params-modal.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OrderParamsModal implements OnInit {
  private readonly alert = inject(AlertService);
  private readonly cart = inject(ShopCartService);
  private readonly dateTime = inject(OrderDateTimeStateService);
  private readonly settings = inject(ShopSettingsStore);
  private readonly sheet = inject<SheetHandle<'OrderParamsModal'>>(SheetHandle);
  private readonly shownTime = inject(ShownOrderTimeService);
  private readonly texts = inject(VariablesStateService);
  protected readonly cartStore = inject(CartStore);
  private readonly paymentTypes = inject(PaymentTypesOnOffer);
  protected readonly lastPlace = inject(LastPlace);
  protected readonly changes = inject(OrderParamsChanges);
  protected readonly defaults = inject(OrderParamsAndPageService);
  protected readonly orderType = inject(OrderTypeStateService);

  /** Only type, place and time. */
  readonly isSmall = input(false);
  /** The type that the opener has settled. */
  readonly type = input<OrderType | null>(null, { alias: 'orderType' });

  protected readonly keys = sheetRowTexts;
  /**
   * Off until the first press of "continue", so a fresh sheet doesn't complain about a comment
   * nobody has had time to write. It isn't reset afterwards, so from then on the complaint follows
   * the comment itself.
   */
  private readonly wasCommentChecked = signal(false);
  protected readonly isCommentMissing = computed(
    () => !this.isSmall() && this.wasCommentChecked() && this.defaults.isCommentMissing,
  );
  /**
   * The order of the cases matters. While the last place is still awaited, the address may be
   * empty only for the moment, so the shop's setting alone decides and the row doesn't vanish and
   * return. After that, a delivery without an address has no time to show.
   */
  protected readonly isTimeShown = computed(() => {
    if (this.lastPlace.isAwaited()) return this.shownTime.isShownByShop;
    if (this.orderType.isDelivery && this.cartStore.isAddressEmpty) return false;
    // Where the café is closed for long, the row says so: nothing else tells why the guest can't go on.
    const isKeptBack = this.settings.hide_mobile_app_delivery_time || !this.settings.hasDeliveryTime;
    // Being kept back counts only in the small form. With `hide_mobile_app_delivery_time` set and
    // `isShown` true, the small sheet drops the row and the full one keeps it.
    return this.shownTime.isShown && !(this.isSmall() && isKeptBack);
  });
  protected readonly isPaymentShown = computed(
    () => this.paymentTypes.correctPaymentTypesCount > 0 && !this.cartStore.isAddressEmpty,
  );

  constructor() {
    reportVisit('order-params-modal');
    // Effects are created here because `effect()` needs an injection context. Each runs again when
    // a signal it has read changes, so a method that returned early, such as `autoSetCard` before
    // the cards are loaded, gets another turn.
    effect(() => this.defaults.autoSetPaymentType());
    effect(() => this.defaults.autoSetCard());
    effect(() => this.defaults.autoSetRequiredComment());
  }

  ngOnInit() {
    // Not in the constructor, where the inputs aren't bound yet: `type()` would still be null
    // there, and `prepare` would fall back to the current or first offered type instead of the
    // opener's.
    this.changes.prepare(this.type());
  }

  protected async onNextClick() {
    // Set before the check, because `isCommentMissing` includes this flag: the other way round,
    // the first press would get through without a table number.
    this.wasCommentChecked.set(true);
    if (this.isCommentMissing()) {
      void this.alert.alert('', this.texts.getVariable('modal.orderParams.alert.tableNumber'));
      return;
    }
    // The menu below looks for news once this sheet is gone.
    this.dateTime.setChangedFlag(!this.dateTime.changedFlag);
    // `true` tells the opener to go on. The early return above never gets here, so a missing table
    // number keeps the sheet open.
    await this.sheet.close(true);
    // Started after the close and not awaited, so the calculation doesn't hold up the sheet.
    void this.cart.remoteCalcCart();
  }
}
