import { type FeatureSlice, provideState, provideStore } from '@ngrx/store';
import { coreStores } from '../app/core/stores';
import { orderStores } from '../app/order/stores';

/** All stores with their defaults. As in development, records in them are frozen. */
export const provideAppStores = () => [
  provideStore(),
  ...[...coreStores, ...orderStores].map((store) => provideState(store as FeatureSlice<unknown>)),
];
