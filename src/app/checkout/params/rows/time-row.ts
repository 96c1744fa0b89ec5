/*
 * Turns the shown order time into one line and offers a press to change it. ShownOrderTimeService
 * supplies day, from and till, and the parent supplies the keys of the joining words. Which of the
 * parts are present decides the form of the line.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { VariablesStateService } from '../../../core/texts/variables-state-service';
import { OrderObstacles } from '../../../order/cart/order-obstacles';
import { ShownOrderTimeService } from '../../../order/time/shown-order-time-service';
import { AppRow } from '../../../ui/row/app-row';
import { OrderParamsAndPageService } from '../order-params-and-page-service';
import { OrderParamsChanges } from '../order-params-changes';
import type { OrderRowTexts } from './order-row-texts';

/** When the order is wanted: "20.12.2026 в 14:30", "20.12.2026 c 14:00 до 15:00", or the day alone. */
@Component({
  selector: 'app-time-row',
  imports: [AppRow],
  template: `
    <button
      type="button"
      appRow
      stacked
      [label]="defaults.getTimeHeader()"
      [value]="time()"
      [invalid]="obstacles.has('time')"
      (click)="changes.setOrderTime()"
    ></button>
  `,
  styles: `
    :host {
      display: block;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TimeRow {
  private readonly texts = inject(VariablesStateService);
  protected readonly changes = inject(OrderParamsChanges);
  protected readonly obstacles = inject(OrderObstacles);
  protected readonly defaults = inject(OrderParamsAndPageService);
  private readonly orderTime = inject(ShownOrderTimeService);

  readonly keys = input.required<OrderRowTexts>();

  protected readonly time = computed(() => {
    const { time } = this.orderTime;
    const { timeIn, timeFrom, timeTill } = this.keys();
    const text = (key: string) => this.texts.getVariable(key);
    // With no time the value stays blank until OrderObstacles holds 'time'. Then the row says so
    // in words as well as turning invalid.
    if (!time) return this.obstacles.has('time') ? text('order.address.empty') : '';
    // The order of the checks matters: a day without from ends here, so the lines below can rely
    // on a start time.
    if (!time.from) return time.day;
    if (!time.till) return `${time.day} ${text(timeIn)} ${time.from}`;
    // With the page texts, from 14:00 and till 15:00 on 20.12.2026 give "20.12.2026 c 14:00 до
    // 15:00".
    return `${time.day} ${text(timeFrom)} ${time.from} ${text(timeTill)} ${time.till}`;
  });
}
