/*
 * Loads one article by its id and shows it in a sheet, under either of two element names. The
 * inputs are ready at ngOnInit, which starts the load; the result feeds data, and from there the
 * article, its CSS and its button. A tap on the button closes the sheet first and starts the
 * action only if that succeeded.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, OnInit } from '@angular/core';
import { ApiService } from '../../core/api/api-service';
import { OrgService } from '../../core/brands/org-service';
import { reportVisit } from '../../core/marketing/report-visit';
import type { Id } from '../../core/records/common';
import type { ContentItem } from '../../core/records/pages';
import { Loaded } from '../../core/requests/loaded';
import { SheetHandle } from '../../core/sheets/sheet-handle';
import { closeParentsToo } from '../../core/sheets/sheet-table';
import { InlineCssComponentBase } from '../../core/styling/inline-css-component-base';
import { VarTextPipe } from '../../core/texts/var-text-pipe';
import { NavigationActionService } from '../../actions/navigation-action-service';
import { AppMetricaIdDirective } from '../../ui/analytics/app-metrica-id-directive';
import { AppButton } from '../../ui/button/app-button';
import { EmptyState } from '../../ui/empty/empty-state';
import { SheetFrame } from '../../ui/sheet/sheet-frame';
import { ContentArticle } from './content-article';
import { ContentTaps } from './content-taps';

/** One page of the brand: pictures or a video, a text and a button that leads on. */
@Component({
  selector: 'tmq-default-content-modal, tmq-varnel-content-modal',
  imports: [AppButton, AppMetricaIdDirective, ContentArticle, EmptyState, SheetFrame, VarTextPipe],
  providers: [ContentTaps],
  templateUrl: './default-content-modal-component.html',
  styleUrl: './default-content-modal-component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DefaultContentModalComponent extends InlineCssComponentBase implements OnInit {
  private readonly actions = inject(NavigationActionService);
  private readonly api = inject(ApiService);
  private readonly offersBonuses = inject(OrgService).rules.articlesOfferBonuses;
  protected readonly sheet = inject(SheetHandle);

  readonly itemId = input<Id>('');
  readonly galvoriaDisableImg = input(false);

  /**
   * Takes a function, so itemId is read when loading begins and not at construction, when it would
   * still be empty.
   */
  protected readonly content = new Loaded(() => this.fetch());
  /**
   * An empty object stands in until the article is there, so readers need no check for a missing
   * value.
   */
  protected readonly data = computed(() => this.content.value() ?? {});

  constructor() {
    super();
    reportVisit(this.offersBonuses ? 'varnel-content-modal' : 'default-content-modal');
  }

  ngOnInit() {
    void this.content.load();
  }

  protected override inlineCss() {
    return this.data().custom_css;
  }

  protected async clickButton() {
    const { button_action: action = '', button_action_param: action_param } = this.data();
    // Such an article gives way to its action alone: what it was opened from stays.
    const closed = await this.sheet.close(this.offersBonuses ? undefined : closeParentsToo);
    // A second tap during closing gets false from close, so the action doesn't run twice.
    if (closed) this.actions.doAction({ action, action_param });
  }

  /**
   * Throws for an empty id as well as for a reply without an item, so both are shown as a failed
   * load.
   */
  private async fetch(): Promise<Partial<ContentItem>> {
    const reply = this.itemId() ? await this.api.contentItem(this.itemId()) : undefined;
    if (!reply?.item) throw new Error('There is nothing to show');
    // A ratio that is missing, zero or no number becomes 1, so pictures are cropped to squares;
    // '1.5' becomes 1.5.
    return { ...reply.item, image_ratio: Number(reply.item.image_ratio) || 1 };
  }
}
