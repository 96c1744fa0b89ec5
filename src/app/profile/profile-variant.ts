import { InjectionToken } from '@angular/core';
import { styleOfProfile, type HistoryStyle } from './purchases/history-style';

/** What brands with a profile of their own want otherwise in the sections that all profiles share. */
export interface ProfileVariant {
  /** Beside the button that saves the personal data stands one that doesn't. */
  canCancel: boolean;
  /** Whoever saves a new name orders under it from now on. */
  renamesCustomer: boolean;
  /** In place of the platform's text. */
  phoneLabel?: string;
  /** A phone number stands there as it was typed at the login: "+7 (999) 123-45-67". */
  phoneAsTyped: boolean;
  /** Whoever hasn't told their birth date can do so, once, even where the platform lets nobody change theirs. */
  takesMissingBirthDate: boolean;
  history: HistoryStyle;
}

export const commonProfile: ProfileVariant = {
  canCancel: false,
  renamesCustomer: true,
  phoneAsTyped: false,
  takesMissingBirthDate: false,
  history: styleOfProfile,
};

export const PROFILE_VARIANT = new InjectionToken<ProfileVariant>('ProfileVariant', {
  providedIn: 'root',
  factory: () => commonProfile,
});
