/*
 * Keeps a single network status in the store, 'Ok' until something else is reported. Whoever
 * watches the network hands two flags to `updateNetworkStatus`; they are turned into one action,
 * and the reducer replaces the status. Readers take the value of the moment or follow the stream.
 */
import { inject, Injectable } from '@angular/core';
import { createAction, createFeature, createReducer, on, Store } from '@ngrx/store';

export type NetworkStatus = 'Ok' | 'Slow' | 'Error';

export const networkActions = {
  setNetworkOk: createAction('[Network] Set Network Status Ok'),
  setNetworkSlow: createAction('[Network] Set Network Status Slow'),
  setNetworkError: createAction('[Network] Set Network Status Error'),
};

export const networkState = createFeature({
  name: 'NetworkState',
  reducer: createReducer(
    { status: 'Ok' as NetworkStatus },
    on(networkActions.setNetworkOk, () => ({ status: 'Ok' as const })),
    on(networkActions.setNetworkSlow, () => ({ status: 'Slow' as const })),
    on(networkActions.setNetworkError, () => ({ status: 'Error' as const })),
  ),
});

/** How the platform can be reached at the moment. */
@Injectable({ providedIn: 'root' })
export class NetworkStateService {
  private readonly store = inject(Store);
  private readonly current = this.store.selectSignal(networkState.selectStatus);

  /**
   * Reads a signal, so a template or computed value that uses it follows later changes.
   */
  get status(): NetworkStatus {
    return this.current();
  }

  /** The current and every later status. */
  networkStatus() {
    // Reporting the same status twice doesn't emit twice: `select` passes on changed values only.
    return this.store.select(networkState.selectStatus);
  }

  updateNetworkStatus(isConnected: boolean, isSlow: boolean) {
    this.store.dispatch(statusAction(isConnected, isSlow));
  }
}

function statusAction(isConnected: boolean, isSlow: boolean) {
  // A missing connection outweighs slowness: (false, true) gives 'Error', not 'Slow'.
  if (!isConnected) return networkActions.setNetworkError();
  return isSlow ? networkActions.setNetworkSlow() : networkActions.setNetworkOk();
}
