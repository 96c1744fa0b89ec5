import { DOCUMENT, inject, Injectable } from '@angular/core';
import { buffer, debounceTime, Subject } from 'rxjs';
import { ApiSettingsService } from '../api/api-settings-service';
import type { Deployment } from '../deployment/deployment';
import { ScriptLoader } from '../outside/script-loader';
import { GLOBAL_WINDOW } from '../platform/global-window';
import type { EcomWidget, EcomWidgetBridge } from './ecom-widget-bridge';

type WidgetListener = NonNullable<EcomWidgetBridge['processEvent']>;

/**
 * Shows the pop-ups and embedded widgets of the marketing service. The engine that draws them is loaded with the first
 * request, and requests wait for it. Where it can't be loaded nothing is shown, and the next request tries again. A
 * deployment without a widget service has no widgets.
 */
@Injectable({ providedIn: 'root' })
export class WidgetService {
  private readonly api = inject(ApiSettingsService);
  private readonly document = inject(DOCUMENT);
  private readonly scripts = inject(ScriptLoader);
  private readonly windowRef = inject(GLOBAL_WINDOW);
  private bundle?: Promise<void>;
  private listener?: WidgetListener;
  private readonly unheard: Parameters<WidgetListener>[] = [];

  /**
   * Takes pairs of widget and container: `callEmbed.next([hash, containerId])`. They are carried out when none has
   * come for a second, the latest one of each container.
   */
  readonly callEmbed = new Subject<[hash: string, containerId: string]>();

  constructor() {
    this.callEmbed.pipe(buffer(this.callEmbed.pipe(debounceTime(1000)))).subscribe((requests) => {
      const latest = new Map(requests.map(([hash, containerId]) => [containerId, hash]));
      latest.forEach((hash, containerId) => void this.embed(hash, containerId));
    });
  }

  /** A guest may have filled in a pop-up before the app comes to listen: what has happened until then is told first. */
  reportTo(listener: WidgetListener) {
    this.listener = listener;
    this.unheard.splice(0).forEach((event) => listener(...event));
  }

  /** Without a show identifier the engine registers the showing itself. False when the pop-up doesn't come. */
  show(hash: string, showId: string | null = null): Promise<boolean> {
    return this.ask((widget) => widget.show(hash, showId));
  }

  async embed(hash: string, containerId: string): Promise<void> {
    await this.ask((widget) => {
      // A block that has left the page meanwhile must not count as shown.
      if (this.document.getElementById(containerId)) widget.embed(hash, containerId);
    });
  }

  async close(hash: string, showId: string | null = null): Promise<void> {
    if (this.bundle) await this.ask((widget) => widget.close(hash, showId));
  }

  private async ask(request: (widget: EcomWidget) => Promise<boolean> | void): Promise<boolean> {
    const deployment = this.windowRef.DEPLOYMENT;
    if (!deployment?.widgetServiceAddress) return false;
    try {
      await (this.bundle ??= this.loadBundle(deployment));
      const widget = this.windowRef.ecom?.widget;
      return !!widget && (await request(widget)) !== false;
    } catch (error) {
      console.warn('Marketing widgets are not available', error);
      return false;
    }
  }

  private async loadBundle(deployment: Deployment) {
    Object.assign((this.windowRef.ecom ??= {}), {
      processEvent: (...event) => (this.listener ? this.listener(...event) : void this.unheard.push(event)),
      widgetUrl: deployment.widgetServiceAddress,
      // Forms say nothing of the device: they go past the proxy that the app asks.
      leadsUrl: deployment.widgetLeadsAddress || this.api.getUrl().replace(/\/api\/.*/, '/api/'),
      pictureProxyUrl: deployment.widgetPictureProxyAddress,
    } satisfies EcomWidgetBridge);
    const style = this.document.createElement('link');
    style.rel = 'stylesheet';
    style.href = 'widget-js/assets/styles/widgetBundle.css';
    this.document.head.append(style);
    try {
      await this.scripts.load('widget-js/bundle.js');
    } catch (error) {
      style.remove();
      this.bundle = undefined;
      throw error;
    }
  }
}
