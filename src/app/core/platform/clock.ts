import { InjectionToken } from '@angular/core';

/** The time of this moment. Rules about time take it from here, so that tests can set it. */
export const CLOCK = new InjectionToken<() => Date>('Clock', {
  providedIn: 'root',
  factory: () => () => new Date(),
});
