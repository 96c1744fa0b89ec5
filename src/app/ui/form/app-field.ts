/*
 * Ties the text of a native input to the `text` model in both directions: the model is written to
 * the element's value, and each input event brings the typed text back, filtered first if only
 * letters are wanted.
 */
import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  inject,
  input,
  model,
} from '@angular/core';
import { ValidateService } from '../../core/phone/validate-service';

/** A text field of a form: `<input appField type="email" [(text)]="email" />`. */
@Component({
  selector: 'input[appField]',
  template: '',
  styles: `
    :host {
      width: 100%;
      min-height: var(--app-touch-size);
      padding: 0 var(--app-field-inset, 0);
      border: 0;
      background: none;
      color: var(--app-text-color);
      font: inherit;
      text-overflow: ellipsis;
      outline: none;
    }

    :host::placeholder {
      color: var(--app-muted-text-color);
      opacity: 1;
    }

    :host:read-only {
      color: var(--app-muted-text-color);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { '[value]': 'text()', '(input)': 'takeText()' },
})
export class AppField {
  private readonly field = inject<ElementRef<HTMLInputElement>>(ElementRef).nativeElement;
  private readonly validate = inject(ValidateService);

  readonly text = model.required<string>();
  /** For names: everything else disappears while the guest types. */
  readonly lettersOnly = input(false, { transform: booleanAttribute });

  /**
   * Without `lettersOnly` nothing is awaited, and `text` is set while the input event is still
   * being handled. With it, `text` keeps its former value until the filter has answered.
   */
  protected async takeText() {
    const typed = this.field.value;
    this.text.set(this.lettersOnly() ? await this.validate.filterInputOnlyLetters(typed, this.field) : typed);
  }
}
