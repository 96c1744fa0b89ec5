import { inject, Injectable } from '@angular/core';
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

const selectTexts = variablesState.selectVariablesStateState;

/**
 * Every text of the app, by its dotted key. The platform's own wording wins; without one, the built-in text
 * applies. A text that exists nowhere is empty, and the console names its key once.
 */
@Injectable({ providedIn: 'root' })
export class VariablesStateService {
  private readonly store = inject(Store);
  private readonly texts = this.store.selectSignal(selectTexts);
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
    const text = asText(this.getVariableByPath(path, this.texts()));
    const result = text || defaultText || this.getLegacyVariable(path);
    if (!result) this.reportMissing(path);
    return result;
  }

  /** The platform's own wording, now and after every change. */
  getReactiveVariable(path: string): Observable<string | undefined> {
    return this.store.select(selectTexts).pipe(
      map((texts) => asText(this.getVariableByPath(path, texts)) || undefined),
      distinctUntilChanged(),
    );
  }

  /** The built-in text. Its keys hold no "-". */
  getLegacyVariable(path: string): string {
    return Object.hasOwn(defaultTexts, path) ? defaultTexts[path] : '';
  }

  getVariableByPath(path: string, texts: TextGroup): TextGroup[string] {
    let current: TextGroup[string] = texts;
    for (const name of this.convertToCamelCase(path).split('.')) {
      if (!isGroup(current) || !Object.hasOwn(current, name)) return undefined;
      current = current[name];
    }
    return current;
  }

  /** "product-list" becomes "productList". */
  convertToCamelCase(key: string): string {
    return key.replace(/-([a-z])/g, (_, letter: string) => letter.toUpperCase());
  }

  convertToNestedStructure(texts: Record<string, string>): TextGroup {
    const root = newGroup();
    for (const [key, text] of Object.entries(texts)) {
      const names = this.convertToCamelCase(key).split('.');
      const textName = names.pop()!;
      const group = openGroup(root, names);
      if (group) group[textName] = text;
      else console.warn('Text left out, because its key runs through another text:', key);
    }
    return root;
  }

  private reportMissing(path: string) {
    if (this.reportedKeys.has(path)) return;
    this.reportedKeys.add(path);
    console.warn(`Cannot resolve variable by path: ${path}`);
  }
}

type GrowingGroup = Record<string, TextGroup[string]>;

/** Keys come from outside: without a prototype, a name like "constructor" is a name like any other. */
function newGroup(): GrowingGroup {
  return Object.create(null);
}

function openGroup(root: GrowingGroup, names: string[]): GrowingGroup | undefined {
  let group = root;
  for (const name of names) {
    const next = (group[name] ??= newGroup());
    if (!isGroup(next)) return undefined;
    group = next as GrowingGroup;
  }
  return group;
}

function isGroup(value: unknown): value is TextGroup {
  return typeof value === 'object' && value !== null;
}

function asText(value: unknown): string {
  return value && !isGroup(value) ? String(value) : '';
}
