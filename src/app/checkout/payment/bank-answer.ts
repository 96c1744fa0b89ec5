import { readJson } from '../../core/outside/read-json';

/** How the bank's page ends. */
export interface BankAnswer {
  success?: unknown;
  error_description?: string;
}

/** Pages send all kinds of messages, about their height for example. Only those that tell how it went are answers. */
export function readBankAnswer(message: unknown): BankAnswer | undefined {
  const answer = readJson<BankAnswer>(message);
  const isAnswer = typeof answer === 'object' && ('success' in answer || 'error_description' in answer);
  return isAnswer ? answer : undefined;
}

/** Whether a window is the frame, or stands inside it: banks ask for a code in a frame of their own. */
export function isInside(frame: Window | null, sender: MessageEventSource | null): boolean {
  for (let window = sender as Window | null; window; window = window.parent) {
    if (window === frame) return true;
    if (window === window.parent) return false;
  }
  return false;
}
