import { ChangeDetectionStrategy, Component, computed, inject, input, OnInit, signal } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { attach, chevronForward, close, star } from 'ionicons/icons';
import { ApiService } from '../../core/api/api-service';
import { OrgService } from '../../core/brands/org-service';
import { AlertService } from '../../core/dialogs/alert-service';
import { reportVisit } from '../../core/marketing/report-visit';
import { ValidateService } from '../../core/phone/validate-service';
import { PlatformService } from '../../core/platform/platform-service';
import type { Id } from '../../core/records/common';
import { BusyAction, waitAMoment } from '../../core/requests/guards';
import { AppSettingsStateService } from '../../core/settings/app-settings-state-service';
import { SheetHandle } from '../../core/sheets/sheet-handle';
import { VarTextPipe } from '../../core/texts/var-text-pipe';
import { ShopSettingsStore } from '../../order/settings/shop-settings-store';
import { AppButton } from '../../ui/button/app-button';
import { AppChoice } from '../../ui/form/app-choice';
import { ChoiceTray } from '../../ui/form/choice-tray';
import { SheetFrame } from '../../ui/sheet/sheet-frame';
import { FeedbackPhotos } from './feedback-photos';
import { FeedbackThanks } from './feedback-thanks';
import type { FeedbackType } from './rated-purchases';
import { RatedSubject } from './rated-subject';

const longestMessage = 1000;

/** Besides its name, how outside tools find each type, and what is chosen for it. */
const labels: Record<FeedbackType, { text: string; dataAction: string; chooserId: string }> = {
  restaurant: {
    text: 'rating-write-message.shop-type',
    dataAction: 'point',
    chooserId: 'feedback-choose-sale-point',
  },
  takeAway: {
    text: 'order.type.takeaway',
    dataAction: 'pickup',
    chooserId: 'feedback-choose-takeaway-order',
  },
  delivery: {
    text: 'order.type.delivery',
    dataAction: 'delivery',
    chooserId: 'feedback-choose-delivery-order',
  },
};

/** By these, too, they know the stars that are still to be given. */
const starNames = ['one', 'two', 'three', 'four', 'five'];

/** The guest rates a visit or an order, in stars, words and photos. */
@Component({
  selector: 'app-feedback-add',
  imports: [AppButton, AppChoice, ChoiceTray, IonIcon, IonSpinner, SheetFrame, VarTextPipe],
  providers: [FeedbackPhotos, RatedSubject],
  templateUrl: './feedback-add-modal.html',
  styleUrl: './feedback-add-modal.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FeedbackAddModal implements OnInit {
  private readonly alert = inject(AlertService);
  private readonly api = inject(ApiService);
  private readonly platform = inject(PlatformService);
  private readonly settings = inject(ShopSettingsStore);
  private readonly thanks = inject(FeedbackThanks);
  private readonly validate = inject(ValidateService);
  protected readonly photos = inject(FeedbackPhotos);
  protected readonly sheet = inject<SheetHandle<'FeedbackAddModal'>>(SheetHandle);
  protected readonly subject = inject(RatedSubject);

  /** The purchase from which the form was opened. */
  readonly orderFromPurchase = input<Id>();

  protected readonly icons = { attach, chevronForward, close, star };
  protected readonly labels = labels;
  protected readonly longestMessage = longestMessage;
  protected readonly stars = starNames.map((name, index) => ({
    number: index + 1,
    id: `feedback-rate-${name}-star`,
  }));
  protected readonly brandName = inject(OrgService).rules.nameOnFeedback;
  protected readonly showTextArea = inject(AppSettingsStateService).is_feedback_text_enable;
  protected readonly isFeedbackEnabled = computed(() => !this.settings.is_feedback_disabled);

  protected readonly rating = signal(5);
  protected readonly ratingMessage = signal('');
  protected readonly suggesting = new BusyAction();
  private suggested?: Promise<void>;
  protected readonly sending = new BusyAction();

  constructor() {
    reportVisit('feedback-add-modal');
  }

  ngOnInit() {
    this.suggested = this.suggesting.run(() => waitAMoment(this.subject.suggest(this.orderFromPurchase())));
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
        // Whoever comes from a purchase rates that one, and has no need to wait until the form shows it.
        if (this.orderFromPurchase()) await this.suggested;
        await this.api.sendBrandRating({
          ...this.subject.ids(),
          rating: this.rating(),
          message: this.ratingMessage(),
          images: this.photos.all().flatMap(({ imageId }) => imageId ?? []),
        });
      } catch (error) {
        return void this.alert.errorOfSending(error, 'modal.feedbackAdd.lostReply');
      } finally {
        this.sheet.allowClosing(true);
      }
      await this.sheet.close('success');
      void this.thanks.thank(this.rating());
    });
  }
}
