import { ChangeDetectionStrategy, Component, input } from '@angular/core';

/**
 * The head of a sheet about something that the guest has earned. What it contains stands at its end:
 *
 *     <app-reward-heading icon="gift" heading="Подарки" />
 */
@Component({
  selector: 'app-reward-heading',
  template: `
    <span class="emblem"><i aria-hidden="true" [class]="'app-icon-' + icon()"></i></span>
    <h1>{{ heading() }}</h1>
    <ng-content />
  `,
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      gap: var(--app-space-8) var(--app-space-12);
      margin-bottom: var(--app-space-16);
    }

    .emblem {
      display: flex;
      padding: var(--app-space-8);
      border-radius: var(--app-radius-small);
      background: color-mix(in srgb, var(--app-surface-icon-color) 12%, transparent);
      color: var(--app-surface-icon-color);
      font-size: 1.5rem;
    }

    h1 {
      flex: 1 1 8rem;
      margin: 0;
      font-size: var(--app-text-title);
      font-weight: 700;
      line-height: 1.25;
      text-wrap: balance;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RewardHeading {
  /** An icon of the platform's set: "gift" for `app-icon-gift`. */
  readonly icon = input.required<string>();
  readonly heading = input.required<string>();
}
