import { TestBed } from '@angular/core/testing';
import { CLOCK } from '../platform/clock';
import { ReplyCache } from './reply-cache';

describe('ReplyCache', () => {
  const hour = 3600;
  let now: number;

  const start = () => {
    TestBed.resetTestingModule();
    TestBed.configureTestingModule({ providers: [{ provide: CLOCK, useValue: () => new Date(now) }] });
    return TestBed.inject(ReplyCache);
  };
  const storedKeys = () => Object.keys(localStorage).sort();

  beforeEach(() => {
    localStorage.clear();
    window.ORGANIZATION_ID = 'org';
    now = 1_000_000_000;
  });

  it('drops the timed-out replies of this run and of earlier ones with each write', async () => {
    await start().write('sale-point-list', { city_id: 1 }, {}, hour);
    const cache = start();
    now += 1800_000;
    await cache.write('sale-point-list', { city_id: 2 }, {}, hour);
    now += 1800_000;
    await cache.write('sale-point-list', { city_id: 3 }, {}, hour);
    expect(storedKeys()).toEqual(['org_sale-point-list_{"city_id":2}', 'org_sale-point-list_{"city_id":3}']);
    now += 1800_000;
    await cache.write('sale-point-list', { city_id: 4 }, {}, hour);
    expect(storedKeys()).toEqual(['org_sale-point-list_{"city_id":3}', 'org_sale-point-list_{"city_id":4}']);
  });

  it('drops nothing while it is not known how long replies are good', async () => {
    await start().write('sale-point-list', {}, {}, hour);
    now += 24 * hour * 1000;
    await start().write('main-menu', {}, {}, 0);
    expect(storedKeys()).toHaveLength(2);
  });

  it('keeps the newest reply that the next start shows, however old, and only that one', async () => {
    const cache = start();
    await cache.write('main-page', { city_id: 1 }, { name: 'first' }, hour);
    await cache.write('main-page', { city_id: 2 }, { name: 'second' }, hour);
    now += 24 * hour * 1000;
    await cache.write('main-menu', {}, {}, hour);
    expect(storedKeys()).toEqual(['org_main-menu_{}', 'org_main-page_{"city_id":2}']);
    expect(await cache.read('main-page', { city_id: 2 })).toMatchObject({ response: { name: 'second' } });
  });

  it('counts a reply that cannot be read as missing', async () => {
    const warn = vi.spyOn(console, 'warn').mockImplementation(() => {});
    localStorage.setItem('org_main-page_{}', '{"cacheStart"');
    expect(await start().read('main-page')).toBeUndefined();
    expect(warn).toHaveBeenCalledOnce();
    warn.mockRestore();
  });
});
