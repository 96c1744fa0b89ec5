import { ecom } from './bridge.ts';
import { WidgetCustomElement } from './manager/widget-custom-element.ts';
import { WidgetsApiService } from './manager/widgets-api-service.ts';
import { WidgetsManagerService } from './manager/widgets-manager-service.ts';
import { WidgetsTrackService } from './manager/widgets-track-service.ts';

/** The style sheet lies beside the script, wherever that was loaded from. */
const script = document.currentScript as HTMLScriptElement | null;
WidgetCustomElement.stylesheetUrl = new URL(
  'assets/styles/widgetBundle.css',
  script?.src || document.baseURI,
).href;
customElements.define('orvik-widget', WidgetCustomElement);

const host = new WidgetCustomElement();
if (document.body) document.body.append(host);
else document.addEventListener('DOMContentLoaded', () => document.body.append(host));

// A sheet of the host may keep the focus to itself. A pop-up lies over it, and is there to be filled in.
window.addEventListener('focus', (event) => event.target === host && event.stopPropagation(), true);

const api = new WidgetsApiService();
const manager = new WidgetsManagerService(api, new WidgetsTrackService(), host);

// A pop-up lies over everything that the host's own handlers, up to 110, would close.
const beforeTheHost = 120;
type BackEvent = CustomEvent<{ register(priority: number, handler: (leave: () => void) => void): void }>;
document.addEventListener('ionBackButton', (event) =>
  (event as BackEvent).detail.register(beforeTheHost, (leaveToHost) => {
    if (!manager.closeTopMost()) leaveToHost();
  }),
);

// Each works by itself, wherever a host keeps it.
ecom().widget = {
  show: (...request) => manager.show(...request),
  close: (...request) => manager.close(...request),
  closeAll: () => manager.closeAll(),
  preview: (...request) => manager.preview(...request),
  manualPreview: (...request) => manager.manualPreview(...request),
  getPreviewImage: (...request) => manager.getPreviewImage(...request),
  embed: (...request) => manager.embed(...request),
};
