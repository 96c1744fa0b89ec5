import { formatDate } from '@angular/common';
import {
  afterRenderEffect,
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  linkedSignal,
  output,
  untracked,
  viewChild,
} from '@angular/core';
import { IonSelect } from '@ionic/angular/ion-select';
import { IonSelectOption } from '@ionic/angular/ion-select-option';
import { showDate } from '../../core/formatting/dates';
import { OrgService } from '../../core/brands/org-service';
import { CLOCK } from '../../core/platform/clock';
import type { IntervalPeriod, PeriodEnd } from '../../core/records/cart';
import { type Id, isSameId } from '../../core/records/common';
import { VarTextPipe } from '../../core/texts/var-text-pipe';
import { ShopSettingsStore } from '../../order/settings/shop-settings-store';
import { isSameDay } from '../../order/time/engine/calendar';
import { DateWheel } from '../date-wheel/date-wheel';
import { AppChoice } from '../form/app-choice';
import { ChoiceTray } from '../form/choice-tray';
import type { OrderTimeChange } from '../../order/time/records';

/**
 * Lets the guest say when the order is wanted: as soon as possible, at a time, or on a day in one of the intervals. It
 * keeps nothing: the host judges every choice and passes back what became of it.
 */
@Component({
  selector: 'app-order-time',
  imports: [AppChoice, ChoiceTray, DateWheel, IonSelect, IonSelectOption, VarTextPipe],
  templateUrl: './order-time-component.html',
  styleUrl: './order-time-component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OrderTimeComponent {
  private readonly clock = inject(CLOCK);
  private readonly shopSettingsStore = inject(ShopSettingsStore);

  readonly date = input<Date | null>(null);
  readonly minDate = input<Date | null>(null);
  readonly maxDate = input<Date | null>(null);
  readonly isNearestTime = input(true);
  readonly hours = input('');
  readonly minutes = input('');
  readonly deliveryType = input<string>('time');
  readonly intervalPeriods = input<IntervalPeriod[]>([]);
  readonly intervalPeriod = input<IntervalPeriod>({});

  readonly orderTimeChange = output<OrderTimeChange>();

  private readonly intervalChooser = viewChild(IonSelect);
  private readonly wheel = viewChild(DateWheel);
  /** Its intervals open by themselves. */
  private pickedDay?: Date;

  protected readonly isDayOnly = inject(OrgService).rules.ordersForDays;
  protected readonly isInterval = computed(() => this.deliveryType() === 'interval');
  protected readonly presentation = computed(() =>
    this.isInterval() || this.isDayOnly ? 'date' : 'date-time',
  );
  protected readonly showsDate = computed(
    () => !this.isDayOnly || this.isInterval() || !this.isNearestTime(),
  );

  /** Follows the date. A picked value stands until the host answers with a date of its own, if there is any that day. */
  protected readonly wheelValue = linkedSignal<Date | null, string>({
    source: this.date,
    computation: (date, previous) => (date || !previous ? toWheelText(date ?? this.clock()) : previous.value),
  });
  protected readonly wheelMin = computed(() => toWheelText(this.minDate() ?? this.clock()));
  protected readonly wheelMax = computed(() => toWheelText(this.maxDate() ?? this.clock()));

  private readonly shownDate = computed(() => this.date() ?? this.clock());

  constructor() {
    afterRenderEffect(() => {
      this.intervalPeriods();
      const { pickedDay } = this;
      this.pickedDay = undefined;
      // One that can't be had has given way to another day.
      if (!pickedDay || !isSameDay(pickedDay, untracked(this.shownDate))) return;
      void untracked(this.intervalChooser)?.open();
    });
  }

  protected readonly isDateEnabled = (day: string): boolean => {
    const { interval_days } = this.shopSettingsStore.interval_settings;
    if (!this.isDayOnly || !this.isInterval() || !interval_days.length) return true;
    return interval_days.includes(fromWheelText(day).getDay());
  };

  protected chooseNearestTime() {
    this.choose({ isNearestTime: true });
  }

  /** Who has had the nearest time wants another one than that: the wheel opens by itself. */
  protected chooseSetTime() {
    const hadNearestTime = this.isNearestTime();
    this.choose({});
    if (hadNearestTime) this.wheel()?.open();
  }

  protected pickDate(value: string) {
    this.wheelValue.set(value);
    const date = fromWheelText(value);
    if (this.isInterval()) this.pickedDay = date;
    this.choose({ date });
  }

  protected pickInterval(id: Id) {
    const intervalPeriod = this.intervalPeriods().find((period) => isSameId(period.id, id));
    this.choose(intervalPeriod ? { intervalPeriod } : {});
  }

  protected getTimeFromDate(value: PeriodEnd | undefined): string {
    return showDate(value, 'HH:mm');
  }

  private choose(choice: Partial<OrderTimeChange>) {
    this.orderTimeChange.emit({
      date: this.shownDate(),
      isNearestTime: false,
      intervalPeriod: this.intervalPeriod(),
      ...choice,
    });
  }
}

/** The wheel works with local times without a zone. */
function toWheelText(date: Date): string {
  return formatDate(date, "yyyy-MM-dd'T'HH:mm:ss", 'en-US');
}

/** A day without a time is that day here, not midnight in Greenwich. */
function fromWheelText(value: string): Date {
  return new Date(value.includes('T') ? value : `${value}T00:00`);
}
