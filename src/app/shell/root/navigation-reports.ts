import { DOCUMENT, inject, Injectable } from '@angular/core';
import { NavigationEnd, Router } from '@angular/router';
import { MetricaService } from '../../core/marketing/metrica-service';
import { OrvikIntegrationService } from '../../core/marketing/orvik-integration-service';
import { paths } from '../../core/navigation/paths';

/** Tells the analytics and the marketing service which page the guest has come to. */
@Injectable({ providedIn: 'root' })
export class NavigationReports {
  private readonly document = inject(DOCUMENT);
  private readonly metrica = inject(MetricaService);
  private readonly orvik = inject(OrvikIntegrationService);
  private readonly router = inject(Router);

  start() {
    this.router.events.subscribe((event) => {
      if (event instanceof NavigationEnd) this.report(event.url || paths.main);
    });
  }

  private report(address: string) {
    const name = this.metrica.map[address.split(/[?#]/)[0]];
    if (name) void this.metrica.event(name);
    const state = this.orvik.getState();
    state.setRoute(address);
    state.setTitle(this.pageTitle() ?? name ?? '');
    this.orvik.getEvents().visit();
  }

  private pageTitle(): string | undefined {
    const titles = Array.from(this.document.querySelectorAll('ion-title'), (title) =>
      title.textContent?.trim(),
    );
    return titles.find(Boolean);
  }
}
