/*
 * Exercises the device store through real localStorage: how values turn into texts and back, how
 * keys of older versions are moved, what gives way when there is no room, and what happens when
 * the browser refuses. start() creates a new service each time, as a restart would, while
 * localStorage keeps its entries. Faults are brought about by replacing methods of Storage, which
 * are restored after each case.
 */
import { TestBed } from '@angular/core/testing';
import { StorageService } from './storage-service';

describe('StorageService', () => {
  const start = () => {
    TestBed.resetTestingModule();
    return TestBed.inject(StorageService);
  };

  beforeEach(() => {
    localStorage.clear();
    window.ORGANIZATION_ID = 'org';
  });
  afterEach(() => vi.restoreAllMocks());

  // Only the texts "true" and "false" come back as booleans. A number returns as text, and a
  // stored null as the text "null", which keeps it apart from a missing key, whose value is null.
  it.each([
    ['text', 'text', 'text'],
    ['true', 'true', true],
    [false, 'false', false],
    [5, '5', '5'],
    [{ a: [1] }, '{"a":[1]}', '{"a":[1]}'],
    [null, 'null', 'null'],
  ])('stores %j as the text %s and reads it back as %j', async (given, stored, read) => {
    const storage = start();
    await storage.set('key', given);
    expect(localStorage.getItem('key')).toBe(stored);
    expect(await storage.get('key')).toEqual({ value: read });
  });

  it('has no value for a missing key', async () => {
    expect(await start().get('key')).toEqual({ value: null });
  });

  describe('moves what older versions left', () => {
    // Settings get the prefix and lose their JSON quotes; other dotted keys lose just the dot. In
    // the cut-off text the last character goes as if it were the closing quote, so "abcd without
    // its end becomes abc. Where the new key exists already, its value wins and the old entry
    // disappears.
    it.each([
      ['a setting without prefix', { token: '"abc"' }, { org_token: 'abc' }],
      ['the same with a dot', { '.token': '"abc"', '.cart': '{}' }, { org_token: 'abc', org_cart: '{}' }],
      [
        'a text that was stored as JSON',
        { cart: JSON.stringify('{"count":1}') },
        { org_cart: '{"count":1}' },
      ],
      ['a text whose end is lost', { token: '"abcd' }, { org_token: 'abc' }],
      ['the newer value stays', { token: '"old"', org_token: 'new' }, { org_token: 'new' }],
      ['a dotted key, whatever it is', { '.cityId': '7' }, { cityId: '7' }],
      ['a dotted key never replaces the newer one', { '.cityId': '7', cityId: '8' }, { cityId: '8' }],
    ])('%s', async (_, before, after) => {
      Object.assign(localStorage, before);
      // Any access would do: by the time it is answered, the old entries have been moved.
      await start().keys();
      expect({ ...localStorage }).toEqual(after);
    });

    it('a dotted setting that nobody reads any more reaches its place at the second start', async () => {
      Object.assign(localStorage, { '.isFirstEnter': 'true' });
      // The first start takes off the dot, and the second finds a setting without prefix and adds
      // it.
      await start().keys();
      expect({ ...localStorage }).toEqual({ isFirstEnter: 'true' });
      await start().keys();
      expect({ ...localStorage }).toEqual({ org_isFirstEnter: 'true' });
    });
  });

  it('clears everything but the device token, also after the organisation has changed', async () => {
    const storage = start();
    Object.assign(localStorage, { org_token: 'abc', org_cart: '{}', country: 'RU' });
    // The prefix was worked out at the start, so org_token is still recognised as the device's
    // token under the new organisation.
    window.ORGANIZATION_ID = 'other';
    await storage.clear();
    expect({ ...localStorage }).toEqual({ org_token: 'abc' });
  });

  describe('on a full device', () => {
    const replies = { 'org_sale-point-list_{}': 'list', 'org_main-page_{}': 'page', country: 'RU' };

    /** Nothing fits before so many entries are gone. */
    function fillUp(storage: StorageService, entriesTooMany: number) {
      Object.assign(localStorage, replies);
      // With three entries and two too many, room is 1: writes fail until a single entry is left.
      const room = localStorage.length - entriesTooMany;
      const { setItem } = Storage.prototype;
      vi.spyOn(Storage.prototype, 'setItem').mockImplementation(function (this: Storage, key, value) {
        // The spy sits on the prototype, which sessionStorage shares; only localStorage is to be
        // full.
        if (this === localStorage && localStorage.length > room)
          throw new DOMException('full', 'QuotaExceededError');
        setItem.call(this, key, value);
      });
      return storage;
    }

    // The list goes first and the main page after it, and country never. Settings may take both. A
    // reply or a store's record may not take the main page: with two entries too many it frees
    // one, still doesn't fit, and the write fails.
    it.each([
      { key: 'org_cart', tooMany: 1, left: ['country', 'org_cart', 'org_main-page_{}'] },
      { key: 'org_cart', tooMany: 2, left: ['country', 'org_cart'] },
      { key: 'org_token', tooMany: 2, left: ['country', 'org_token'] },
      { key: 'org_isOrderOnItsWay', tooMany: 2, left: ['country', 'org_isOrderOnItsWay'] },
      { key: 'org_purchase-info_{}', tooMany: 2, left: ['country', 'org_main-page_{}'] },
      { key: 'OrderState', tooMany: 2, left: ['country', 'org_main-page_{}'] },
    ])(
      '$key takes the room of replies, those for the next start last: $left',
      async ({ key, tooMany, left }) => {
        const saved = fillUp(start(), tooMany).set(key, 'pizza');
        // The key is among those left exactly when its write is expected to succeed.
        if (left.includes(key)) await saved;
        else await expect(saved).rejects.toThrow('full');
        expect(Object.keys(localStorage).sort()).toEqual(left);
      },
    );
  });

  it('takes what can’t be read as missing', async () => {
    const warn = vi.spyOn(console, 'warn').mockImplementation(() => {});
    const storage = start();
    await storage.set('cityId', '7');
    // Set only after the write, so cityId does exist and null can't just mean that it is missing.
    vi.spyOn(Storage.prototype, 'getItem').mockImplementation(() => {
      throw new Error('broken');
    });
    expect(await storage.get('cityId')).toEqual({ value: null });
    expect(await storage.get('org_app-start_{"token":"secret"}')).toEqual({ value: null });
    expect(warn).toHaveBeenCalledTimes(2);
    // Keys of replies contain the request, here with a token, and must not get into the log whole.
    expect(String(warn.mock.calls)).not.toContain('secret');
  });

  it('keeps everything for the run where the browser keeps nothing', async () => {
    vi.spyOn(console, 'warn').mockImplementation(() => {});
    // In place before start(), as the getter itself throws and the service must do without
    // localStorage from the beginning.
    vi.spyOn(window, 'localStorage', 'get').mockImplementation(() => {
      throw new DOMException('No site data', 'SecurityError');
    });
    const storage = start();
    await storage.set('org_cart', 'pizza');
    expect([await storage.get('org_cart'), await storage.keys()]).toEqual([{ value: 'pizza' }, ['org_cart']]);
  });

  it('tells the caller when a write fails, and goes on with the next one', async () => {
    const storage = start();
    vi.spyOn(Storage.prototype, 'setItem').mockImplementationOnce(() => {
      throw new Error('broken');
    });
    // Neither write is awaited before the other is called, so the second is already waiting when
    // the first fails. The mock throws just once.
    const failing = storage.set('first', '1');
    const working = storage.set('second', '2');
    await expect(failing).rejects.toThrow('broken');
    await working;
    expect({ ...localStorage }).toEqual({ second: '2' });
  });
});
