import { ChangeDetectionStrategy, Component, input } from '@angular/core';

/** One of a few answers that stand side by side: `<button type="button" appChoice [chosen]="…">…</button>`. */
@Component({
  selector: 'button[appChoice]',
  template: '<ng-content />',
  styles: `
    :host {
      flex: 1 0 auto;
      min-height: var(--app-touch-size);
      padding: var(--app-space-4) var(--app-space-8);
      border-radius: var(--app-radius-small);
      background: var(--app-placeholder-color);
      color: var(--app-text-color);
      font: inherit;
      font-size: var(--app-text-small);
    }

    :host(.active) {
      background: var(--app-element-background-color);
      color: var(--app-element-text-color);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { '[class.active]': 'chosen()', '[attr.aria-pressed]': 'chosen()' },
})
export class AppChoice {
  readonly chosen = input.required<boolean>();
}
