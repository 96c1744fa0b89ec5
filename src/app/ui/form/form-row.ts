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
})
export class FormRow {
  readonly label = input.required<string>();
  /** Id of the field that a tap on the label leads to. */
  readonly for = input('');
  readonly required = input(false, { transform: booleanAttribute });
}
