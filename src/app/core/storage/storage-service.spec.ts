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
    it.each([
      ['a setting without prefix', { token: '"abc"' }, { org_token: 'abc' }],
      ['the newer value stays', { token: '"old"', org_token: 'new' }, { org_token: 'new' }],
      ['a dotted key, whatever it is', { '.cityId': '7' }, { cityId: '7' }],
      ['a dotted key never replaces the newer one', { '.cityId': '7', cityId: '8' }, { cityId: '8' }],
    ])('%s', async (_, before, after) => {
      Object.assign(localStorage, before);
      await start().keys();
      expect({ ...localStorage }).toEqual(after);
    });

    it('a dotted setting reaches its place at the second start', async () => {
      Object.assign(localStorage, { '.isFirstEnter': 'true' });
      await start().keys();
      expect({ ...localStorage }).toEqual({ isFirstEnter: 'true' });
      await start().keys();
      expect({ ...localStorage }).toEqual({ org_isFirstEnter: 'true' });
    });
  });

  it('clears everything but the device token, also after the organisation has changed', async () => {
    const storage = start();
    Object.assign(localStorage, { org_token: 'abc', org_cart: '{}', country: 'RU' });
    window.ORGANIZATION_ID = 'other';
    await storage.clear();
    expect({ ...localStorage }).toEqual({ org_token: 'abc' });
  });

  it('makes room for what must be saved by dropping cached replies', async () => {
    const storage = start();
    Object.assign(localStorage, { 'org_main-page_{}': 'long', 'org_app-start': 'copy', country: 'RU' });
    const setItem = vi.spyOn(Storage.prototype, 'setItem').mockImplementationOnce(() => {
      throw new DOMException('full', 'QuotaExceededError');
    });
    await storage.set('org_cart', 'pizza');
    expect(setItem).toHaveBeenCalledTimes(2);
    expect({ ...localStorage }).toEqual({ 'org_app-start': 'copy', country: 'RU', org_cart: 'pizza' });
  });

  it('tells the caller when a write fails, and goes on with the next one', async () => {
    const storage = start();
    vi.spyOn(Storage.prototype, 'setItem').mockImplementationOnce(() => {
      throw new Error('broken');
    });
    const failing = storage.set('first', '1');
    const working = storage.set('second', '2');
    await expect(failing).rejects.toThrow('broken');
    await working;
    expect({ ...localStorage }).toEqual({ second: '2' });
  });
});
