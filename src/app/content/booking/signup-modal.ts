import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { formatDate } from '@angular/common';
import { reportVisit } from '../../core/marketing/report-visit';
import { SignupSettingsStateService } from '../../core/settings/signup-settings-state-service';
import { VarTextPipe } from '../../core/texts/var-text-pipe';
import { AppButton } from '../../ui/button/app-button';
import { SheetFrame } from '../../ui/sheet/sheet-frame';
import { BookingForm, type BookingRules } from './booking-form';
import { sheetTexts } from './booking-texts';
import { SignupSettingsService } from './signup-settings-service';

/** A buyer books a table or a service, within the hours that the brand has set. */
@Component({
  selector: 'app-signup-modal',
  imports: [AppButton, BookingForm, SheetFrame, VarTextPipe],
  template: `
    <app-sheet-frame icon="date" [heading]="'modal.signup.header.title' | var_text">
      <app-booking-form #form [rulesAt]="rulesAt" [texts]="texts" />
      <button footer type="button" appButton [busy]="form.busy()" (click)="form.submit()">
        {{ 'reservation.button.text' | var_text }}
      </button>
    </app-sheet-frame>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SignupModal {
  private readonly settings = inject(SignupSettingsStateService);
  private readonly times = inject(SignupSettingsService);

  protected readonly texts = sheetTexts;
  protected readonly rulesAt = (now: Date): BookingRules => {
    const { delayType, isAddressRequired, serviceList, timeFrom, timeStep, timeTill } = this.settings;
    const hours = this.times.getHoursOptions(timeFrom, timeTill);
    const minutes = this.times.getMinutesOptions(timeStep);
    const today = formatDate(now, 'yyyy-MM-dd', 'en-US');
    const from = this.times.getNearestDate(
      hours.split(','),
      minutes ? minutes.split(',') : [],
      formatDate(now, 'HH:mm', 'en-US'),
      delayType === 'next_day' ? this.times.getNextDay(today) : today,
    );
    const services = serviceList.map((service) => service.trim()).filter(Boolean);
    return { services, isAddressRequired, hours, minutes, from, proposed: from };
  };

  constructor() {
    reportVisit('signup-modal');
  }
}
