import type { EnvironmentProviders, Provider } from '@angular/core';
import { type FeatureSlice, provideState, provideStore } from '@ngrx/store';
import { persistedAppState } from '../core/app-state/app-state';
import { PERSISTED_STORES } from '../core/storage/mobile-storage-manager';
import { coreStores } from '../core/stores';
import { orderStores } from './stores';
import { persistedOrderState } from './table/order-state-service';

/** All named stores of the app. Development builds freeze their records, so that a change in place fails at once. */
export const provideStores = (): (EnvironmentProviders | Provider)[] => [
  provideStore(),
  ...[...coreStores, ...orderStores].map((store) => provideState(store as FeatureSlice<unknown>)),
  { provide: PERSISTED_STORES, useValue: persistedAppState, multi: true },
  { provide: PERSISTED_STORES, useValue: persistedOrderState, multi: true },
];
