import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { formatDate } from '@angular/common';
import type { PageData } from '../../core/page-data/page-data';
import type { SignupPageRecord } from '../../core/records/pages';
import { VarTextPipe } from '../../core/texts/var-text-pipe';
import { AppButton } from '../../ui/button/app-button';
import { PageFrame } from '../../ui/page/page-frame';
import { BookingForm, type BookingRules } from './booking-form';
import { pageTexts } from './booking-texts';
import { SignupSettingsService } from './signup-settings-service';

/** The form for bookings as a page: links of the platform lead here. It takes bookings from tomorrow on. */
@Component({
  selector: 'app-invite-friend',
  imports: [AppButton, BookingForm, PageFrame, VarTextPipe],
  template: `
    <app-page-frame menuItem="signup" [heading]="'sign-up.header.title' | var_text">
      <app-booking-form #form [rulesAt]="rulesAt" [texts]="texts" [commentRows]="5" />
      <button footer type="button" appButton [busy]="form.busy()" (click)="form.submit()">
        {{ 'signUp.submitLabel' | var_text }}
      </button>
    </app-page-frame>
  `,
  styles: `
    app-booking-form {
      padding: var(--app-space-16);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SignUpPage {
  private readonly times = inject(SignupSettingsService);

  /** From the route. */
  readonly data = input.required<PageData<SignupPageRecord>>();

  protected readonly texts = pageTexts;
  protected readonly rulesAt = (now: Date): BookingRules => {
    const { service_list, is_address_required, time_from, time_till, time_step } = this.data().content();
    const tomorrow = this.times.getNextDay(formatDate(now, 'yyyy-MM-dd', 'en-US'));
    const hours = this.hoursBetween(time_from, time_till);
    const nextHour = (now.getHours() + 1) % 24;
    const hour = hours.find((option) => Number(option) >= nextHour) ?? hours.at(-1) ?? '12';
    return {
      services: service_list ?? [],
      isAddressRequired: !!is_address_required,
      hours: hours.join(','),
      minutes: this.times.getMinutesOptions(Number(time_step)),
      from: `${tomorrow}T00:00`,
      proposed: `${tomorrow}T${hour}:00`,
    };
  };

  /** The last hour can be booked, too. */
  private hoursBetween(from?: string | null, till?: string | null): string[] {
    const [first, last] = from && till ? [parseInt(from, 10), parseInt(till, 10)] : [0, 23];
    return this.times.getHoursRange(((last - first + 24) % 24) + 1, first);
  }
}
