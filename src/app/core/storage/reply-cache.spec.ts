/*
 * Checks which replies stay on the device, which are given back and when old ones go, with a clock
 * that moves only when told to. Each call of start() stands for a new run of the app: memory is
 * empty, while localStorage keeps what earlier runs wrote. Many cases therefore write in one run
 * and read in the next. The last group limits the room in localStorage to bring out what is held
 * in memory and how a former reply gives way.
 */
import { TestBed } from '@angular/core/testing';
import { CLOCK } from '../platform/clock';
import { ReplyCache } from './reply-cache';
import { StorageService } from './storage-service';

describe('ReplyCache', () => {
  // In seconds, as write() expects its time to live; the clock below counts milliseconds, hence
  // the factor 1000 wherever a day passes.
  const hour = 3600;
  let now: number;

  // The clock reads now at each call, so a change of now also reaches a cache that exists already.
  const start = () => {
    TestBed.resetTestingModule();
    TestBed.configureTestingModule({ providers: [{ provide: CLOCK, useValue: () => new Date(now) }] });
    return TestBed.inject(ReplyCache);
  };
  const list = { sale_point_list: [{ id: 1 }] };
  const menus = { side_menu: [{ title: 'Меню' }], bottom_menu: [] };
  const storedKeys = () => Object.keys(localStorage).sort();

  beforeEach(() => {
    localStorage.clear();
    window.ORGANIZATION_ID = 'org';
    now = 1_000_000_000;
  });

  it('drops the timed-out replies of this run and of earlier ones with each write', async () => {
    await start().write('sale-point-list', { city_id: 1 }, list, hour);
    // This run learns the age of city 1 only from the stored entry, which it reads behind its
    // first write.
    const cache = start();
    now += 1800_000;
    await cache.write('sale-point-list', { city_id: 2 }, list, hour);
    // City 1 is now 3,600,000 ms old, exactly the limit, and goes, since an age must be below the
    // limit to stay. City 2 is half as old and stays until the next step.
    now += 1800_000;
    await cache.write('sale-point-list', { city_id: 3 }, list, hour);
    expect(storedKeys()).toEqual(['org_sale-point-list_{"city_id":2}', 'org_sale-point-list_{"city_id":3}']);
    now += 1800_000;
    await cache.write('sale-point-list', { city_id: 4 }, list, hour);
    expect(storedKeys()).toEqual(['org_sale-point-list_{"city_id":3}', 'org_sale-point-list_{"city_id":4}']);
  });

  it('drops nothing while it is not known how long replies are good', async () => {
    await start().write('sale-point-list', {}, list, hour);
    // A day later the list would have run out under any limit of an hour, but a time to live of 0
    // skips the removal.
    now += 24 * hour * 1000;
    await start().write('main-menu', {}, menus, 0);
    expect(storedKeys()).toHaveLength(2);
  });

  it('loses nothing that is stored while a slow phone drops the replies of yesterday', async () => {
    const visit = async (cafes: number[]) => {
      const cache = start();
      // Taken after start(), which resets the injector, so this is the same instance that the
      // cache writes to.
      const storage = TestBed.inject(StorageService);
      const writes = [];
      for (const id of cafes) {
        writes.push(cache.write('sale-point-info', { id }, { name: 'Кафе' }, hour));
        // Gives pending work a chance to move on before the next write, so that writes and the
        // removal of old entries overlap.
        await storage.keys();
      }
      await Promise.all(writes);
    };
    const cafes = Array.from({ length: 30 }, (_, id) => id);
    await visit(cafes);
    now += 24 * hour * 1000;
    for (const call of ['getItem', 'setItem', 'removeItem'] as const) {
      const original = Storage.prototype[call] as (...texts: string[]) => string | null;
      vi.spyOn(Storage.prototype, call).mockImplementation(function (this: Storage, ...texts: string[]) {
        // Every access costs 3 ms, so entries get times later than the start of the removal. The
        // age is worked out against the clock anew for each entry; against one time taken at the
        // start, a fresh entry would have a negative age and be removed.
        now += 3;
        return original.apply(this, texts);
      });
    }
    // The 15 odd ids, from 29 down to 1: old entries are renewed in the opposite order to the one
    // they were stored in, while the even ones must go.
    const today = cafes.filter((id) => id % 2).reverse();
    await visit(today);
    vi.restoreAllMocks();
    expect(storedKeys()).toEqual(today.map((id) => `org_sale-point-info_{"id":${id}}`).sort());
  });

  it('keeps the newest reply that the next start shows, however old, and only that one', async () => {
    const cache = start();
    await cache.write('main-page', { city_id: 1 }, { name: 'first', blocks: [{}] }, hour);
    await cache.write('main-page', { city_id: 2 }, { name: 'second', blocks: [{}] }, hour);
    now += 24 * hour * 1000;
    // The main page is a day old, but replies kept for the start are not entered among the times,
    // so this clean-up passes them by. The first page went earlier, when the second replaced it.
    await cache.write('main-menu', {}, menus, hour);
    expect(storedKeys()).toEqual(['org_main-menu_{}', 'org_main-page_{"city_id":2}']);
    expect(await cache.read('main-page', { city_id: 2 })).toMatchObject({ response: { name: 'second' } });
  });

  // The first text is no JSON, the second has no response, and in the third only success is set,
  // which doesn't count as content.
  it.each([
    ['that can’t be read', '{"cacheStart"'],
    ['without an answer', '{"cacheStart":1}'],
    ['that tells nothing', '{"cacheStart":1,"response":{"success":true,"side_menu":null}}'],
  ])('drops a stored reply %s', async (_, stored) => {
    const warn = vi.spyOn(console, 'warn').mockImplementation(() => {});
    localStorage.setItem('org_main-menu_{}', stored);
    expect(await start().read('main-menu')).toBeUndefined();
    expect(storedKeys()).toEqual([]);
    warn.mockRestore();
  });

  it('keeps the good reply when a worse one comes', async () => {
    const cache = start();
    await cache.write('main-menu', {}, menus, hour);
    // A list counts only if it holds at least one record, so all three are turned down before
    // anything is stored.
    for (const side_menu of [undefined, [], ['odd']]) {
      await cache.write('main-menu', {}, { success: true, side_menu }, hour);
    }
    expect(await cache.read('main-menu')).toMatchObject({ response: menus });
    const menu = { success: true, soups: { products: {} } };
    await cache.write('product-list-no-auth-hierarchical', {}, menu, hour);
    await cache.write('product-list-no-auth-hierarchical', {}, { success: true }, hour);
    expect(await cache.read('product-list-no-auth-hierarchical', {})).toMatchObject({ response: menu });
  });

  it('gives lists back as lists, however an older version has kept them', async () => {
    localStorage.setItem(
      'org_main-menu_{}',
      '{"cacheStart":1,"response":{"side_menu":{"1":{"title":"Меню"}}}}',
    );
    // The numbered object has become a list, and the missing bottom_menu an empty one. The parsed
    // entry itself is returned, so tidying has to change its response in place.
    expect(await start().read('main-menu')).toEqual({ cacheStart: 1, response: menus });
  });

  it('lets an app that was updated or turned round since begin with the settings of yesterday', async () => {
    await start().write('app-start', { app_version: '1', width: 390 }, { app_settings: {} }, hour);
    const request = { app_version: '2', width: 844 };
    // The request is part of the key, so version 2 finds nothing of its own and takes another
    // stored reply of the same endpoint. A plain read, below, doesn't do that.
    expect(await start().readForStart('app-start', request)).toMatchObject({
      response: { app_settings: {} },
    });
    expect(await start().read('app-start', request)).toBeUndefined();
  });

  describe('in a browser with little room', () => {
    const long = 'я'.repeat(600);

    beforeEach(() => {
      // The real method is taken before the spy replaces it; the mock would otherwise call itself.
      const { setItem } = Storage.prototype;
      vi.spyOn(Storage.prototype, 'setItem').mockImplementation(function (this: Storage, key, value) {
        // The entry being overwritten doesn't count, as its room becomes free. With a limit of
        // 1000 characters, one text of 600 fits, two don't, and one of 1200 never does.
        const others = Object.entries(this).filter(([other]) => other !== key);
        if (others.join('').length + value.length > 1000)
          throw new DOMException('full', 'QuotaExceededError');
        setItem.call(this, key, value);
      });
    });

    afterEach(() => vi.restoreAllMocks());

    it('menus that don’t fit beside each other, or not at all, serve until they are forgotten', async () => {
      const cache = start();
      const endpoint = 'product-list-no-auth-hierarchical';
      const menu = { soups: { products: long } };
      const tooLong = { soups: { products: long + long } };
      const stored = async () =>
        [await cache.read(endpoint, { cafe: 1 }), await cache.read(endpoint, { cafe: 2 })].map(
          (entry) => entry?.response,
        );
      await cache.write(endpoint, { cafe: 1 }, menu, hour);
      // The device refuses 1200 characters and the write rejects, but the reply was put in memory
      // before that, and is read from there.
      await cache.write(endpoint, { cafe: 2 }, tooLong, hour).catch(() => {});
      await cache.forget((other) => other === 'buyer-info');
      expect(await stored()).toEqual([menu, tooLong]);
      await cache.forget(() => true);
      expect(await stored()).toEqual([undefined, undefined]);
    });

    it('what another tab has forgotten of a buyer is gone', async () => {
      const cache = start();
      await cache.write('buyer-info', {}, { phone: '79990000000' }, hour);
      // Stands for the other tab. Replies of a buyer are not held in memory, so nothing is left to
      // answer with.
      localStorage.clear();
      expect(await cache.read('buyer-info', {})).toBeUndefined();
    });

    it('the settings of a former version give way to those of today', async () => {
      await start().write('app-start', { app_version: '1' }, { app_settings: { long } }, hour);
      // Both settings together exceed the room. When the write fails, the former entry is removed
      // first and the write is tried again.
      await start().write('app-start', { app_version: '2' }, { app_settings: { long } }, hour);
      expect(storedKeys()).toEqual(['org_app-start_{"app_version":"2"}']);
    });
  });
});
