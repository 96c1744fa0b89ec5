/*
 * Shows one button as chosen or not from a single input, which sets the `active` class for the eye
 * and `aria-pressed` for a screen reader. It keeps no state and handles no tap: whoever places it
 * listens for the click and passes the new value.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';

/**
 * One of a few answers that stand side by side, as a rule in an `app-choice-tray`:
 * `<button type="button" appChoice [chosen]="…">…</button>`.
 */
@Component({
  selector: 'button[appChoice]',
  template: '<ng-content />',
  styles: `
    :host {
      /* As wide as one another while their words fit. */
      flex: 1 0 0;
      min-width: fit-content;
      min-height: var(--app-touch-size);
      padding: var(--app-space-4) var(--app-space-8);
      border: var(--app-choice-edge, 0) solid transparent;
      border-radius: var(--app-choice-radius, var(--app-radius-small));
      background: var(--app-choice-background, var(--app-placeholder-color)) padding-box;
      color: var(--app-text-color);
      font: inherit;
      font-size: var(--app-text-small);
    }

    :host(.active) {
      background-color: var(--app-element-background-color);
      color: var(--app-element-text-color);
      font-weight: 600;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { '[class.active]': 'chosen()', '[attr.aria-pressed]': 'chosen()' },
})
export class AppChoice {
  /**
   * False is written out as `aria-pressed="false"`, so the button is still announced as one that
   * can be pressed.
   */
  readonly chosen = input.required<boolean>();
}
