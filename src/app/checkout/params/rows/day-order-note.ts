/*
 * Builds one sentence on when the order will be ready, for shops whose rules take orders for days.
 * The delivery type selects the wording, and the shown time fills it in. An empty string means
 * there is nothing to say, and the template then leaves out the paragraph.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { OrgService } from '../../../core/brands/org-service';
import { VariablesStateService } from '../../../core/texts/variables-state-service';
import { ShopSettingsStore } from '../../../order/settings/shop-settings-store';
import { ShownOrderTimeService } from '../../../order/time/shown-order-time-service';
import type { OrderRowTexts } from './order-row-texts';

/** Where guests choose no time, this tells when the order can be had. */
@Component({
  selector: 'app-day-order-note',
  template: `
    @if (note(); as note) {
      <p>{{ note }}</p>
    }
  `,
  styles: `
    p {
      margin: var(--app-space-12) 0;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DayOrderNote {
  private readonly org = inject(OrgService);
  private readonly settings = inject(ShopSettingsStore);
  private readonly shownTime = inject(ShownOrderTimeService);
  private readonly texts = inject(VariablesStateService);

  readonly keys = input.required<OrderRowTexts>();

  protected readonly note = computed(() => {
    if (!this.org.rules.ordersForDays) return '';
    const { readyDuringOpeningHours, readySoon, timeIn } = this.keys();
    const { time } = this.shownTime;
    // Interval delivery gets a general sentence, whether or not a time is known.
    if (this.settings.delivery_type === 'interval') return this.text(readyDuringOpeningHours);
    if (this.settings.delivery_type !== 'time') return '';
    if (!time) return this.text(readySoon);
    // With the page texts, day 21.12.2026 and from 10:00 give "Заказ будет готов 21.12.2026 в
    // 10:00".
    return `${this.text('shop.order.takeOrder.readyAtMessage')} ${time.day} ${this.text(timeIn)} ${time.from}`;
  });

  private text(key: string): string {
    return this.texts.getVariable(key);
  }
}
