import { type EnvironmentProviders } from '@angular/core';
import { type FeatureSlice, provideState, provideStore } from '@ngrx/store';
import { coreStores } from '../core/stores';
import { orderStores } from './stores';

/** All named stores of the app. Development builds freeze their records, so that a change in place fails at once. */
export const provideStores = (): EnvironmentProviders[] => [
  provideStore(),
  ...[...coreStores, ...orderStores].map((store) => provideState(store as FeatureSlice<unknown>)),
];
