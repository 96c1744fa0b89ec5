import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { OrgService } from '../../../core/brands/org-service';
import { VarTextPipe } from '../../../core/texts/var-text-pipe';
import { ShopSettingsStore } from '../../../order/settings/shop-settings-store';
import type { OrderRowTexts } from './order-row-texts';

/** Where guests choose no time, this tells when the order can be had. */
@Component({
  selector: 'app-day-order-note',
  imports: [VarTextPipe],
  template: `
    @if (key(); as key) {
      <p>{{ key | var_text }}</p>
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

  readonly keys = input.required<OrderRowTexts>();

  protected readonly key = computed(() => {
    if (!this.org.rules.ordersForDays) return '';
    if (this.settings.delivery_type === 'interval') return this.keys().readyDuringOpeningHours;
    return this.settings.delivery_type === 'time' ? this.keys().readySoon : '';
  });
}
