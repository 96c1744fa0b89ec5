import { appState } from './app-state/app-state';
import { networkState } from './api/network-state-service';
import { geopositionState } from './geolocation/geoposition-state-service';
import { unreadMessagesState } from './messages/unread-messages-state-service';
import { navigationState } from './navigation/navigation-state';
import { appSettingsState } from './settings/app-settings-state-service';
import { integrationSettingsState } from './settings/integration-settings-state-service';
import { signupSettingsState } from './settings/signup-settings-state-service';
import { styleState } from './settings/style-state-service';
import { variablesState } from './texts/variables-state-service';

/** The stores of `core`. The app registers them all at its start. */
export const coreStores = [
  appState,
  appSettingsState,
  signupSettingsState,
  networkState,
  styleState,
  variablesState,
  unreadMessagesState,
  navigationState,
  integrationSettingsState,
  geopositionState,
];
