/*
 * Shows a buyer how far the next loyalty level is, in the wording and with the icons of the brand.
 * The look is picked once, when the component is created, and it settles the CSS scope and the
 * name of the reported visit as well. The inputs flow through computed values into the picture,
 * the ladder of groups and the leftovers, so a new input needs no further call.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { OrgService } from '../../core/brands/org-service';
import { reportVisit } from '../../core/marketing/report-visit';
import type { StatusDataInfo } from '../../core/records/buyer';
import type { GroupTransitionLeftover } from '../../core/records/main-page';
import { InlineCssComponentBase } from '../../core/styling/inline-css-component-base';
import { VarTextPipe } from '../../core/texts/var-text-pipe';
import { VariablesStateService } from '../../core/texts/variables-state-service';
import { LinkyHtmlExtPipe } from '../../ui/html/linky-html-ext-pipe';
import { RewardHeading } from '../reward-heading';
import { ProfileStatusService } from './profile-status-service';
import { statusLookOf } from './status-looks';

const noPreviousLevel = ' - ';

/** What is missing for the next level, and the whole ladder; or the picture that the brand has in its place. */
@Component({
  selector:
    'tmq-default-profile-status-modal, tmq-brulavo-profile-status-modal, tmq-galvoria-profile-status-modal',
  imports: [LinkyHtmlExtPipe, RewardHeading, VarTextPipe],
  templateUrl: './status-levels.html',
  styleUrl: './status-levels.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class StatusLevels extends InlineCssComponentBase {
  private readonly status = inject(ProfileStatusService);
  private readonly texts = inject(VariablesStateService);
  protected readonly look = statusLookOf(inject(OrgService).brand);
  /**
   * Has to stand below look, because class fields are initialised in their written order. For the
   * brand "brulavo" it gives "tmq-brulavo-profile-status-modal".
   */
  protected override readonly cssScope = `tmq-${this.look.name}-profile-status-modal`;

  readonly data = input.required<Partial<GroupTransitionLeftover>>();
  readonly statusDataInfo = input.required<StatusDataInfo>();
  readonly group = input.required<string>();

  /** Only with all of its parts. */
  protected readonly picture = computed(() => {
    const { header_text, chain_image_url, additional_info_text } = this.statusDataInfo();
    // An empty string counts as missing too, so a single blank part gives undefined.
    return header_text && chain_image_url && additional_info_text
      ? { header_text, chain_image_url, additional_info_text }
      : undefined;
  });
  protected readonly groupsList = computed(() => this.status.createGroups(this.data(), this.group()));
  protected readonly nextGroupLeftover = computed(() => {
    const { transition_up, max_level_achieved } = this.data();
    // An absent or empty list becomes the dash alone, so the service is asked only about a list
    // with something in it.
    const leftovers = transition_up?.length
      ? this.status.getNeighbourGroupLeftover(transition_up)
      : [noPreviousLevel];
    if (!max_level_achieved) return leftovers;
    // One line replaces the leftovers here. Other looks keep them and add the text after them:
    // without transitions that makes the dash, then the text.
    if (this.look.topLevelStandsAlone) return ['Максимальный статус'];
    return [...leftovers, this.texts.getVariable('modal.profileStatus.maxStatusText')];
  });

  constructor() {
    super();
    // Uses the look and none of the inputs: a required input can't be read yet in a constructor.
    reportVisit(`${this.look.name}-profile-status-modal`);
  }

  protected override inlineCss(): string {
    const { header_custom_css, additional_info_custom_css } = this.statusDataInfo();
    // Anything but a string is dropped before joining; if neither part is one, the result is an
    // empty string.
    const css = [header_custom_css, additional_info_custom_css].filter((part) => typeof part === 'string');
    return css.join('');
  }
}
