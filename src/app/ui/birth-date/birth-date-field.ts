/*
 * Shows a birth date on a button and lets the guest change it on a wheel inside a modal. A tap
 * sets isOpen, the modal's dismissal clears it, and a change on the wheel passes through choose()
 * into the birthDate model, which the button shows and the parent can bind to.
 */
import { ChangeDetectionStrategy, Component, input, model, signal } from '@angular/core';
import { IonDatetime } from '@ionic/angular/ion-datetime';
import { IonModal } from '@ionic/angular/ion-modal';
import { DatexPipe } from '../../core/formatting/datex-pipe';
import { describeSheet } from '../../core/sheets/describe-sheet';
import { VarTextPipe } from '../../core/texts/var-text-pipe';
import { SpokenDate } from '../form/spoken-date';

/**
 * A birth date as a button, which opens a wheel. The wheel starts on the latest date; whoever cancels it has chosen
 * nothing.
 */
@Component({
  selector: 'app-birth-date-field',
  imports: [DatexPipe, IonDatetime, IonModal, SpokenDate, VarTextPipe],
  template: `
    <button type="button" [id]="buttonId()" [class.empty]="!birthDate()" (click)="isOpen.set(true)">
      {{ birthDate() ? (birthDate() | datex: 'dd.MM.yyyy') : placeholder() }}
    </button>
    <ion-modal
      [attr.aria-label]="placeholder()"
      [breakpoints]="[0, 1]"
      [initialBreakpoint]="1"
      [isOpen]="isOpen()"
      (didDismiss)="isOpen.set(false)"
      (didPresent)="describeSheet($any($event.target))"
    >
      <ng-template>
        <ion-datetime
          presentation="date"
          size="cover"
          [locale]="'global.locale' | var_text"
          [preferWheel]="true"
          [firstDayOfWeek]="1"
          [min]="min()"
          [max]="max()"
          [value]="birthDate() || max()"
          [showDefaultButtons]="true"
          [doneText]="'global.selectLabel' | var_text"
          [cancelText]="'global.cancelLabel' | var_text"
          (ionChange)="choose($any($event.detail.value))"
        />
      </ng-template>
    </ion-modal>
  `,
  styleUrl: './birth-date-field.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BirthDateField {
  /** Year, month and day; empty while nothing is chosen. */
  readonly birthDate = model('');
  readonly min = input.required<string>();
  /**
   * Doubles as the wheel's starting value while birthDate is empty.
   */
  readonly max = input.required<string>();
  /**
   * Used twice: as the button's text while no date is chosen, and as the modal's accessible name.
   */
  readonly placeholder = input('');
  readonly buttonId = input('');

  /**
   * A template reaches only members of its class, so the imported function needs a field.
   */
  protected readonly describeSheet = describeSheet;
  /**
   * Has to return to false on every dismissal: if it stayed true, the next tap would set the same
   * value and the modal would not open again.
   */
  protected readonly isOpen = signal(false);

  protected choose(value: string) {
    // Keeps the first ten characters, so "2001-05-09T00:00:00" becomes "2001-05-09", and a plain
    // date stays as it is.
    this.birthDate.set(value.slice(0, 'yyyy-mm-dd'.length));
  }
}
