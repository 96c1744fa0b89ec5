import { createAction, createFeature, createReducer, on, props } from '@ngrx/store';
import type { ConfirmationCodeSettings } from '../records/buyer';
import type { Organization } from '../records/start';
import type { PersistedStore } from '../storage/mobile-storage-manager';

/** How far the start has come. It only moves forward; the last two are both final. */
export enum LoadingStatus {
  NotReady,
  ReadyToLoad,
  Loading,
  ReadyToDisplay,
  LoadingError,
}

export interface AppState {
  name: string;
  /** The organisation chosen on this device; empty while none is. */
  organizationId: string;
  /** The organisations between which this build lets the guest choose. */
  organizations: Organization[];
  loadingStatus: LoadingStatus;
  splashScreen: boolean;
  hasMainPageLoaded: boolean;
  confirmationCodeSettings: ConfirmationCodeSettings | null;
}

export const AppActions = {
  loadState: createAction('[App] Load state', props<{ state: Partial<AppState> }>()),
  resetState: createAction('[App] Reset state'),
  setOrganizationId: createAction('[App] Set organization ID', props<{ organizationId: string }>()),
  setOrganizations: createAction('[App] Set organizations', props<{ organizations: Organization[] }>()),
  setReadyToLoadState: createAction('[App] Set Ready To Load state'),
  setLoadingState: createAction('[App] Set Loading state'),
  setReadyToDisplayState: createAction('[App] Set Ready To Display state'),
  setLoadingErrorState: createAction('[App] Set Loading Error state 😢'),
  setSplashScreen: createAction('[App] Set splash screen display status', props<{ show: boolean }>()),
  setMainPageLoaded: createAction('[App] Set main page as loaded'),
  setConfirmationCodeSettings: createAction(
    '[App] Set confirmation code settings',
    props<{ confirmationCodeSettings: ConfirmationCodeSettings }>(),
  ),
};

/** Without a length no code could be entered at all. */
const usualCodeLength = 4;

const initialState: AppState = {
  name: 'TMQ App',
  organizationId: '',
  organizations: [],
  loadingStatus: LoadingStatus.NotReady,
  splashScreen: true,
  hasMainPageLoaded: false,
  confirmationCodeSettings: null,
};

export const appState = createFeature({
  name: 'AppState',
  reducer: createReducer(
    initialState,
    // How far the start has come belongs to this run, not to the one that was stored.
    on(AppActions.loadState, (current, { state }) => ({
      ...current,
      ...state,
      loadingStatus: current.loadingStatus,
      splashScreen: current.splashScreen,
      hasMainPageLoaded: current.hasMainPageLoaded,
    })),
    on(AppActions.resetState, () => initialState),
    on(AppActions.setOrganizationId, (state, { organizationId }) => ({ ...state, organizationId })),
    on(AppActions.setOrganizations, (state, { organizations }) => ({
      ...state,
      organizations: [...organizations],
    })),
    on(AppActions.setReadyToLoadState, (state) => moveForward(state, LoadingStatus.ReadyToLoad)),
    on(AppActions.setLoadingState, (state) => moveForward(state, LoadingStatus.Loading)),
    on(AppActions.setReadyToDisplayState, (state) => moveForward(state, LoadingStatus.ReadyToDisplay)),
    on(AppActions.setLoadingErrorState, (state) => moveForward(state, LoadingStatus.LoadingError)),
    on(AppActions.setSplashScreen, (state, { show }) => ({ ...state, splashScreen: show })),
    on(AppActions.setMainPageLoaded, (state) => ({ ...state, hasMainPageLoaded: true })),
    on(AppActions.setConfirmationCodeSettings, (state, { confirmationCodeSettings }) => {
      const known = state.confirmationCodeSettings?.code_length || usualCodeLength;
      const code_length = Number(confirmationCodeSettings.code_length) || known;
      return { ...state, confirmationCodeSettings: { ...confirmationCodeSettings, code_length } };
    }),
  ),
});

/** The organisation choice survives a restart: provided under `PERSISTED_STORES`. */
export const persistedAppState: PersistedStore = {
  name: appState.name,
  load: (state: Partial<AppState>) => AppActions.loadState({ state }),
};

function moveForward(state: AppState, loadingStatus: LoadingStatus): AppState {
  const isFinal = state.loadingStatus > LoadingStatus.Loading;
  return isFinal || state.loadingStatus >= loadingStatus ? state : { ...state, loadingStatus };
}
