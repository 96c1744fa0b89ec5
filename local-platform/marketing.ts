import { randomUUID } from 'node:crypto';
import type { IncomingMessage, ServerResponse } from 'node:http';
import { readJson } from '../src/app/core/outside/read-json.ts';
import { brandNamed, inTheNameOf } from './cafe/brands.ts';
import { widgets } from './cafe/widgets.ts';
import { demoPhone } from './guests/demo-guest.ts';
import { bodyOf } from './receive.ts';
import { send } from './send.ts';

/** Takes marketing events, remembers none, and knows every visitor again. No pop-up comes by itself here. */
export async function takeEvents(request: IncomingMessage, response: ServerResponse) {
  const [first] = eventsIn(await bodyOf(request));
  const reply = {
    visitor_id: first?.ecom_visitor_id ?? randomUUID(),
    session_key: first?.ecom_session_key ?? randomUUID(),
    actions: [],
  };
  return send(request, response, { type: 'application/json', content: JSON.stringify(reply) });
}

/** The settings of the café's pop-ups, and a number for each showing. */
export async function answerWidgets(
  url: URL,
  request: IncomingMessage,
  response: ServerResponse,
  brandName: string,
) {
  const name = url.pathname.split('/').pop() ?? '';
  const settings = Object.hasOwn(widgets, name) && widgets[name];
  const brand = brandNamed(brandName);
  const reply =
    name === 'register'
      ? { widgetShowId: randomUUID() }
      : settings && { settings: settings(url.origin, brand) };
  if (!reply) return response.writeHead(404).end('Not found');
  const content = inTheNameOf(brand, JSON.stringify(reply));
  return send(request, response, { type: 'application/json', content });
}

/** Beside the platform API: the forms on pop-ups say nothing of the device. */
export const leadPath = '/api/widget-lead-unauthorized';

/** Makes a buyer of a guest who has filled in such a form. */
export async function takeLead(request: IncomingMessage, response: ServerResponse) {
  const content = JSON.stringify(registerLead(await bodyOf(request)));
  return send(request, response, { type: 'application/json', content });
}

const knownPhones = new Set([demoPhone]);

function registerLead(body: string) {
  const phone = readJson<{ phone?: unknown }>(body)?.phone;
  if (typeof phone !== 'string' || !/^\d{11,15}$/.test(phone)) return { success: false };
  const already_registered = knownPhones.has(phone);
  knownPhones.add(phone);
  return { success: true, already_registered };
}

type MarketingEvent = Partial<Record<'ecom_visitor_id' | 'ecom_session_key', string | null>>;

function eventsIn(body: string): MarketingEvent[] {
  const events = readJson(body);
  return Array.isArray(events) ? events : [];
}
