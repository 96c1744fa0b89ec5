import { ecom } from '../bridge.ts';
import type { WidgetProps } from '../model/widget-props.ts';
import { transformWidget } from './transform-widget.ts';

/** Asks the widget service for a widget's settings, and has it number each showing. */
export class WidgetsApiService {
  private readonly widgetUrl = ecom().widgetUrl ?? '/widgets';

  async getWidgetProps(hash: string, showId: string | null): Promise<WidgetProps> {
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
async function ask(url: string, request?: RequestInit): Promise<Record<string, unknown> | null | undefined> {
  const response = await fetch(url, { credentials: 'omit', ...request }).catch(() => undefined);
  return response?.json();
}
