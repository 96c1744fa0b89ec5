/*
 * Taps made-up markup and checks which actions follow, in what order. The stubs that open, close
 * or navigate write to one shared log, so a test compares whole sequences instead of single calls.
 * The two mocks outside the log, contentItem and take, are there to be counted. UnderWay is not
 * replaced, so a test can ask it whether something is being waited for.
 */
import { TestBed } from '@angular/core/testing';
import { ApiService } from '../../core/api/api-service';
import type { SalePoint } from '../../core/records/places';
import { OutsideLinks } from '../../core/navigation/outside-links';
import { NavService } from '../../core/navigation/nav-service';
import { UnderWay } from '../../core/requests/under-way';
import { SheetHandle } from '../../core/sheets/sheet-handle';
import { VariablesStateService } from '../../core/texts/variables-state-service';
import { NavigationActionService } from '../../actions/navigation-action-service';
import { PlaceLinks } from '../../actions/place-links';
import { SalePointTaps } from './sale-point-taps';

describe('SalePointTaps', () => {
  const contentItem = vi.fn();
  const take = vi.fn();
  /** What has happened, in its order. */
  let log: unknown[][];
  let taps: SalePointTaps;

  beforeEach(() => {
    log = [];
    // Writes to the log at the moment of the call, before anything is awaited. The promise gives
    // the new length of the log, which is never zero, so the stubbed close counts as a sheet that
    // did close and the order goes on.
    const note =
      (name: string) =>
      async (...values: unknown[]) =>
        log.push([name, ...values]);
    TestBed.configureTestingModule({
      providers: [
        SalePointTaps,
        { provide: ApiService, useValue: { contentItem: contentItem.mockReset() } },
        {
          provide: NavigationActionService,
          useValue: {
            // An empty action_param stays in the log as '', because ?? passes over null and
            // undefined only. An order without a brand is logged as null. Titles are dropped.
            doAction: ({ action, action_param, brandId }: Record<string, string>) =>
              log.push([action, action_param ?? brandId ?? null]),
          },
        },
        { provide: NavService, useValue: { externalUrl: note('external') } },
        { provide: OutsideLinks, useValue: { take: take.mockReset() } },
        {
          provide: PlaceLinks,
          useValue: { offersTaxi: true, openRoute: note('route'), orderTaxi: note('taxi') },
        },
        { provide: SheetHandle, useValue: { close: note('close') } },
        { provide: VariablesStateService, useValue: { getVariable: (key: string) => key } },
      ],
    });
    taps = TestBed.inject(SalePointTaps);
  });

  afterEach(() => vi.useRealTimers());

  // The latitude is text and the longitude a number on purpose: the expected place has numbers for
  // both. Passing {} instead leaves the sale point without coordinates.
  function tap(html: string, salePoint: Partial<SalePoint> = { latitude: '55.7', longitude: 37.6 }) {
    const text = document.createElement('div');
    text.innerHTML = html;
    // With an i in the markup the tap lands inside the element that carries the class; without one
    // it lands on the outermost element.
    const target = text.querySelector('i') ?? text.firstElementChild!;
    const event = { target } as unknown as Event;
    return taps.run(event, { id: 7, name: '', ...salePoint });
  }

  const place = { latitude: 55.7, longitude: 37.6 };

  // The order of the results is that of the keys in the service's taps, not of the classes in the
  // markup: "telephone booking yandex-taxi" gives signup, taxi, external. A plain b with booking
  // around the tapped i does nothing, while route or menu in the same position counts.
  it.each([
    ['<b class="route"><i>Как дойти</i></b>', [['route', place]]],
    [
      '<b class="x menu https://cafe.example/a"><i>Меню</i></b>',
      [['url_internal', 'https://cafe.example/a']],
    ],
    ['<b class="booking"><i>Столик</i></b>', []],
    [
      '<a class="telephone booking yandex-taxi" href="tel:+7">',
      [
        ['signup', ''],
        ['taxi', place, 'salePoint'],
        ['external', 'tel:+7'],
      ],
    ],
    ['<button class="booking"><i>Столик</i></button>', [['signup', '']]],
    ['<button class="booking"><i class="telephone"></i></button>', [['signup', '']]],
    ['<a href="#"><i class="booking">Столик</i></a>', [['signup', '']]],
    ['<a href="#"><b class="route"><i>Как дойти</i></b></a>', [['route', place]]],
  ])('%s does %j, and nothing else', async (html, expected) => {
    await tap(html);
    expect(log).toEqual(expected);
    // Three actions on one element still take the tap once.
    expect(take).toHaveBeenCalledTimes(expected.length ? 1 : 0);
  });

  it('the address of a link opens where its actions open nothing themselves', async () => {
    const address = 'href="https://cafe.example"';
    await tap(`<a class="route" ${address}>`, {});
    await tap(`<a class="yandex-taxi" ${address}>`, {});
    await tap(`<p class="menu"><a ${address}><i>Меню</i></a></p>`);
    expect(take).not.toHaveBeenCalled();
  });

  // The second tap comes while the first still waits for the brand, and it is dropped: one close
  // and one shop are logged. The route class on the first element is ignored too, since an order
  // leaves no room for other actions.
  it('an order begins at the brand of the café, however late it is known', async () => {
    let answer!: (reply: object) => void;
    contentItem.mockReturnValue(new Promise((resolve) => (answer = resolve)));
    taps.prepare('page');
    const taken = tap('<b class="order-delivery route"><i>Заказать</i></b>');
    void tap('<b class="order-delivery">');
    expect(log).toEqual([]);
    expect(TestBed.inject(UnderWay).isAwaited()).toBe(true);
    // The braces around the id are cut off, so '{b7}' reaches the shop as 'b7'.
    answer({ item: { physical_sale_point: { organization_brand_ids: '{b7}' } } });
    await taken;
    expect(contentItem).toHaveBeenCalledExactlyOnceWith('page');
    expect(log).toEqual([['close'], ['shop', 'b7']]);
  });

  it.each([
    ['refused', () => Promise.reject({ error_description: 'offline' })],
    ['lost', () => new Promise(() => {})],
  ])('an order begins all the same when the brand is %s', async (_, answer) => {
    // The clock must be replaced before the tap, because the wait for the brand starts its timer
    // there. A refused request gives null at once; a lost one gives way only after the full 10,000
    // ms.
    vi.useFakeTimers();
    vi.spyOn(console, 'warn').mockImplementation(() => {});
    contentItem.mockImplementation(answer);
    taps.prepare('page');
    // Not awaited: with the lost answer it could not finish before the next line moves the clock.
    void tap('<b class="order-delivery">');
    await vi.advanceTimersByTimeAsync(10_000);
    expect(log).toEqual([['close'], ['shop', null]]);
  });
});
