import type { OrderTimeResult } from '../records';

/** What the ways of choosing an order time have in common: a date, its limits, and the intervals if there are any. */
export type Proposal = Pick<OrderTimeResult, 'date' | 'minDate' | 'maxDate'> &
  Partial<Pick<OrderTimeResult, 'isNearestTime' | 'intervalPeriod' | 'intervalPeriods'>>;
