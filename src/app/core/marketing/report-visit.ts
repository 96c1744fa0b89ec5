import { afterNextRender, inject } from '@angular/core';
import { OrvikIntegrationService } from './orvik-integration-service';

/**
 * Tells marketing that a sheet or form was shown. Call it in the screen's constructor; it reports after the first
 * rendering, behind whatever the screen itself reports in `ngAfterViewInit`:
 *
 *     constructor() {
 *       reportVisit('login-page-modal');
 *     }
 *
 * Screens with a route of their own need none: every navigation is reported anyway.
 */
export function reportVisit(name: string) {
  const orvik = inject(OrvikIntegrationService);
  afterNextRender(() => orvik.getEvents().visit(name));
}
