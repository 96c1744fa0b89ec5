/*
 * Keeps the bare digits in `code` and derives from them what the field shows. Typing goes through
 * `digitsOf` into `code`, and `inputCode` spaces the digits out again for the field's value. The
 * mask and the placeholder both come from `codeLength`, so they change together.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  ElementRef,
  input,
  model,
  output,
  viewChild,
} from '@angular/core';
import { MaskitoDirective } from '@maskito/angular';
import { maskedInput } from '../../core/phone/masked-input';
import { codeMask, digitsOf, phoneMaskPlaceholder } from '../../core/phone/phone-mask';

/** Takes a short code of digits, which the phone may fill in from a message. Missing digits show as "_". */
@Component({
  selector: 'app-code-field',
  imports: [MaskitoDirective],
  template: `
    <span class="slots" aria-hidden="true">{{ missingDigits() }}</span>
    <input
      #field
      type="tel"
      inputmode="numeric"
      pattern="[0-9]*"
      autocomplete="one-time-code"
      enterkeyhint="done"
      [attr.aria-label]="label()"
      [maskito]="mask()"
      [placeholder]="placeholder()"
      [value]="inputCode()"
      (input)="code.set(digitsOf(field.value))"
      (keydown.enter)="entered.emit()"
    />
  `,
  styleUrl: './code-field.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { '[style.--signs]': 'placeholder().length' },
})
export class CodeField {
  readonly codeLength = input.required<number>();
  readonly label = input('');
  /** The digits alone. */
  readonly code = model('');
  /** The guest has pressed the keyboard's own button. */
  readonly entered = output();

  private readonly field = viewChild.required<ElementRef<HTMLInputElement>>('field');

  /**
   * A template reaches only members of its class, hence this field for an imported function.
   */
  protected readonly digitsOf = digitsOf;
  protected readonly mask = computed(() => maskedInput(codeMask(this.codeLength())));
  protected readonly placeholder = computed(() => phoneMaskPlaceholder(codeMask(this.codeLength()), '_'));
  /**
   * "1234" becomes "1 2 3 4".
   */
  protected readonly inputCode = computed(() => [...this.code()].join(' '));
  /**
   * For "12" the field holds "1 2", three signs: three spaces stand in for them, and the
   * placeholder follows from its fourth sign on. With no digits this is empty, as the field then
   * shows its own placeholder.
   */
  protected readonly missingDigits = computed(() => {
    const { length } = this.inputCode();
    return length ? ' '.repeat(length) + this.placeholder().slice(length) : '';
  });

  /**
   * Needs the view to exist: a required `viewChild` throws when it is read earlier.
   */
  focus() {
    this.field().nativeElement.focus();
  }
}
