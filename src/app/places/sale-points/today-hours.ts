/*
 * Shows a notice, the opening period or nothing, depending on the day's record. Whether the place
 * works today is checked first, so a record with a falsy working_today reads as closed even if
 * is_all_day is set. The period appears only when both checks leave a day with limited hours.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import type { WorkingTimeToday } from '../../core/records/places';
import { VarTextPipe } from '../../core/texts/var-text-pipe';

/** When a sale point is open today. Says nothing where it never closes, or doesn't tell. */
@Component({
  selector: 'app-today-hours',
  imports: [VarTextPipe],
  template: `
    @if (today(); as today) {
      @if (!today.working_today) {
        <span class="closed">{{ 'modal.salePointFullInfo.errorNotWorkingToday' | var_text }}</span>
      } @else if (!today.is_all_day) {
        <span class="open">{{ today.period }}</span>
      }
    }
  `,
  styles: `
    :host {
      display: block;
      font-size: var(--app-text-small);
    }

    .open {
      color: var(--app-success-color);
    }

    .closed {
      color: var(--app-danger-color);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TodayHours {
  readonly today = input<WorkingTimeToday>();
}
