import type { ConfirmationCodeSettings } from '../records/buyer';
import { AppActions, appState, LoadingStatus } from './app-state';

const { NotReady, ReadyToLoad, Loading, ReadyToDisplay, LoadingError } = LoadingStatus;
const initial = appState.reducer(undefined, { type: 'start' });

describe('AppState', () => {
  it.each([
    { from: NotReady, action: AppActions.setReadyToLoadState(), to: ReadyToLoad },
    { from: Loading, action: AppActions.setReadyToLoadState(), to: Loading },
    { from: NotReady, action: AppActions.setLoadingState(), to: Loading },
    { from: NotReady, action: AppActions.setReadyToDisplayState(), to: ReadyToDisplay },
    { from: Loading, action: AppActions.setLoadingErrorState(), to: LoadingError },
    { from: ReadyToDisplay, action: AppActions.setLoadingErrorState(), to: ReadyToDisplay },
    { from: LoadingError, action: AppActions.setReadyToDisplayState(), to: LoadingError },
    { from: LoadingError, action: AppActions.setLoadingState(), to: LoadingError },
  ])('the start only moves forward: $action.type at $from gives $to', ({ from, action, to }) => {
    expect(appState.reducer({ ...initial, loadingStatus: from }, action).loadingStatus).toBe(to);
  });

  it.each([
    ['4', 6, 4],
    [null, 6, 6],
    [null, undefined, 4],
  ])('a code of length %j, after one of %j, has %i digits', (length, former, digits) => {
    const settings = (code_length: unknown) => ({ success: true, code_length }) as ConfirmationCodeSettings;
    const state = { ...initial, confirmationCodeSettings: former ? settings(former) : null };
    const action = AppActions.setConfirmationCodeSettings({ confirmationCodeSettings: settings(length) });
    expect(appState.reducer(state, action).confirmationCodeSettings?.code_length).toBe(digits);
  });

  it('takes the choices of the last run, not how far it had come', () => {
    const state = {
      ...initial,
      organizationId: 'ru',
      loadingStatus: Loading,
      splashScreen: false,
      hasMainPageLoaded: true,
    };
    expect(appState.reducer(initial, AppActions.loadState({ state }))).toEqual({
      ...initial,
      organizationId: 'ru',
    });
  });
});
