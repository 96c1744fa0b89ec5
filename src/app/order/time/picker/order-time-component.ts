import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import type { IntervalPeriod } from '../../../core/records/cart';
import type { OrderTimeChange } from '../records';

@Component({
  selector: 'app-order-time',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OrderTimeComponent {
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
}
