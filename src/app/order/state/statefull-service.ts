import { Injectable } from '@angular/core';
import type { StatefullItems } from '../../core/records/cart';

/**
 * The server's copy of the guest's order choices: a mirror. Changes reach it in call order, one at a time; one that
 * fails is logged and left. No step on the device waits for it or fails with it.
 */
@Injectable({ providedIn: 'root' })
export class StatefullService {
  set(items: StatefullItems): void {}

  /** Rejects when the server can't be reached or refuses. */
  async get(): Promise<StatefullItems> {
    return {};
  }
}
