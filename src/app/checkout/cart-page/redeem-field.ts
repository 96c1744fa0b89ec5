import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  input,
  output,
  viewChild,
} from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { chevronForward } from 'ionicons/icons';
import { digitsOf } from '../../core/phone/phone-mask';

/**
 * Takes what the guest wants to have taken off the sum: typed, sent with the button beside it, and given back with a
 * cross. A line below says what has become of it.
 */
@Component({
  selector: 'app-redeem-field',
  imports: [IonIcon, IonSpinner],
  template: `
    <div class="frame" [class.success]="look() === 'success'" [class.invalid]="look() === 'invalid'">
      <input
        #field
        type="text"
        autocomplete="off"
        enterkeyhint="done"
        [attr.inputmode]="digitsOnly() ? 'numeric' : null"
        [attr.aria-label]="label()"
        [attr.aria-invalid]="look() === 'invalid' || null"
        [attr.maxlength]="digitsOnly() ? null : maxLength()"
        [placeholder]="placeholder()"
        [readOnly]="isFixed()"
        [value]="text()"
        (input)="take()"
        (keydown.enter)="submit()"
      />
      @if (!isFixed()) {
        @switch (step()) {
          @case ('typing') {
            <button type="button" class="send" [disabled]="!text().trim()" (click)="submit()">
              {{ action() }}<ion-icon aria-hidden="true" [icon]="arrow" />
            </button>
          }
          @case ('asked') {
            <ion-spinner name="crescent" aria-label="Проверяем" />
          }
          @case ('answered') {
            <button type="button" [attr.aria-label]="'Убрать: ' + text()" (click)="withdrawn.emit()">
              <i class="app-icon-close" aria-hidden="true"></i>
            </button>
          }
        }
      }
    </div>
    <p aria-live="polite" [class.success]="look() === 'success'">{{ message() }}</p>
  `,
  styleUrl: './redeem-field.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RedeemField {
  private readonly field = viewChild.required<ElementRef<HTMLInputElement>>('field');

  readonly label = input.required<string>();
  readonly placeholder = input.required<string>();
  /** What the button says. */
  readonly action = input.required<string>();
  readonly text = input.required<string>();
  readonly step = input.required<'typing' | 'asked' | 'answered'>();
  readonly look = input<'success' | 'invalid'>();
  readonly message = input('');
  readonly maxLength = input.required<number>();
  readonly digitsOnly = input(false, { transform: booleanAttribute });
  /** The guest reads it but has no say in it. */
  readonly isFixed = input(false);

  readonly typed = output<string>();
  readonly submitted = output();
  readonly withdrawn = output();

  protected readonly arrow = chevronForward;

  /** Of what is pasted the field keeps the digits, and not only their beginning. */
  protected take() {
    const field = this.field().nativeElement;
    if (this.digitsOnly()) field.value = digitsOf(field.value).slice(0, this.maxLength());
    this.typed.emit(field.value);
  }

  protected submit() {
    if (this.step() === 'typing' && this.text().trim()) this.submitted.emit();
  }
}
