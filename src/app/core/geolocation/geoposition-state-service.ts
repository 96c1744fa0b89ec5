import { inject, Injectable } from '@angular/core';
import { createActionGroup, createFeature, createReducer, on, props, Store } from '@ngrx/store';
import type { GeoPosition } from './geo-position';

export const geopositionActions = createActionGroup({
  source: 'Geoposition',
  events: { 'Set geoposition': props<{ item: GeoPosition | null }>() },
});

const nowhere: { geoPosition: GeoPosition | null } = { geoPosition: null };

export const geopositionState = createFeature({
  name: 'GeopositionState',
  reducer: createReducer(
    nowhere,
    on(geopositionActions.setGeoposition, (state, { item }) => ({ ...state, geoPosition: item })),
  ),
});

/** Where the device was last seen. Nothing of it is kept on the device. */
@Injectable({ providedIn: 'root' })
export class GeopositionStateService {
  private readonly store = inject(Store);

  readonly geoPosition = this.store.selectSignal(geopositionState.selectGeoPosition);

  setGeoPosition(item: GeoPosition | null) {
    this.store.dispatch(geopositionActions.setGeoposition({ item }));
  }
}
