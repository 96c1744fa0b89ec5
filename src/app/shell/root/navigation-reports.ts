import { inject, Injectable } from '@angular/core';
import { ChildrenOutletContexts, NavigationEnd, PRIMARY_OUTLET, Router } from '@angular/router';
import type { IonRouterOutlet } from '@ionic/angular/ion-router-outlet';
import { MetricaService } from '../../core/marketing/metrica-service';
import { OrvikIntegrationService } from '../../core/marketing/orvik-integration-service';
import { pathOf } from '../../core/navigation/paths';

/** Tells the analytics and the marketing service which page the guest has come to. */
@Injectable({ providedIn: 'root' })
export class NavigationReports {
  private readonly metrica = inject(MetricaService);
  private readonly orvik = inject(OrvikIntegrationService);
  private readonly outlets = inject(ChildrenOutletContexts);
  private readonly router = inject(Router);

  /** Begins with the page on which the guest is already. */
  start() {
    if (this.router.navigated) this.report(this.router.url);
    this.router.events.subscribe((event) => {
      if (event instanceof NavigationEnd) this.report(event.urlAfterRedirects);
    });
  }

  private report(address: string) {
    const name = this.metrica.map[pathOf(address)];
    if (name) void this.metrica.event(name);
    this.orvik.visitPage(address, this.pageTitle() || name || '');
  }

  /** The page before is still there as well, and stays for the way back. */
  private pageTitle(): string | undefined {
    const outlet = this.outlets.getContext(PRIMARY_OUTLET)?.outlet as IonRouterOutlet | null | undefined;
    return outlet?.activatedView?.element.querySelector('ion-title h1')?.textContent.trim();
  }
}
