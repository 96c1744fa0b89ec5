import type { Amount } from '../../src/app/core/records/common.ts';

/** Sums are counted in whole kopecks, so that no fraction gets lost on the way. */
export type Kopecks = number;

export const kopecks = (rubles: Amount): Kopecks => Math.round(Number(rubles) * 100);

export const rubles = (amount: Kopecks): number => amount / 100;

export const wholeRubles = (amount: Kopecks): number => Math.floor(amount / 100);

/** A share of a sum in per cent, rounded to the kopeck. */
export const percentOf = (amount: Kopecks, percent: number): Kopecks => Math.round((amount * percent) / 100);

export const sumOf = (amounts: Kopecks[]): Kopecks => amounts.reduce((sum, amount) => sum + amount, 0);
