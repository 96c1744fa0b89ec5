/*
 * Shows one article as a routed page, with the messages button in its frame and, below the text, a
 * button of the article's own. The route's loader fills the data input, from which the computed
 * item feeds the heading, the article, the inline CSS and the button. ContentTaps is provided
 * here, so it is created anew for this page.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import type { PageData } from '../../core/page-data/page-data';
import type { ContentItem } from '../../core/records/pages';
import { InlineCssComponentBase } from '../../core/styling/inline-css-component-base';
import { NavigationActionService } from '../../actions/navigation-action-service';
import { AppMetricaIdDirective } from '../../ui/analytics/app-metrica-id-directive';
import { AppButton } from '../../ui/button/app-button';
import { MessagesButtonComponent } from '../../ui/messages/messages-button-component';
import { PageFrame } from '../../ui/page/page-frame';
import { ContentArticle } from './content-article';
import { ContentTaps } from './content-taps';

/** An article with a page of its own. */
@Component({
  selector: 'app-content-show',
  imports: [AppButton, AppMetricaIdDirective, ContentArticle, MessagesButtonComponent, PageFrame],
  providers: [ContentTaps],
  template: `
    <app-page-frame menuItem="none" [heading]="item().title">
      <app-messages-button end appMetricaId="message-button-click" />
      <app-content-article wholeImages [item]="item()" />
      @if (item().button_text && item().button_action) {
        <div class="content-action">
          <button type="button" appButton id="content-button" (click)="clickButton()">
            {{ item().button_text }}
          </button>
        </div>
      }
    </app-page-frame>
  `,
  styles: `
    app-content-article {
      padding: var(--app-space-16) var(--app-space-16) 0;
    }

    .content-action {
      max-width: calc(28rem + 2 * var(--app-space-16));
      margin: 0 auto;
      padding: var(--app-space-16) var(--app-space-16) var(--app-space-24);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ContentShowPageComponent extends InlineCssComponentBase {
  private readonly actions = inject(NavigationActionService);

  /** From the route. */
  readonly data = input.required<PageData<ContentItem>>();

  /**
   * content is called inside the computed, so a new value from either data or content reaches the
   * template.
   */
  protected readonly item = computed(() => this.data().content());

  /**
   * Hands the article's own CSS to the base class.
   */
  protected override inlineCss() {
    return this.item().custom_css;
  }

  /**
   * The template draws the button only when both its text and its action are filled. Unlike the
   * button in the sheet, this one has nothing to close first, so the action starts at once.
   */
  protected clickButton() {
    const { button_action: action, button_action_param: action_param } = this.item();
    this.actions.doAction({ action, action_param });
  }
}
