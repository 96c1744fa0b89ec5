import { createAction, createFeature, createReducer, on, props } from '@ngrx/store';
import type { MenuItem } from '../records/start';

export interface NavigationState {
  leftMenuItems: MenuItem[];
  bottomMenuItems: MenuItem[];
}

export const NavigationActions = {
  setLeftMenuItems: createAction('[Navigation] Set left menu items', props<{ leftMenuItems: MenuItem[] }>()),
  setBottomMenuItems: createAction(
    '[Navigation] Set bottom menu items',
    props<{ bottomMenuItems: MenuItem[] }>(),
  ),
};

const noMenus: NavigationState = { leftMenuItems: [], bottomMenuItems: [] };

export const navigationState = createFeature({
  name: 'NavigationState',
  reducer: createReducer(
    noMenus,
    on(NavigationActions.setLeftMenuItems, (state, { leftMenuItems }) => ({ ...state, leftMenuItems })),
    on(NavigationActions.setBottomMenuItems, (state, { bottomMenuItems }) => ({ ...state, bottomMenuItems })),
  ),
});
