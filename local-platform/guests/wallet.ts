import { localText } from '../cafe/time.ts';

/** Bonuses by where they come from: all are spent alike, the card shows them apart. */
export interface Wallet {
  accumulated: number;
  present: number;
  action: number;
  /** What came and went, the newest first. */
  history: BonusTransaction[];
}

export interface BonusTransaction {
  /** A write-off begins with "-". */
  transactions_sum: string;
  datetime_local: string;
  expire_at?: string;
}

type Source = 'accumulated' | 'present' | 'action';

/** Bonuses with an end come off first. */
const spendingOrder: Source[] = ['action', 'present', 'accumulated'];

export const emptyWallet = (): Wallet => ({ accumulated: 0, present: 0, action: 0, history: [] });

export const bonusesIn = ({ accumulated, present, action }: Wallet): number => accumulated + present + action;

export function addBonuses(wallet: Wallet, source: Source, amount: number, now: Date, expires?: Date) {
  if (!amount) return;
  wallet[source] += amount;
  wallet.history.unshift({
    transactions_sum: String(amount),
    datetime_local: localText(now),
    ...(expires && { expire_at: localText(expires) }),
  });
}

export function spendBonuses(wallet: Wallet, amount: number, now: Date) {
  if (!amount) return;
  let left = amount;
  for (const source of spendingOrder) {
    const spent = Math.min(left, wallet[source]);
    wallet[source] -= spent;
    left -= spent;
  }
  wallet.history.unshift({ transactions_sum: `-${amount}`, datetime_local: localText(now) });
}
