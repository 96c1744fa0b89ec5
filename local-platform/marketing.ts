import { randomUUID } from 'node:crypto';
import type { IncomingMessage, ServerResponse } from 'node:http';
import { bodyOf } from './receive.ts';
import { send } from './send.ts';

/** Takes marketing events, remembers none, and knows every visitor again. No pop-up is ever due here. */
export async function takeEvents(request: IncomingMessage, response: ServerResponse) {
  const [first] = eventsIn(await bodyOf(request));
  const reply = {
    visitor_id: first?.ecom_visitor_id ?? randomUUID(),
    session_key: first?.ecom_session_key ?? randomUUID(),
    actions: [],
  };
  return send(request, response, { type: 'application/json', content: JSON.stringify(reply) });
}

type MarketingEvent = Partial<Record<'ecom_visitor_id' | 'ecom_session_key', string | null>>;

function eventsIn(body: string): MarketingEvent[] {
  try {
    const events: unknown = JSON.parse(body);
    return Array.isArray(events) ? events : [];
  } catch {
    return [];
  }
}
