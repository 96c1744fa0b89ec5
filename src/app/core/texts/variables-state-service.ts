import { computed, inject, Injectable } from '@angular/core';
import { createAction, createFeature, createReducer, on, props, Store } from '@ngrx/store';
import { distinctUntilChanged, map, Observable } from 'rxjs';
import { defaultTexts } from './default-texts';

/** Texts in groups: the text "profile.info.title" stands in the group `info` of the group `profile`. */
export interface TextGroup {
  readonly [name: string]: TextGroup | string | undefined;
}

export const VariablesActions = {
  setVariables: createAction('[Variables] Set variables', props<{ variables: TextGroup }>()),
};

const noTexts: TextGroup = {};

/** Holds what the platform sent last: a group that arrives again replaces the whole group of that name. */
export const variablesState = createFeature({
  name: 'VariablesState',
  reducer: createReducer(
    noTexts,
    on(VariablesActions.setVariables, (texts, { variables }) => ({ ...texts, ...variables })),
  ),
});

/**
 * Every text of the app, by its dotted key. The platform's own wording wins; without one, the built-in text
 * applies. A text that exists nowhere is empty, and the console names its key once.
 */
@Injectable({ providedIn: 'root' })
export class VariablesStateService {
  private readonly store = inject(Store);
  private readonly texts = this.store.selectSignal(variablesState.selectVariablesStateState);
  private readonly reportedKeys = new Set<string>();

  /** Takes the texts as the platform sends them: one record with dotted keys. */
  setVariables(texts: Record<string, string>) {
    this.setBrandAppVariables(this.convertToNestedStructure(texts));
  }

  setBrandAppVariables(variables: TextGroup) {
    this.store.dispatch(VariablesActions.setVariables({ variables }));
  }

  getVariables(): TextGroup {
    return this.texts();
  }

  getVariable(path: string, defaultText = ''): string {
    return '';
  }

  /** The platform's wording only, now and after every change. */
  getReactiveVariable(path: string): Observable<string | undefined> {
    return undefined!;
  }

  getLegacyVariable(path: string): string {
    return '';
  }

  getVariableByPath(path: string, texts: TextGroup): TextGroup | string | undefined {
    return undefined;
  }

  convertToCamelCase(key: string): string {
    return key;
  }

  convertToNestedStructure(texts: Record<string, string>): TextGroup {
    return {};
  }
}
