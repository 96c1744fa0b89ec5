import { ecom } from '../bridge.ts';
import type { CompleteWidgetProps } from '../model/widget-props.ts';
import { transformWidget } from './transform-widget.ts';

/** A pop-up that comes much later than it was asked for is in the way. */
const patience = 15_000;

/** Asks the widget service for a widget's settings, and has it number each showing. */
export class WidgetsApiService {
  private readonly widgetUrl = ecom().widgetUrl ?? '/widgets';

  async getWidgetProps(hash: string, showId: string | null): Promise<CompleteWidgetProps> {
    const reply = await ask(`${this.widgetUrl}/${encodeURIComponent(hash)}`);
    const settings = reply?.['settings'];
    if (!settings || typeof settings !== 'object') throw new Error('Widget properties are undefined');
    return transformWidget({ ...settings, hash, showId });
  }

  async getWidgetShowId(widgetHash: string, widgetShowId: string | null, sessionKey = ''): Promise<string> {
    const reply = await ask(`${this.widgetUrl}/register`, {
      method: 'POST',
      headers: { 'Content-Type': 'application/json;charset=utf-8' },
      body: JSON.stringify({ widgetHash, widgetShowId, sessionKey }),
    });
    const registered = reply?.['widgetShowId'];
    if (!registered || typeof registered !== 'string') throw new Error('Widget registration failed');
    return registered;
  }
}

/** The reply counts, whatever its status. Nothing when there is none. */
async function ask(url: string, request?: RequestInit) {
  const signal = AbortSignal.timeout(patience);
  const response = await fetch(url, { credentials: 'omit', signal, ...request }).catch(() => undefined);
  return response?.json() as Promise<Record<string, unknown> | null> | undefined;
}
