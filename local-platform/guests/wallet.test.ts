/*
 * Checks how a write-off is split between sources and written to the history.
 */
import { deepEqual } from 'node:assert/strict';
import { test } from 'node:test';
import { addBonuses, emptyWallet, spendBonuses } from './wallet.ts';

test('spends the bonuses that expire before those that stay', () => {
  const now = new Date('2026-05-17T09:30:00Z');
  const wallet = emptyWallet();
  addBonuses(wallet, 'accumulated', 300, now);
  addBonuses(wallet, 'action', 40, now);
  // Takes all 40 of action, then 60 of 300, which leaves 240.
  spendBonuses(wallet, 100, now);
  const { accumulated, action, history } = wallet;
  deepEqual({ accumulated, action }, { accumulated: 240, action: 0 });
  deepEqual(history[0], { transactions_sum: '-100', datetime_local: '2026-05-17 12:30:00' });
});
