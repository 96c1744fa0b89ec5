/*
 * Collects a name, a birth date and a gender in three signals and joins them into one child. The
 * sheet closes with that child, or with undefined as long as one of the three is missing. Nothing
 * is stored here: whoever opened the sheet gets the result.
 */
import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { childBirthdays } from '../../core/buyer/birthday-limits';
import { reportVisit } from '../../core/marketing/report-visit';
import { CLOCK } from '../../core/platform/clock';
import type { Gender } from '../../core/records/buyer';
import { SheetHandle } from '../../core/sheets/sheet-handle';
import { VarTextPipe } from '../../core/texts/var-text-pipe';
import { BirthDateField } from '../../ui/birth-date/birth-date-field';
import { AppButton } from '../../ui/button/app-button';
import { AppChoice } from '../../ui/form/app-choice';
import { ChoiceTray } from '../../ui/form/choice-tray';
import { AppField } from '../../ui/form/app-field';
import { SheetFrame } from '../../ui/sheet/sheet-frame';

/** Asks for one child of the buyer, and closes with it. */
@Component({
  selector: 'app-add-children-modal',
  imports: [AppButton, AppChoice, AppField, BirthDateField, ChoiceTray, SheetFrame, VarTextPipe],
  templateUrl: './add-children-modal-component.html',
  styleUrl: './add-children-modal-component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AddChildrenModalComponent {
  private readonly sheet = inject<SheetHandle<'AddChildrenModalComponent'>>(SheetHandle);

  /**
   * Worked out once, from the time at which the sheet is created; the limits do not move while it
   * stays open.
   */
  protected readonly birthdays = childBirthdays(inject(CLOCK)());
  protected readonly name = signal('');
  protected readonly birthDate = signal('');
  protected readonly gender = signal<Gender | null>(null);
  /**
   * Complete or nothing: with the name "Оля" and a birth date but gender still null, this is
   * undefined.
   */
  protected readonly child = computed(() => {
    const [name, birthDate, gender] = [this.name(), this.birthDate(), this.gender()];
    return name && birthDate && gender ? { name, birthDate, gender } : undefined;
  });

  constructor() {
    reportVisit('add-children-modal');
  }

  protected saveChild() {
    void this.sheet.close(this.child());
  }
}
