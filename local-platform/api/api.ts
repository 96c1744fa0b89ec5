/*
 * Turns an HTTP request for a named endpoint into a JSON reply. endpointAt takes the name from the
 * address, replyTo finds its handler and checks that a device token came along, and perform
 * gathers the Call that the handler receives. Handlers say no by throwing: replyTo catches the
 * error and still gives answerApi a status and a reply to send.
 */
import type { IncomingMessage, ServerResponse } from 'node:http';
import { NotLoggedIn, recordOf, Refusal, type Handler } from './call.ts';
import { brandOf, inTheNameOf } from '../cafe/brands.ts';
import { bodyOf } from '../receive.ts';
import { send } from '../send.ts';
import { deviceOf } from '../guests/devices.ts';
import { handlerOf } from './endpoints.ts';
import { chosenScenarios } from './scenarios.ts';

const proxyPath = '/api/public/v1/proxy/';

/** The endpoint that an address names, through the proxy or directly; nothing when it names none. */
export function endpointAt(path: string): string | undefined {
  const endpoint = path.startsWith(proxyPath) ? path.slice(proxyPath.length) : path.slice(1);
  // A name after the proxy prefix is returned even when no handler has it, so that replyTo can
  // refuse it in words. A direct path such as /buyer-info counts only if handlerOf knows the name.
  return path.startsWith(proxyPath) || handlerOf(endpoint) ? endpoint : undefined;
}

/** Answers like the platform: a JSON object with `success`, and `error_description` when it is false. */
export async function answerApi(
  endpoint: string,
  origin: string,
  request: IncomingMessage,
  response: ServerResponse,
) {
  const { status, reply } = await replyTo(endpoint, origin, request);
  // The brand is applied to the finished JSON text, so refusals pass through it as well as
  // payloads.
  const content = inTheNameOf(brandOf(request.headers['organizationid']), JSON.stringify(reply));
  await send(request, response, { status, type: 'application/json', content });
}

async function replyTo(endpoint: string, origin: string, request: IncomingMessage) {
  const handler = handlerOf(endpoint);
  if (!handler) return refused(`Нет такого запроса: ${endpoint}`);
  const token = request.headers.authorization;
  if (!token) return refused('В запросе нет ключа устройства (заголовок Authorization)');
  try {
    // The await keeps a rejected handler inside this try; without it the spread would copy nothing
    // from the promise.
    return { status: 200, reply: { success: true, ...(await perform(handler, token, origin, request)) } };
  } catch (error) {
    if (error instanceof Refusal) return refused(error.message);
    // status stands after the spread because it has to replace the 200 that refused puts in.
    if (error instanceof NotLoggedIn) return { ...refused('Войдите, чтобы продолжить'), status: 401 };
    console.error(endpoint, error);
    return { ...refused('На сервере что-то сломалось'), status: 500 };
  }
}

async function perform(handler: Handler, token: string, origin: string, request: IncomingMessage) {
  const now = new Date();
  // The fields are evaluated in order, so a body that is broken JSON throws before deviceOf is
  // called.
  return handler({
    body: await readBody(request),
    device: deviceOf(token, now),
    brand: brandOf(request.headers['organizationid']),
    origin,
    scenarios: chosenScenarios(request),
    now,
  });
}

async function readBody(request: IncomingMessage): Promise<Record<string, unknown>> {
  const text = await bodyOf(request);
  // No text, or a content type without json in it, counts as an empty record. So does valid JSON
  // that is not an object, such as a list, by way of recordOf.
  if (!text.length || !request.headers['content-type']?.includes('json')) return {};
  try {
    return recordOf(JSON.parse(text));
  } catch {
    throw new Refusal('Запрос не читается: это не JSON');
  }
}

function refused(error_description: string) {
  return { status: 200, reply: { success: false, error_description } };
}
