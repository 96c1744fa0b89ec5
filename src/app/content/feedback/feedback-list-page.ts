/*
 * Shows the buyer's reviews as cards, with date, stars and, where they are given, the sale point
 * and the message. The entries come from the route's page data through a computed signal, so the
 * page keeps no copy that could grow stale. When there are none, an invitation stands in their
 * place, and its button opens the review form. Once that form is gone the same page data is
 * refreshed, and a new review reaches the cards by the same path.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { calendarOutline, locationOutline, star } from 'ionicons/icons';
import { DatexPipe } from '../../core/formatting/datex-pipe';
import { NavService } from '../../core/navigation/nav-service';
import type { PageData } from '../../core/page-data/page-data';
import type { BrandRatingItem } from '../../core/records/pages';
import { VarTextPipe } from '../../core/texts/var-text-pipe';
import { EmptyState } from '../../ui/empty/empty-state';
import { PageFrame } from '../../ui/page/page-frame';

/** What the buyer has said about visits and orders. */
@Component({
  selector: 'app-feedback',
  imports: [DatexPipe, EmptyState, IonIcon, PageFrame, VarTextPipe],
  template: `
    <app-page-frame menuItem="feedback" [heading]="'rating.header.title' | var_text">
      @for (item of list(); track $index) {
        <article class="app-surface">
          <header>
            <span class="about">
              <span>
                <ion-icon aria-hidden="true" [icon]="icons.calendarOutline" />
                {{ item.date | datex: 'dd.MM.yyyy' }}
              </span>
              @if (item.sale_poin_name) {
                <span>
                  <ion-icon aria-hidden="true" [icon]="icons.locationOutline" />
                  {{ item.sale_poin_name }}
                </span>
              }
            </span>
            <b [attr.aria-label]="item.rating + ' из 5'">{{ item.rating }}</b>
            <ion-icon class="star" aria-hidden="true" [icon]="icons.star" />
          </header>
          @if (item.message) {
            <p>{{ item.message }}</p>
          }
        </article>
      } @empty {
        <app-empty-state
          icon="star"
          heading="Отзывов пока нет"
          text="Расскажите, как прошёл ваш визит"
          [actionLabel]="'modal.feedbackAdd.header.text' | var_text"
          (action)="leaveFeedback()"
        />
      }
    </app-page-frame>
  `,
  styles: `
    article {
      overflow: hidden;
      margin: var(--app-space-12) var(--app-space-16);
      box-shadow: var(--app-shadow);
    }

    header {
      display: flex;
      align-items: center;
      gap: var(--app-space-4);
      padding: var(--app-space-12) var(--app-space-16);
      background: var(--app-element-background-color);
      color: var(--app-element-text-color);
    }

    .about {
      display: flex;
      flex: 1;
      flex-direction: column;
      gap: var(--app-space-4);
      min-width: 0;
      margin-inline-end: var(--app-space-8);
      font-size: var(--app-text-small);
      overflow-wrap: anywhere;
    }

    .about ion-icon {
      font-size: 16px;
      vertical-align: -3px;
    }

    b {
      font-size: 1.5625rem;
      font-weight: 800;
      line-height: 1;
    }

    p {
      margin: 0;
      padding: var(--app-space-12) var(--app-space-16) var(--app-space-16);
      overflow-wrap: anywhere;
      white-space: pre-line;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FeedbackListPage {
  private readonly nav = inject(NavService);

  /** From the route. */
  readonly data = input.required<PageData<{ list: BrandRatingItem[] }>>();

  /**
   * The template reaches only members of the class, not the imports of the module, so the icons
   * have to be handed over here.
   */
  protected readonly icons = { calendarOutline, locationOutline, star };
  protected readonly list = computed(() => this.data().content().list);

  /**
   * The refresh has to wait until the modal is closed: begun earlier, it could fetch the list
   * before the review has been sent.
   */
  protected async leaveFeedback() {
    // No purchase is passed along, so the form starts from the newest purchases instead of a
    // particular one.
    await this.nav.openModal('FeedbackAddModal');
    // In any case: of a review that has arrived perhaps only the reply was lost.
    await this.data().refresh();
  }
}
