/*
 * Thanks the guest for a review and, after a good rating, offers to open the app's store page. The
 * steps wait for one another: first the thanks, then the question, then the store. Texts come from
 * one group of keys, completed by text().
 */
import { inject, Injectable } from '@angular/core';
import { ApiService } from '../../core/api/api-service';
import { AlertService } from '../../core/dialogs/alert-service';
import { StorePage } from '../../core/navigation/store-page';
import { PlatformService } from '../../core/platform/platform-service';
import { VariablesStateService } from '../../core/texts/variables-state-service';
import { NavigationActionService } from '../../actions/navigation-action-service';

/** From this rating on the guest is asked to praise the app in public. */
const goodRating = 4;

/** What follows a review, when its sheet is gone. */
@Injectable({ providedIn: 'root' })
export class FeedbackThanks {
  private readonly actions = inject(NavigationActionService);
  private readonly alert = inject(AlertService);
  private readonly api = inject(ApiService);
  private readonly platform = inject(PlatformService);
  private readonly store = inject(StorePage);
  private readonly texts = inject(VariablesStateService);

  async thank(rating: number): Promise<void> {
    await this.alert.alert(this.text('alertSuccess.header'), this.text('alertSuccess.message'));
    // The question stands last, so it is put only when the rating is high enough and there is a
    // store page to open. A 4 goes on, a 3 ends here.
    if (rating >= goodRating && this.store.address && (await this.wantsToRate())) this.openStore();
  }

  private wantsToRate() {
    return this.alert.confirm({
      message: this.text('alertRate.message') + (this.platform.isIos ? 'Apple Store' : 'Play Market'),
      noText: this.text('alertRate.noText'),
      yesText: this.text('alertRate.yesText'),
    });
  }

  private openStore() {
    // The platform only counts it.
    this.api.sendFeedbackToStore().catch((error: unknown) => console.warn(error));
    // On iOS this query opens the App Store's form for writing a review. It is simply appended, so
    // the address must not bring a query of its own.
    const form = this.platform.isIos ? '?action=write-review' : '';
    this.actions.doAction({ action: 'url_external', action_param: this.store.address + form });
  }

  private text(name: string): string {
    return this.texts.getVariable(`modal.feedbackAdd.${name}`);
  }
}
