import { ChangeDetectionStrategy, Component, computed, inject, input, OnInit, signal } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { attach, chevronForward, close, star } from 'ionicons/icons';
import { ApiService } from '../../core/api/api-service';
import { OrgService } from '../../core/brands/org-service';
import { AlertService } from '../../core/dialogs/alert-service';
import { showDate } from '../../core/formatting/dates';
import { reportVisit } from '../../core/marketing/report-visit';
import { NavService } from '../../core/navigation/nav-service';
import { ValidateService } from '../../core/phone/validate-service';
import { PlatformService } from '../../core/platform/platform-service';
import type { Id } from '../../core/records/common';
import type { PurchaseHistoryItem } from '../../core/records/history';
import { BusyAction } from '../../core/requests/guards';
import { AppSettingsStateService } from '../../core/settings/app-settings-state-service';
import { SheetHandle } from '../../core/sheets/sheet-handle';
import { VarTextPipe } from '../../core/texts/var-text-pipe';
import { VariablesStateService } from '../../core/texts/variables-state-service';
import { ShopSettingsStore } from '../../order/settings/shop-settings-store';
import { AppButton } from '../../ui/button/app-button';
import { AppChoice } from '../../ui/form/app-choice';
import { SheetFrame } from '../../ui/sheet/sheet-frame';
import { FeedbackPhotos } from './feedback-photos';
import { FeedbackThanks } from './feedback-thanks';
import { type FeedbackType, offeredTypes, typeOf } from './rated-purchases';

/** Enough for the whole history: a review may be about any purchase. */
const limit = 100_000;
const longestMessage = 1000;

const labels: Record<FeedbackType, { type: string; choose: string; dataAction: string }> = {
  restaurant: { type: 'rating-write-message.shop-type', choose: '', dataAction: 'point' },
  takeAway: {
    type: 'order.type.takeaway',
    choose: 'modal.feedbackAdd.pointSelect.buttonTakeAway',
    dataAction: 'pickup',
  },
  delivery: {
    type: 'order.type.delivery',
    choose: 'modal.feedbackAdd.pointSelect.buttonDelivery',
    dataAction: 'delivery',
  },
};

type RatedOrder = Pick<PurchaseHistoryItem, 'id' | 'date' | 'payment_amount'>;

/** The guest rates a visit or an order, in stars, words and photos. */
@Component({
  selector: 'app-feedback-add',
  imports: [AppButton, AppChoice, IonIcon, IonSpinner, SheetFrame, VarTextPipe],
  providers: [FeedbackPhotos],
  templateUrl: './feedback-add-modal.html',
  styleUrl: './feedback-add-modal.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FeedbackAddModal implements OnInit {
  private readonly alert = inject(AlertService);
  private readonly api = inject(ApiService);
  private readonly nav = inject(NavService);
  private readonly platform = inject(PlatformService);
  private readonly settings = inject(ShopSettingsStore);
  private readonly texts = inject(VariablesStateService);
  private readonly thanks = inject(FeedbackThanks);
  private readonly validate = inject(ValidateService);
  protected readonly photos = inject(FeedbackPhotos);
  protected readonly sheet = inject<SheetHandle<'FeedbackAddModal'>>(SheetHandle);

  /** The purchase from which the form was opened. */
  readonly orderFromPurchase = input<Id>();

  protected readonly icons = { attach, chevronForward, close, star };
  protected readonly labels = labels;
  protected readonly longestMessage = longestMessage;
  protected readonly stars = [1, 2, 3, 4, 5];
  protected readonly brandName = inject(OrgService).rules.nameOnFeedback;
  protected readonly showTextArea = inject(AppSettingsStateService).is_feedback_text_enable;
  protected readonly isFeedbackEnabled = computed(() => !this.settings.is_feedback_disabled);
  protected readonly feedbackTypes = computed(() => offeredTypes(this.settings));

  protected readonly loading = signal(true);
  protected readonly currentFeedbackType = signal<FeedbackType>('restaurant');
  protected readonly salePointSelected = signal<{ id: Id; name: string } | undefined>(undefined);
  private readonly orders = signal<Partial<Record<FeedbackType, RatedOrder>>>({});
  protected readonly rating = signal(5);
  protected readonly ratingMessage = signal('');
  protected readonly sending = new BusyAction();
  /** Settles when the form knows the purchase that the guest comes from. */
  private originIsKnown = Promise.resolve();

  protected readonly subject = computed(() => {
    const type = this.currentFeedbackType();
    return type === 'restaurant' ? this.visitInWords() : this.orderInWords(type);
  });

  constructor() {
    reportVisit('feedback-add-modal');
  }

  ngOnInit() {
    const suggested = this.suggestPurchases();
    if (this.orderFromPurchase()) this.originIsKnown = suggested;
  }

  protected async chooseSubject() {
    const type = this.currentFeedbackType();
    if (type === 'restaurant') {
      const currentSalePointId = this.salePointSelected()?.id;
      const salePoint = await this.nav.openModal('SalePointListModal', { currentSalePointId });
      if (typeof salePoint === 'object') this.salePointSelected.set(salePoint);
      return;
    }
    const order = await this.nav.openModal('OrderListModal', { isDelivery: type === 'delivery' });
    if (typeof order === 'object') this.chooseOrder(type, order);
  }

  /** The field's own limit stops typing, but not what is pasted by a script or a keyboard. */
  protected validateMaxLength(field: HTMLTextAreaElement) {
    field.value = this.validate.validateMaxLength(field.value, longestMessage);
    this.ratingMessage.set(field.value);
  }

  /** A browser's own chooser offers the camera, too. */
  protected onAddPhotoClick(chooser: HTMLInputElement) {
    if (!this.photos.hasPlace()) return;
    if (this.platform.isNativePlatform()) void this.photos.ask();
    else chooser.click();
  }

  protected fileChangeHandler(chooser: HTMLInputElement) {
    const [picture] = Array.from(chooser.files ?? []);
    if (picture) void this.photos.add(picture);
    // The same picture may be chosen once more.
    chooser.value = '';
  }

  /** A photo that is on its way belongs to the review. */
  protected async save() {
    if (this.photos.isUploading()) return;
    await this.sending.run(async () => {
      this.sheet.allowClosing(false);
      try {
        await this.originIsKnown;
        await this.api.sendBrandRating(this.feedback());
      } catch (error) {
        return void this.alert.errorOfSending(error, 'modal.feedbackAdd.lostReply');
      } finally {
        this.sheet.allowClosing(true);
      }
      await this.sheet.close('success');
      void this.thanks.thank(this.rating());
    });
  }

  private feedback() {
    const type = this.currentFeedbackType();
    return {
      salePointId: type === 'restaurant' ? (this.salePointSelected()?.id ?? null) : null,
      orderId: this.orders()[type]?.id ?? null,
      rating: this.rating(),
      message: this.ratingMessage(),
      type,
      images: this.photos.all().flatMap(({ imageId }) => imageId ?? []),
    };
  }

  /** The purchase that the guest comes from, or else the newest of each kind. What they have chosen by now stays. */
  private async suggestPurchases() {
    try {
      const { list = [] } = await this.api.purchaseList({ limit });
      for (const type of this.feedbackTypes()) {
        const newest = list.find((purchase) => typeOf(purchase) === type);
        if (newest) this.suggest(type, newest);
      }
      const origin = String(this.orderFromPurchase() ?? '');
      const purchase = list.find(({ id }) => String(id) === origin);
      if (!purchase) return;
      // Whoever has ordered ahead came to the venue.
      const type = typeOf(purchase) ?? 'restaurant';
      this.suggest(type, purchase, true);
      this.currentFeedbackType.set(type);
    } catch (error) {
      console.error('No purchases to suggest', error);
    } finally {
      this.loading.set(false);
    }
  }

  private suggest(type: FeedbackType, purchase: PurchaseHistoryItem, isWanted = false) {
    if (type !== 'restaurant') {
      if (isWanted || !this.orders()[type]) this.chooseOrder(type, purchase);
      return;
    }
    const { physical_sale_point_id: id, physical_sale_point_name: name } = purchase;
    const salePoint = id ? { id, name: name ?? '' } : undefined;
    if (isWanted || !this.salePointSelected()) this.salePointSelected.set(salePoint);
  }

  private chooseOrder(type: FeedbackType, order: RatedOrder) {
    this.orders.update((orders) => ({ ...orders, [type]: order }));
  }

  private visitInWords(): string {
    const name = this.salePointSelected()?.name;
    return name || `${this.text('global.selectLabel')} ${this.text(labels.restaurant.type)}`;
  }

  private orderInWords(type: FeedbackType): string {
    const order = this.orders()[type];
    if (!order) return this.text(labels[type].choose);
    const sum = `${order.payment_amount} ${this.text('global.currencyTextShort')}`;
    return `${this.text('modal.feedbackAdd.pointSelect.labelPeriod')} ${showDate(order.date, 'dd.MM.yyyy')} (${sum})`;
  }

  private text(key: string): string {
    return this.texts.getVariable(key);
  }
}
