import { Directive, inject, input } from '@angular/core';
import { MetricaService } from '../../core/marketing/metrica-service';

/** Reports every tap on its element to analytics, under the name given by the platform or the template. */
@Directive({ selector: '[appMetricaId]', host: { '(click)': 'report()' } })
export class AppMetricaIdDirective {
  private readonly metrica = inject(MetricaService);

  readonly appMetricaId = input<string | undefined>('');

  protected report() {
    void this.metrica.event(this.appMetricaId() ?? '');
  }
}
