/*
 * Draws the progress bar and the text below it from the signals of BuyerStanding, and holds no
 * state of its own. Without levels it stays empty, which also keeps the bar from a width of NaN,
 * as the percentage divides by their number. An empty list of leftovers means the highest level. A
 * lone dash is still a leftover, so the label for the next status stays above it.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { VarTextPipe } from '../../core/texts/var-text-pipe';
import { BuyerStanding } from './buyer-standing';

/** How far the buyer has come on the ladder of levels, and what is missing for the next one. */
@Component({
  selector: 'app-way-to-next-status',
  imports: [VarTextPipe],
  template: `
    @if (standing.groupsList().length) {
      <span class="progress"><span [style.width.%]="standing.progress()"></span></span>
      @if (standing.nextGroupLeftovers().length) {
        {{ 'profile.balance.nextStatusLabel' | var_text }}
        @for (leftover of standing.nextGroupLeftovers(); track $index) {
          <span class="leftover">{{ leftover }}</span>
        }
      } @else {
        {{ 'modal.profileStatus.maxStatusText' | var_text }}
      }
    }
  `,
  styles: `
    :host {
      display: block;
      width: 100%;
      color: var(--app-muted-text-color);
      font-size: var(--app-text-small);
    }

    .progress {
      display: block;
      overflow: hidden;
      height: 4px;
      margin: var(--app-space-4) 0 var(--app-space-8);
      border-radius: var(--app-radius-round);
      background: var(--app-line-color);

      span {
        display: block;
        height: 100%;
        border-radius: inherit;
        background: var(--app-surface-icon-color);
      }
    }

    .leftover {
      display: block;
      color: var(--app-text-color);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class WayToNextStatus {
  /**
   * Provided in root, so the dashboard and this bar read the same computed values.
   */
  protected readonly standing = inject(BuyerStanding);
}
