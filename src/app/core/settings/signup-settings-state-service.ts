import { inject, Injectable } from '@angular/core';
import { createAction, createFeature, createReducer, on, props, Store } from '@ngrx/store';
import type { SignupSettings } from '../records/start';
import { readSettings } from './read-settings';

export const SignupSettingsActions = {
  setData: createAction('[SignupSettings] Set data', props<{ data: Partial<SignupSettings> }>()),
};

const initialSettings: SignupSettings = {
  delay_type: 'today',
  is_address_required: false,
  send_to_email: null,
  send_to_phone: null,
  send_to_telegram: null,
  service_list: null,
  time_from: null,
  time_step: null,
  time_till: null,
};

export const signupSettingsState = createFeature({
  name: 'SignupSettingsState',
  reducer: createReducer(
    initialSettings,
    on(SignupSettingsActions.setData, (state, { data }) => ({
      ...state,
      ...readSettings(data, initialSettings),
    })),
  ),
});

/** The organisation's rules for booking a service or a table. */
@Injectable({ providedIn: 'root' })
export class SignupSettingsStateService {
  private readonly store = inject(Store);
  private readonly settings = this.store.selectSignal(signupSettingsState.selectSignupSettingsStateState);

  setData(data: Partial<SignupSettings>) {
    this.store.dispatch(SignupSettingsActions.setData({ data }));
  }

  get delayType(): string {
    return this.settings().delay_type;
  }

  get serviceList(): string[] {
    return this.settings().service_list?.split('\n') ?? [];
  }

  get timeFrom(): string | null {
    return this.settings().time_from;
  }

  get timeTill(): string | null {
    return this.settings().time_till;
  }

  get timeStep(): number | null {
    return this.settings().time_step;
  }

  get isAddressRequired(): boolean {
    return this.settings().is_address_required;
  }
}
