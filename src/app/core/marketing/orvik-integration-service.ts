import { DestroyRef, inject, Injectable } from '@angular/core';
import { HttpService } from '../api/http-service';
import { CLOCK } from '../platform/clock';
import { DeviceInfoService } from '../platform/device-info-service';
import { GLOBAL_WINDOW } from '../platform/global-window';
import { PlatformService } from '../platform/platform-service';
import { IntegrationSettingsStateService } from '../settings/integration-settings-state-service';
import { OrvikEcomEvents } from './orvik-ecom-events';
import { OrvikEcomState } from './orvik-ecom-state';
import type { EventStage, OrvikEvent } from './orvik-event';
import { OrvikEventBuffer } from './orvik-event-buffer';
import { OrvikEventDispatcher } from './orvik-event-dispatcher';
import { OrvikEventEnricher } from './orvik-event-enricher';
import { OrvikReply, OrvikResponseHandler } from './orvik-response-handler';
import { WidgetService } from './widget-service';

const heartbeat = 5000;

/**
 * Tells the platform's marketing service what the guest does, and shows the pop-ups that it answers with.
 *
 * Events may be reported from the first moment on: they wait for the first page, whose visit goes ahead of them, and until
 * `init` finds out whether the organisation uses the service. If it doesn't, they are dropped. Reporting never fails
 * towards the caller and is never repeated.
 */
@Injectable({ providedIn: 'root' })
export class OrvikIntegrationService {
  private readonly deviceInfo = inject(DeviceInfoService);
  private readonly http = inject(HttpService);
  private readonly integrationStateService = inject(IntegrationSettingsStateService);
  private readonly platform = inject(PlatformService);
  private readonly windowRef = inject(GLOBAL_WINDOW);
  private readonly now = inject(CLOCK);
  private readonly widgets = inject(WidgetService);

  private readonly state = new OrvikEcomState({
    windowRef: this.windowRef,
    now: this.now,
    isBrowser: !this.platform.isNativePlatform(),
  });
  private readonly responseHandler = new OrvikResponseHandler(this.state, this.widgets);
  /** Keeps everything until it is known whether the organisation uses the service. */
  private readonly untilProject = new OrvikEventBuffer(
    new OrvikEventEnricher(
      new OrvikEventDispatcher((events) => this.sendBatch(events), this.now),
      this.state,
    ),
  );
  /** However late an event leaves, it tells of the page on which it has happened. */
  private readonly placed: EventStage = {
    dispatch: (event) => this.untilProject.dispatch({ ...this.state.getPlace(event.postfix), ...event }),
  };
  /** Keeps everything until the first page stands there. */
  private readonly eventDispatcher = new OrvikEventBuffer(this.placed);
  private readonly eventManual = new OrvikEcomEvents(this.eventDispatcher);
  private readonly sources = new AbortController();

  constructor() {
    this.subscribeToEvents();
    this.initWidgetJs();
    inject(DestroyRef).onDestroy(() => this.sources.abort());
  }

  /** Call once, when the integration settings are stored: without a project key the client is off until a restart. */
  async init(): Promise<void> {
    const projectKey = this.integrationStateService.getOrvikProjectKey();
    if (!projectKey) {
      this.sources.abort();
      return this.untilProject.pass();
    }
    this.state.init(projectKey, await this.deviceInfo.getUniqueDeviceId());
    this.untilProject.init();
  }

  /** The guest has come to a page. What has happened before the first one stood there counts as part of its visit. */
  visitPage(route: string, title: string) {
    this.state.setRoute(route);
    this.state.setTitle(title);
    this.placed.dispatch({ ecom_event_name: 'ecom_visit' });
    this.eventDispatcher.init();
  }

  getEvents(): OrvikEcomEvents {
    return this.eventManual;
  }

  getSessionKey(): string | null {
    return this.state.getSessionKey();
  }

  dispatchEvent(name: string, data: object = {}) {
    this.eventDispatcher.dispatch({ ecom_event_name: name, ...data });
  }

  /** Two events come by themselves: that the guest is still here, and that the page closes. */
  private subscribeToEvents() {
    const { signal } = this.sources;
    const timer = setInterval(() => this.dispatchEvent('ecom_online'), heartbeat);
    signal.addEventListener('abort', () => clearInterval(timer));
    this.windowRef.addEventListener('beforeunload', () => this.dispatchEvent('ecom_close'), { signal });
  }

  private initWidgetJs() {
    this.widgets.reportTo((name, payload) => this.dispatchEvent(name, payload));
    (this.windowRef.ecom ??= {}).getSessionKey = () => this.getSessionKey();
  }

  private sendBatch(events: OrvikEvent[]) {
    const url = this.windowRef.ORVIK_API_URL || this.windowRef.DEPLOYMENT?.marketingEventsAddress;
    if (!url) return console.error('URL is empty');
    void this.responseHandler.handle(this.http.post<OrvikReply>({ url, data: events }));
  }
}
