import { ChangeDetectionStrategy, Component } from '@angular/core';

/**
 * Holds the answers to one question where there are few, mostly two:
 *
 *     <app-choice-tray aria-label="Пол">
 *       <button type="button" appChoice [chosen]="…">…</button>
 *       …
 *     </app-choice-tray>
 */
@Component({
  selector: 'app-choice-tray',
  template: '<ng-content />',
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      border-radius: var(--app-radius);
      background: var(--app-placeholder-color);

      /* The whole tray can be tapped, and its edge shows round the answer. */
      --app-choice-edge: var(--app-space-4);
      --app-choice-radius: var(--app-radius);
      --app-choice-background: none;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { role: 'group' },
})
export class ChoiceTray {}
