/*
 * Exercises StatefullService on fake timers against a fake API in which every write stays open
 * until the test ends it, so each test decides the order and outcome of the replies. A test sets
 * choices, lets time pass, ends requests by index and compares what was sent. The next request
 * goes out only after the current one has ended, so the indexes follow the service's own order.
 * The settings map outlives the service under test, which lets a test restart the app and find
 * what the previous run stored.
 */
import { TestBed } from '@angular/core/testing';
import { provideAppStores } from '../../../testing/app-stores';
import { ApiHelperService } from '../../core/api/api-helper-service';
import { AppStateService } from '../../core/app-state/app-state-service';
import { PlatformService } from '../../core/platform/platform-service';
import type { StatefullItems } from '../../core/records/cart';
import { ForgetService } from '../../core/storage/forget-service';
import { SettingsService } from '../../core/storage/settings-service';
import { OrderSalePointStateService } from '../place/order-sale-point-state-service';
import { OrderType } from '../../core/records/order-type';
import { OrderTypeStateService } from '../type/order-type-state-service';
import { StatefullService } from './statefull-service';

const lost = { error_description: 'Нет связи' };
const refused = { success: false, error_description: 'Такого адреса нет' };
/**
 * What forgetBuyer leaves to be sent when the device knows no city; a known city would stand in
 * city_id.
 */
const nothingOfBuyer = { type: null, address_id: null, takeaway_physical_sale_point_id: null, city_id: null };

describe('StatefullService', () => {
  const ready = () => Promise.resolve();
  const post = vi.fn();
  const get = vi.fn();
  const setReadyToDisplayState = vi.fn();
  const settings = new Map<string, unknown>();
  let forgetBuyer: () => void;
  let statefull: StatefullService;

  /** Requests under way, each with the means to end it. */
  let requests: { items: StatefullItems; end: (failure?: object) => Promise<void> }[];
  const sent = () => requests.map(({ items }) => items);

  beforeEach(() => {
    // Every round of send() starts with a zero timeout, so no write goes out until the clock is
    // advanced, even by nothing.
    vi.useFakeTimers();
    vi.spyOn(console, 'warn').mockReturnValue();
    requests = [];
    settings.clear();
    post.mockReset().mockImplementation(
      (_endpoint, { items }) =>
        new Promise<void>((resolve, reject) => {
          const end = (failure?: object) => {
            if (failure) reject(failure);
            else resolve();
            // Lets the service digest the outcome, so that after awaiting end() a follow-up
            // request is already in the list.
            return pass();
          };
          requests.push({ items, end });
        }),
    );
    get.mockReset().mockResolvedValue({ success: true, city_id: 3 });
    start();
  });

  afterEach(() => vi.useRealTimers());

  // Also serves as a restart in the middle of a test: the service and its stores are new, while
  // settings and requests stay until the test replaces them.
  function start() {
    TestBed.resetTestingModule().configureTestingModule({
      providers: [
        provideAppStores(),
        { provide: ApiHelperService, useValue: { ready, post, get } },
        { provide: PlatformService, useValue: { ready } },
        { provide: AppStateService, useValue: { setReadyToDisplayState } },
        {
          provide: ForgetService,
          useValue: { onForgetBuyer: (forget: () => void) => (forgetBuyer = forget) },
        },
        {
          provide: SettingsService,
          useValue: {
            get: (name: string) => settings.get(name),
            // The map changes before the first await, so the service sees the former buyer's mark
            // as soon as forgetBuyer has set it.
            set: async (name: string, value: unknown) => void settings.set(name, value),
            remove: async (name: string) => void settings.delete(name),
          },
        },
      ],
    });
    statefull = TestBed.inject(StatefullService);
  }

  const pass = async (milliseconds = 0) => void (await vi.advanceTimersByTimeAsync(milliseconds));

  it('writes one record after another: what is set meanwhile goes together, and later values win', async () => {
    statefull.set({ type: 'delivery' });
    expect(setReadyToDisplayState).toHaveBeenCalled();
    await pass();
    statefull.set({ type: 'takeaway', brand_id: 2 });
    statefull.set({ type: 'preorder' });
    await pass();
    expect(sent()).toEqual([{ type: 'delivery' }]);
    await requests[0].end();
    expect(sent()[1]).toEqual({ type: 'preorder', brand_id: 2 });
  });

  it('sends again by itself what a bad connection has lost, whatever is refused together with it', async () => {
    statefull.set({ address_id: 15 });
    await pass();
    await requests[0].end(lost);
    // Long enough for the repetition that the service schedules by itself after a loss.
    await pass(2_100);
    await requests[1].end(lost);
    statefull.set({ city_id: 3 });
    await pass();
    // Two parts were refused together, so they go one by one: the address is taken, then the city
    // is refused alone and dropped. That makes five requests, and nothing is left to repeat in the
    // ten minutes that follow.
    await requests[2].end(refused);
    await requests[3].end();
    await requests[4].end(refused);
    const address = { address_id: 15 };
    expect(sent()).toEqual([address, address, { ...address, city_id: 3 }, address, { city_id: 3 }]);
    await pass(600_000);
    expect(requests).toHaveLength(5);
  });

  it('asks a platform that is down once for all choices', async () => {
    statefull.set({ address_id: 1 });
    await pass();
    // Both join the waiting list behind the open request. Its loss ends the round for all three,
    // and the next try merges them into address 3.
    for (const address_id of [2, 3]) statefull.set({ address_id });
    await requests[0].end(lost);
    expect(requests).toHaveLength(1);
    await pass(2_100);
    await requests[1].end();
    expect(sent()).toEqual([{ address_id: 1 }, { address_id: 3 }]);
  });

  const time = {
    delivery_interval: null,
    delivery_date: '2024-05-03T12:30:06',
    is_nearest_delivery_time: true,
  };
  // Differs from the time above in the seconds only. The service compares the first 16 characters,
  // here 2024-05-03T12:30, so both count as one time.
  const sameMinute = { ...time, delivery_date: '2024-05-03T12:30:41' };

  // Each row gives the end of the first write, what happens before the same minute is set again,
  // and what must then be sent; undefined means no request at all.
  it.each<[string, failure: object | undefined, meanwhile: () => void, again: StatefullItems | undefined]>([
    ['never again', undefined, () => {}, undefined],
    [
      'again after another one',
      undefined,
      () => statefull.set({ is_nearest_delivery_time: false }),
      sameMinute,
    ],
    ['again when it was refused', refused, () => {}, sameMinute],
    ['again to the next buyer’s copy', undefined, () => forgetBuyer(), sameMinute],
  ])('tells a time %s', async (_case, failure, meanwhile, again) => {
    statefull.set(time);
    await pass();
    await requests[0].end(failure);
    meanwhile();
    await pass();
    // Where nothing was sent meanwhile, this is the first request again, and settling a promise
    // twice has no effect.
    await requests.at(-1)?.end();
    requests = [];
    statefull.set(sameMinute);
    await pass();
    expect(sent()).toEqual(again ? [again] : []);
    await requests.at(0)?.end();
    expect(statefull.isUpToDate).toBe(true);
  });

  it('leaves the place of an order alone until the order is answered', async () => {
    let answer!: (reply: string) => void;
    const order = statefull.keepFor(new Promise<string>((resolve) => (answer = resolve)));
    statefull.set({ type: 'takeaway' });
    // The service awaits the order before it gathers what is waiting, so however long the answer
    // takes, the choice is held back and counts as unknown to the platform.
    await pass(30_000);
    expect([sent(), statefull.isUpToDate]).toEqual([[], false]);

    answer('on its way');
    expect(await order).toBe('on its way');
    await pass();
    expect(sent()).toEqual([{ type: 'takeaway' }]);
    await requests[0].end();
    expect(statefull.isUpToDate).toBe(true);
  });

  // The list holds the end of each request in turn. A lost place stays in the waiting list and is
  // repeated; a refused one is dropped, and settled() sends the whole place of the order instead.
  // Either gets one more try before the answer is no.
  it.each<[string, ends: (object | 'never' | undefined)[], boolean]>([
    ['taken', [undefined], true],
    ['lost, then taken', [lost, undefined], true],
    ['lost twice', [lost, lost], false],
    ['refused, then taken', [refused, undefined], true],
    ['refused twice', [refused, refused], false],
    ['slow', ['never'], false],
  ])('says whether the platform knows where the order goes: %s', async (_case, ends, expected) => {
    // A delivery keeps its address when the place is told anew; without this type the second
    // request after a refusal would carry null instead of 15.
    TestBed.inject(OrderTypeStateService).setType(new OrderType(10));
    TestBed.inject(OrderSalePointStateService).setDeliveryAddressId(15);
    statefull.set({ address_id: 15 });
    const settled = vi.fn();
    void statefull.settled().then(settled);
    await pass();
    for (const [index, end] of ends.entries()) {
      expect(settled).not.toHaveBeenCalled();
      expect(requests[index].items.address_id).toBe(15);
      await (end === 'never' ? pass(3_000) : requests[index].end(end));
    }
    expect(settled).toHaveBeenCalledExactlyOnceWith(expected);
  });

  // The first request names both the address and the sale point that the device knows, whatever
  // the type. After the refusal settled() blanks what the type doesn't need: a take-away keeps
  // sale point 5 and loses address 15, a table loses both.
  it.each([
    ['a delivery', 10, { type: 'delivery', address_id: 15, takeaway_physical_sale_point_id: null }],
    ['a take-away', 20, { type: 'takeaway', address_id: null, takeaway_physical_sale_point_id: 5 }],
    ['a table', 50, { type: 'in_institution', address_id: null, takeaway_physical_sale_point_id: null }],
  ])('names only the place of %s when the platform refuses the whole', async (_case, type, place) => {
    TestBed.inject(OrderTypeStateService).setType(new OrderType(type));
    TestBed.inject(OrderSalePointStateService).setDeliveryAddressId(15);
    TestBed.inject(OrderSalePointStateService).setOrderSalePoint({ id: 5, name: 'На Баумана' });
    statefull.repeatPlace();
    const settled = statefull.settled();
    await pass();
    await requests[0].end(refused);
    await requests[1].end();
    expect(sent()).toEqual([
      { ...place, address_id: 15, takeaway_physical_sale_point_id: 5, city_id: null },
      { ...place, city_id: null },
    ]);
    expect(await settled).toBe(true);
  });

  it('waits a moment for the time, which the order names itself, and calls only a place missing', async () => {
    statefull.set(time);
    const settled = statefull.settled();
    // The write is never ended, so settled() runs out of patience. It still says yes, because none
    // of the waiting keys belongs to the place.
    await pass(3_000);
    expect(await settled).toBe(true);
    statefull.set({ address_id: 15 });
    expect(statefull.isUpToDate).toBe(false);
  });

  it('knows that the place has arrived when only another part of the record was refused', async () => {
    statefull.set({ address_id: 15 });
    statefull.set({ brand_id: 2 });
    await pass();
    // The pair is refused, the address alone is taken, the brand alone is refused. Only a refusal
    // of a single part that names the place marks it as wrong, so here it never was.
    for (const [index, end] of [refused, undefined, refused].entries()) await requests[index].end(end);
    expect(sent().slice(1)).toEqual([{ address_id: 15 }, { brand_id: 2 }]);
    expect(statefull.isUpToDate).toBe(true);
  });

  it('tells the whole place after a part of it was refused', async () => {
    TestBed.inject(OrderTypeStateService).setType(new OrderType(20));
    TestBed.inject(OrderSalePointStateService).setOrderSalePoint({ id: 5, name: 'На Баумана' });
    statefull.set({ type: 'takeaway' });
    await pass();
    await requests[0].end(refused);
    statefull.set({ takeaway_physical_sale_point_id: 5 });
    await pass();
    // Taking one key doesn't clear the mark that the refused type has left: only a record with all
    // four keys of the place does, and settled() sends that as the third request.
    await requests[1].end();
    const settled = statefull.settled();
    await pass();
    expect(sent()[2]).toMatchObject({
      type: 'takeaway',
      address_id: null,
      takeaway_physical_sale_point_id: 5,
    });
    await requests[2].end();
    expect(await settled).toBe(true);
  });

  it('lets no buyer have the place of the one before, however soon the app restarts', async () => {
    statefull.set({ address_id: 15 });
    await pass();
    await requests[0].end(lost);
    // Replaces the waiting list, so the lost address of the former buyer is not sent again.
    forgetBuyer();
    await pass();
    expect(sent()).toEqual([{ address_id: 15 }, nothingOfBuyer]);

    start();
    requests = [];
    const state = statefull.get();
    await pass();
    expect(sent()).toEqual([nothingOfBuyer]);
    // Nobody gets to read it before.
    const isUnread = expect(state).rejects.toThrow('former buyer');
    // Outlasts the patience of get() while the write hangs. The expectation is attached
    // beforehand, so the rejection finds a handler when it comes.
    await pass(5_000);
    await isUnread;
    expect(get).not.toHaveBeenCalled();
    // The platform has now taken all four keys, which removes the stored mark: reading works
    // again, and the next start has nothing to send.
    await requests[0].end();
    await statefull.get();

    start();
    requests = [];
    await statefull.get();
    expect(requests).toEqual([]);
  });

  // get() waits for earlier writes only as long as its patience lasts. A hanging write doesn't
  // block reading, unless the former buyer's mark is set.
  it.each([
    ['what was written before', async () => requests[0].end()],
    ['all the same when a write hangs', async () => pass(5_000)],
  ])('reads %s', async (_case, wait) => {
    statefull.set({ city_id: 3 });
    const state = statefull.get();
    await pass();
    expect(get).not.toHaveBeenCalled();
    await wait();
    expect(get).toHaveBeenCalledWith('get-state');
    expect(await state).toMatchObject({ city_id: 3 });
  });
});
