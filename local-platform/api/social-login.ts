/*
 * Logs the demo guest in through VK ID in two steps that share `device.socialState`: the first
 * stores a fresh random value, the second compares it with the one that came back.
 */
import { randomUUID } from 'node:crypto';
import { demoPhone } from '../guests/demo-guest.ts';
import { Refusal, textOf, type Call, type Handlers } from './call.ts';

/** What the login kit needs to begin. The same `state` must come back with the answer. */
function beginSocialLogin({ device }: Call) {
  device.socialState = randomUUID();
  return { app_id: 1, state: device.socialState };
}

function finishSocialLogin({ body, device }: Call) {
  const expected = device.socialState;
  // Cleared before the check, so a state serves one attempt, even a failed one; the next has to
  // begin anew.
  device.socialState = null;
  if (!expected || textOf(body, 'state') !== expected || textOf(body, 'code') !== 'local-code') {
    throw new Refusal('Вход через VK ID не подтверждён');
  }
  device.loggedIn = device.buyers.get(demoPhone) ?? null;
  if (!device.loggedIn) throw new Refusal('Покупатель не найден');
  return {};
}

export const socialLoginEndpoints = {
  'vk-id-state': beginSocialLogin,
  'auth-social': finishSocialLogin,
} satisfies Handlers;
