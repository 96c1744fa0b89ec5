import { inject, Injectable } from '@angular/core';
import { createAction, createFeatureSelector, createReducer, on, props, Store } from '@ngrx/store';
import type { StyleRecord } from '../records/start';
import { readSettings } from './read-settings';

export const StyleActions = {
  setStyle: createAction('[Style] Set style', props<{ style: StyleRecord }>()),
};

const initialStyle = {
  appMaxWidth: 800,
  style: {},
  bottomMenu: {},
  elementBackgroundColor: '#000',
  elementTextColor: '#fff',
  pageBgColor: '#f3f3f3',
  blockBgColor: '#e3e7e7',
  mainColor: '#000',
  blackColor: '#000',
  whiteColor: '#fff',
  sideMenuLogoImage: '',
  customCss: '',
  sideMenuShowDivider: false,
  sideMenuShowDevelopedBy: false,
  contentImageRateArticle: 1,
  contentImageRateProduct: 1,
  blockBalanceHorizontalMargin: 0,
  blockBalanceVerticalMargin: 0,
} satisfies StyleRecord;

/** The brand's theme. The fields that have a default are always there. */
export type StyleState = StyleRecord & Required<Pick<StyleRecord, keyof typeof initialStyle>>;

export const styleState = {
  name: 'StyleState',
  reducer: createReducer<StyleState>(
    initialStyle,
    on(StyleActions.setStyle, (state, { style }) => ({
      ...state,
      ...readSettings(style as StyleState, initialStyle as StyleState),
    })),
  ),
};

const selectStyle = createFeatureSelector<StyleState>(styleState.name);

/** The theme that the brand has set up on the platform: colours, margins, menu looks. */
@Injectable({ providedIn: 'root' })
export class StyleStateService {
  private readonly store = inject(Store);
  private readonly state = this.store.selectSignal(selectStyle);

  setStyle(style: StyleRecord) {
    this.store.dispatch(StyleActions.setStyle({ style }));
  }

  /** The whole theme, now and after every change. */
  getStyleState() {
    return this.store.select(selectStyle);
  }

  getStyleStateInstance() {
    return this.state();
  }

  getBottomMenu() {
    return this.state().bottomMenu;
  }

  getNavBackgroundColor() {
    return this.state().navBackgroundColor;
  }

  getElementBackgroundColor() {
    return this.state().elementBackgroundColor;
  }

  getElementTextColor() {
    return this.state().elementTextColor;
  }

  getBlockBalanceHorizontalMargin() {
    return this.state().blockBalanceHorizontalMargin;
  }

  getBlockBalanceVerticalMargin() {
    return this.state().blockBalanceVerticalMargin;
  }

  getNotBalanceBlockHorizontalMargin() {
    return this.state().notBalanceBlockHorizontalMargin;
  }

  getNotBalanceBlockVerticalMargin() {
    return this.state().notBalanceBlockVerticalMargin;
  }

  getContentImageRateProduct() {
    return this.state().contentImageRateProduct;
  }

  getMainMenuButtonsOpacity() {
    return this.state().mainMenuButtonsOpacity;
  }
}
