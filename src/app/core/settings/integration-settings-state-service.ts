import { inject, Injectable } from '@angular/core';
import { createAction, createFeature, createReducer, on, props, Store } from '@ngrx/store';
import type { IntegrationSettings } from '../records/start';
import { readSettings } from './read-settings';

export const IntegrationSettingsActions = {
  setSettings: createAction(
    '[IntegrationSettings] Set Settings',
    props<{ settings: Partial<IntegrationSettings> }>(),
  ),
};

const initialSettings: IntegrationSettings = {
  orvik_project_key: null,
  rocket_retail_enabled: false,
  vkid_enabled: false,
};

export const integrationSettingsState = createFeature({
  name: 'IntegrationSettingsState',
  reducer: createReducer(
    initialSettings,
    on(IntegrationSettingsActions.setSettings, (state, { settings }) => ({
      ...state,
      ...readSettings(settings, initialSettings),
    })),
  ),
});

/** Which outside services the organisation uses. */
@Injectable({ providedIn: 'root' })
export class IntegrationSettingsStateService {
  private readonly store = inject(Store);
  private readonly settings = this.store.selectSignal(
    integrationSettingsState.selectIntegrationSettingsStateState,
  );

  setSettings(settings: Partial<IntegrationSettings>) {
    this.store.dispatch(IntegrationSettingsActions.setSettings({ settings }));
  }

  getOrvikProjectKey(): string | null {
    return this.settings().orvik_project_key;
  }

  get vkidEnabled(): boolean {
    return this.settings().vkid_enabled;
  }
}
