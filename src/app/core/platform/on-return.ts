import { DestroyRef, inject } from '@angular/core';
import { App } from './phone-features';

/** Calls whenever the app has come back to the front, for as long as its caller lives. Used in a constructor. */
export function onReturn(callback: () => void) {
  const listening = App.addListener('appStateChange', ({ isActive }) => {
    if (isActive) callback();
  });
  inject(DestroyRef).onDestroy(() => void listening.then((listener) => listener.remove()));
}
