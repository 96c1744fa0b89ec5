import type { Amount } from '../records/common';

/**
 * Counts and sums are whole hundredths, halves rounded upwards. The small addition makes up for what binary fractions
 * lack: 1.005 is 1.01, although its hundredfold is 100.49999….
 */
export function rounded(value: number): number {
  return Math.floor(value * 100 + 0.5 + 1e-6) / 100;
}

/** Adds up in whole hundredths: 0.1 and 0.2 are 0.3. */
export function total(values: number[]): number {
  return values.reduce((sum, value) => rounded(sum + value), 0);
}

/** The platform sends some amounts as texts ("120.50"). What isn't a number counts as 0. */
export function amountOf(amount: Amount | null | undefined): number {
  return Number(amount) || 0;
}
