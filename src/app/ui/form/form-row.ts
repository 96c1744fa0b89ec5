import { booleanAttribute, ChangeDetectionStrategy, Component, input } from '@angular/core';

/** A row of a form: its label, and beside it whatever takes the answer. */
@Component({
  selector: 'app-form-row',
  template: `
    <label [attr.for]="for() || null">
      {{ label() }}
      @if (required()) {
        <span aria-hidden="true">*</span>
      }
    </label>
    <div class="entry"><ng-content /></div>
  `,
  styleUrl: './form-row.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { '[class.stacked]': 'stacked()' },
})
export class FormRow {
  readonly label = input.required<string>();
  /** Id of the field that a tap on the label leads to. */
  readonly for = input('');
  /** The label stands above the answer: where several short ones stand side by side. */
  readonly stacked = input(false, { transform: booleanAttribute });
  readonly required = input(false, { transform: booleanAttribute });
}
