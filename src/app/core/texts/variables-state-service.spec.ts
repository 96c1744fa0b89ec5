/*
 * Drives the service against a real store: texts go in as flat records with dotted keys and come
 * out by key, directly or as a stream. Each test gets a fresh service, because the groups in the
 * store and the set of reported keys would otherwise carry over. Console warnings are caught,
 * since two of the tests count or inspect them.
 */
import { TestBed } from '@angular/core/testing';
import { provideAppStores } from '../../../testing/app-stores';
import { VariablesStateService } from './variables-state-service';

describe('VariablesStateService', () => {
  let texts: VariablesStateService;
  let warn: ReturnType<typeof vi.spyOn>;

  beforeEach(() => {
    // Replaced before the service is used, so that expected warnings are recorded and stay out of
    // the test output.
    warn = vi.spyOn(console, 'warn').mockImplementation(() => {});
    TestBed.configureTestingModule({ providers: [provideAppStores()] });
    texts = TestBed.inject(VariablesStateService);
  });

  afterEach(() => vi.restoreAllMocks());

  // The order of precedence: the platform's text, then the default given with the call, then the
  // built-in one. Empty texts are passed over at each step.
  it.each([
    { key: 'shop.product-list.title', text: 'Меню', why: 'as the platform writes it' },
    { key: 'shop.productList.title', text: 'Меню', why: 'in camel case' },
    { key: 'global.errorLabel', text: 'Ошибка', why: 'an empty text of the platform counts as missing' },
    { key: 'global.yesLabel', text: 'Да', why: 'built in' },
    { key: 'shop.unknown', default: 'Своё', text: 'Своё', why: 'given with the call' },
    {
      key: 'global.yesLabel',
      default: 'Своё',
      text: 'Своё',
      why: 'given with the call, before the built-in one',
    },
    { key: 'shop.unknown', text: '', why: 'nowhere' },
    { key: 'shop.product-list', text: '', why: 'a group is no text' },
    { key: 'constructor.name', text: '', why: 'no part of the language is a text' },
  ])('finds "$text" for $key: $why', ({ key, text, default: defaultText }) => {
    texts.setVariables({ 'shop.product-list.title': 'Меню', 'global.errorLabel': '' });
    expect(texts.getVariable(key, defaultText)).toBe(text);
  });

  it('replaces the groups that arrive and keeps the others', () => {
    texts.setVariables({ 'cafe.a': 'a', 'cafe.b': 'b', 'bar.c': 'c' });
    // Groups are merged only at the top level: the new `cafe` holds nothing but "a", so "cafe.b"
    // is gone, while `bar` isn't touched.
    texts.setVariables({ 'cafe.a': 'new' });
    expect(['cafe.a', 'cafe.b', 'bar.c'].map((key) => texts.getVariable(key))).toEqual(['new', '', 'c']);
  });

  it('leaves out a key that runs through another text, and no key reaches an object of the app', () => {
    // The order matters: "cafe.name" is already a text when the longer key tries to open a group
    // there, so the longer one is dropped.
    texts.setVariables({ 'cafe.name': 'У моря', 'cafe.name.short': 'Море', '__proto__.role': 'admin' });
    expect(texts.getVariable('cafe.name')).toBe('У моря');
    expect(warn).toHaveBeenCalledWith(expect.any(String), 'cafe.name.short');
    // A fresh object would show `role` if the key had reached the prototype that all plain objects
    // share.
    expect(({} as Record<string, unknown>)['role']).toBeUndefined();
  });

  it('reports a missing text once', () => {
    texts.getVariable('cafe.unknown');
    texts.getVariable('cafe.unknown');
    expect(warn).toHaveBeenCalledExactlyOnceWith('Cannot resolve variable by path: cafe.unknown');
  });

  it('tells followers when the wording of the platform changes', () => {
    const seen: unknown[] = [];
    texts.getReactiveVariable('global.yesLabel').subscribe((text) => seen.push(text));
    texts.setVariables({ 'global.yesLabel': 'Конечно' });
    texts.setVariables({ 'other.text': '…' });
    // The first entry is the state at subscription, before any text came. The change to `other`
    // also passes through the stream, but yields the same text and is held back.
    expect(seen).toEqual([undefined, 'Конечно']);
  });
});
