/*
 * Wraps a native checkbox in its label, so that a tap on the words ticks it as well. The browser
 * changes the box first; the change event then copies its state into `checked`, from where a
 * two-way binding carries it on.
 */
import { booleanAttribute, ChangeDetectionStrategy, Component, input, model } from '@angular/core';

/** A row of a form that is ticked or not: `<app-check-row label="Получать чеки" [(checked)]="receipts" />`. */
@Component({
  selector: 'app-check-row',
  template: `
    <label>
      {{ label() }}
      <input
        #box
        type="checkbox"
        [checked]="checked()"
        [disabled]="disabled()"
        (change)="checked.set(box.checked)"
      />
    </label>
  `,
  styles: `
    :host {
      display: block;
    }

    label {
      display: flex;
      align-items: center;
      justify-content: space-between;
      gap: var(--app-space-12);
      box-sizing: border-box;
      min-height: 53px;
      padding: var(--app-space-8) 0;
      border-bottom: 1px solid var(--app-line-color);
    }

    input {
      flex: none;
      width: 24px;
      height: 24px;
      margin: 0;
      accent-color: var(--app-element-background-color);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CheckRow {
  readonly label = input.required<string>();
  readonly checked = model.required<boolean>();
  /**
   * Stops the guest from ticking, not the host: a new `checked` from outside still shows. The bare
   * attribute `disabled` counts as true.
   */
  readonly disabled = input(false, { transform: booleanAttribute });
}
