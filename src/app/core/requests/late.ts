import { Signal } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { delay } from 'rxjs';

/** Follows a loading flag half a second later, so that its placeholder never just flashes up. */
export function late(loading: Signal<boolean>): Signal<boolean> {
  return toSignal(toObservable(loading).pipe(delay(500)), { initialValue: true });
}
