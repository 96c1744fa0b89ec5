import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  linkedSignal,
  signal,
} from '@angular/core';
import { formatDate } from '@angular/common';
import { ApiService } from '../../core/api/api-service';
import { AlertService } from '../../core/dialogs/alert-service';
import { readDate } from '../../core/formatting/dates';
import { NavService } from '../../core/navigation/nav-service';
import { CLOCK } from '../../core/platform/clock';
import type { Id } from '../../core/records/common';
import { BusyAction } from '../../core/requests/guards';
import { VarTextPipe } from '../../core/texts/var-text-pipe';
import { VariablesStateService } from '../../core/texts/variables-state-service';
import { DateWheel } from '../../ui/date-wheel/date-wheel';
import { AppField } from '../../ui/form/app-field';
import { FormRow } from '../../ui/form/form-row';
import { AppRow } from '../../ui/row/app-row';
import type { BookingTexts } from './booking-texts';

export interface BookingRules {
  services: string[];
  isAddressRequired: boolean;
  /** "10,11,12"; empty for all. */
  hours: string;
  minutes: string;
  /** Earliest moment, as "2024-05-31T15:30". */
  from: string;
  /** What the form proposes. */
  proposed: string;
}

const longestComment = 140;

/**
 * The guest asks for a table or a service: where, which, when. Whoever shows the form brings the button, which calls
 * `submit()`.
 */
@Component({
  selector: 'app-booking-form',
  imports: [AppField, AppRow, DateWheel, FormRow, VarTextPipe],
  templateUrl: './booking-form.html',
  styleUrl: './booking-form.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BookingForm {
  private readonly alert = inject(AlertService);
  private readonly api = inject(ApiService);
  private readonly nav = inject(NavService);
  private readonly now = inject(CLOCK);
  private readonly variables = inject(VariablesStateService);

  /** What can be booked by somebody who asks at this moment. */
  readonly rulesAt = input.required<(now: Date) => BookingRules>();
  readonly texts = input.required<BookingTexts>();
  readonly commentRows = input(3);

  protected readonly longestComment = longestComment;

  protected readonly salePointSelected = signal<{ id: Id; name: string } | undefined>(undefined);
  protected readonly serviceSelected = signal<string | null>(null);
  private readonly askedAt = signal(this.now());
  protected readonly rules = computed(() => this.rulesAt()(this.askedAt()));
  /** Other rules may come while the guest chooses: they change nothing unless they propose another time. */
  private readonly proposed = computed(() => this.rules().proposed);
  protected readonly date = linkedSignal(this.proposed);
  protected readonly person = signal('');
  protected readonly comment = signal('');
  protected readonly maxDate = computed(() => oneYearFrom(this.askedAt()));

  private readonly sending = new BusyAction();
  readonly busy = this.sending.busy;

  /** The form is empty when the platform has taken the request. */
  submit(): Promise<void> {
    return this.sending.run(() => this.send());
  }

  protected async selectAddress() {
    const currentSalePointId = this.salePointSelected()?.id;
    const salePoint = await this.nav.openModal('SalePointListModal', { currentSalePointId });
    if (typeof salePoint === 'object') this.salePointSelected.set(salePoint);
  }

  protected async selectService() {
    const service = await this.nav.openModal('SignupServiceListModal', {
      signupServiceList: this.rules().services,
      chosen: this.serviceSelected(),
    });
    if (service !== undefined) this.serviceSelected.set(service || null);
  }

  protected takeComment(field: HTMLTextAreaElement) {
    field.value = field.value.slice(0, longestComment);
    this.comment.set(field.value);
  }

  private async send() {
    const texts = this.texts();
    if (!this.date()) return this.refuse(texts.dateRequired);
    if (readDate(this.date()) <= this.now()) {
      // The form may have been left open since yesterday.
      this.askedAt.set(this.now());
      return this.refuse('signUp.timeIsOver');
    }
    if (this.rules().isAddressRequired && !this.salePointSelected())
      return this.refuse(texts.addressRequired);
    const header = this.variables.getVariable(texts.question);
    const message = this.variables.getVariable(texts.confirm);
    if (!(await this.alert.confirm({ header, message }))) return;
    try {
      await this.api.signUp({
        datetime: formatDate(this.date(), 'yyyy-M-d HH:mm', 'en-US'),
        comment: this.comment(),
        service: this.serviceSelected(),
        salePointId: this.salePointSelected()?.id ?? null,
        person: Math.max(0, parseInt(this.person(), 10)) || null,
      });
    } catch (error) {
      void this.alert.errorOfSending(error, 'signUp.lostReply');
      return;
    }
    void this.alert.alert(this.variables.getVariable(texts.sent), this.variables.getVariable(texts.answer));
    this.clear();
  }

  private refuse(reason: string) {
    void this.alert.error(this.variables.getVariable(reason));
  }

  private clear() {
    this.salePointSelected.set(undefined);
    this.serviceSelected.set(null);
    this.askedAt.set(this.now());
    this.date.set(this.proposed());
    this.person.set('');
    this.comment.set('');
  }
}

const oneYearFrom = (day: Date) =>
  formatDate(new Date(day.getFullYear() + 1, day.getMonth(), day.getDate()), 'yyyy-MM-dd', 'en-US');
