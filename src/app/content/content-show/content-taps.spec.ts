/*
 * Checks which actions a tap in an article's text starts, in what order, and whether the address
 * of a link is kept from opening. Fake services write their calls to one shared log, so the order
 * across services can be compared, while separate mocks stand for taxis, sheets and the taking
 * over of a tap. The tap helper builds the text from HTML, runs ContentTaps on one element and
 * returns the log. ContentTaps reads its surroundings when it is created, at the first tap of a
 * test, so a test must change them before that.
 */
import { TestBed } from '@angular/core/testing';
import { OrgService } from '../../core/brands/org-service';
import { NavService } from '../../core/navigation/nav-service';
import { GLOBAL_WINDOW } from '../../core/platform/global-window';
import { SheetHandle } from '../../core/sheets/sheet-handle';
import { closeParentsToo } from '../../core/sheets/sheet-table';
import { VariablesStateService } from '../../core/texts/variables-state-service';
import { NavigationActionService } from '../../actions/navigation-action-service';
import { PlaceLinks } from '../../actions/place-links';
import { OutsideLinks } from '../../core/navigation/outside-links';
import { ContentTaps } from './content-taps';

describe('ContentTaps', () => {
  /** What has happened, in its order. */
  let log: unknown[][];
  const orderTaxi = vi.fn();
  const openModal = vi.fn();
  const take = vi.fn();
  // Each address brings one action into being: without it in the deployment, the class of that
  // action means nothing.
  const ofGalvoria = { galvoriaGiftItemId: 'gift', galvoriaReservationAddress: 'https://tables.example' };
  /** The build, and where the article is shown. */
  let here: { isPage?: boolean; offersBonuses?: boolean; offersTaxi?: boolean; deployment: object };

  beforeEach(() => {
    log = [];
    here = { offersTaxi: true, deployment: ofGalvoria };
    // These mocks outlive a single test, so calls and prepared answers would leak into the next
    // one.
    [orderTaxi, openModal, take].forEach((mock) => mock.mockReset());
    // The promise resolves to what push returns, the new length of the log, which is at least 1. A
    // noted close therefore counts as a success, and an order goes on to the shop.
    const note =
      (name: string) =>
      async (...values: unknown[]) =>
        log.push([name, ...values]);
    // The factories read the surroundings only when a service is first injected, which lets a test
    // alter them after this setup.
    TestBed.configureTestingModule({
      providers: [
        ContentTaps,
        { provide: GLOBAL_WINDOW, useFactory: () => ({ DEPLOYMENT: here.deployment }) },
        {
          provide: NavigationActionService,
          useValue: {
            // An order has no action_param, so a brandId of null is logged as undefined.
            doAction: ({ action, action_param, brandId }: Record<string, string>) =>
              log.push([action, brandId ?? action_param]),
          },
        },
        { provide: NavService, useValue: { externalUrl: note('external'), main: note('main'), openModal } },
        { provide: OrgService, useFactory: () => ({ rules: { articlesOfferBonuses: here.offersBonuses } }) },
        { provide: OutsideLinks, useValue: { take } },
        {
          provide: PlaceLinks,
          useFactory: () => ({
            offersTaxi: here.offersTaxi,
            // Logs nothing without a place, which is why a route tap on an item without
            // coordinates leaves the log empty.
            openRoute: async (place?: object) => place && log.push(['route', place]),
            orderTaxi,
          }),
        },
        { provide: SheetHandle, useFactory: () => (here.isPage ? null : { close: note('close') }) },
        {
          provide: VariablesStateService,
          useValue: { getVariable: (key: string) => key.split('.').slice(-2).join('.') },
        },
      ],
    });
  });

  // By default the first element with a class is tapped; a selector aims at another, such as the
  // text inside a button. The log returned is the live array, so a second tap in one test adds to
  // what the first left.
  async function tap(html: string, physical_sale_point = {}, selector = '[class]') {
    const text = document.createElement('div');
    text.innerHTML = html;
    // A bare object with a target is enough here, since the fake take never touches the event.
    const event = { target: text.querySelector(selector) } as unknown as Event;
    await TestBed.inject(ContentTaps).run(event, { physical_sale_point });
    return log;
  }

  // Longitude comes first in the text, and 37.60 is read as 37.6.
  const coordinates = { address_coord: '(37.60,55.7)' };

  // Actions run in the order of the table in ContentTaps, not of the class attribute: "telephone
  // booking" signs up before it calls, and "close-window route" opens the route before it closes.
  it.each([
    [
      '<b class="telephone booking" href="tel:112">',
      [
        ['signup', ''],
        ['external', 'tel:112'],
      ],
    ],
    ['<b class="x menu https://cafe.example/menu">', [['url_internal', 'https://cafe.example/menu']]],
    [
      '<a class="x menu outside-link" href="https://cafe.example">',
      [['url_internal', 'https://cafe.example']],
    ],
    ['<b class="close-window route">', [['route', { longitude: 37.6, latitude: 55.7 }], ['close']]],
    ['<b class="booking-galvoria">', [['url_internal', 'https://tables.example']]],
    ['<a href="#"><b class="booking">', [['signup', '']]],
    ['<a href="#"><b class="x menu https://cafe.example/a">', [['url_internal', 'https://cafe.example/a']]],
  ])('%s does %j, and its address stays closed', async (html, expected) => {
    expect(await tap(html, coordinates)).toEqual(expected);
    // Once per tap, even where two actions run.
    expect(take).toHaveBeenCalledOnce();
  });

  // Here the link keeps its tap, for different reasons: closing a window opens nothing, a route or
  // taxi has no place, the deployment lacks the address, a page has no sheet, or the class doesn't
  // count under the brand's rules.
  it.each<[classes: string, there: Partial<typeof here>, expected: unknown[][]]>([
    ['close-window', {}, [['close']]],
    ['close-window', { isPage: true }, [['main']]],
    ['route', {}, []],
    ['yandex-taxi', {}, []],
    ['yandex-taxi', { offersTaxi: false }, []],
    ['booking-galvoria', { deployment: {} }, []],
    ['take-gift-galvoria', { deployment: {} }, []],
    ['booking-galvoria take-gift-galvoria', { isPage: true }, []],
    ['earn-bonuses', {}, []],
    ['order-delivery booking', { offersBonuses: true }, []],
  ])('%s (%o) opens nothing itself, so the address of the link opens', async (classes, there, expected) => {
    // Has to come before the tap, which creates ContentTaps.
    Object.assign(here, there);
    expect(await tap(`<a class="${classes}" href="https://cafe.example">`)).toEqual(expected);
    expect(take).not.toHaveBeenCalled();
    expect(openModal).not.toHaveBeenCalled();
  });

  // Earning and inviting end the run, so the telephone beside the first is not called. Presenting
  // goes on to the telephone, and order-delivery has no meaning where articles speak of bonuses.
  it.each([
    ['earn-bonuses telephone', ['social_earn_bonus']],
    ['invite-friend present-bonuses', ['invite_friend_code']],
    ['present-bonuses telephone order-delivery', ['present_bonus', 'external']],
  ])('where articles speak of bonuses, %s does %j', async (classes, expected) => {
    here.offersBonuses = true;
    await tap(`<b class="${classes}" href="tel:112">`);
    expect(log.map(([name]) => name)).toEqual(expected);
    expect(take).toHaveBeenCalledOnce();
  });

  it('counts on the tapped element only, but for an order also on the one around it', async () => {
    // The class sits on the paragraph and the tap on its child, so no route opens despite the
    // coordinates.
    expect(await tap('<p class="route"><b>Маршрут</b></p>', coordinates, 'b')).toEqual([]);
    expect(take).not.toHaveBeenCalled();
    // The order wins over the route class of the tapped element itself: run returns after opening
    // the shop and never reaches the other actions.
    expect(
      await tap('<p class="order-delivery"><b class="route">Заказать</b></p>', coordinates, 'b'),
    ).toEqual([
      ['close', closeParentsToo],
      ['shop', undefined],
    ]);
  });

  // The braces are cut off, so '{7}' gives '7'. Empty braces leave an empty string, which becomes
  // null just as a missing value does.
  it.each([
    ['{7}', '7'],
    ['{}', undefined],
    [null, undefined],
  ])('an order at a venue of brand %s begins there', async (organization_brand_ids, brandId) => {
    await tap('<b class="order-delivery">', { organization_brand_ids });
    // The sheet closes first, because the shop opens only after close has given a truthy answer.
    expect(log).toEqual([
      ['close', closeParentsToo],
      ['shop', brandId],
    ]);
  });

  it('a gift that leads elsewhere takes this page away, too', async () => {
    expect(await tap('<b class="take-gift-galvoria">')).toEqual([]);
    // The reset mock answers undefined, so this sheet stays open. The count must be checked before
    // the second tap opens the gift again.
    expect(openModal).toHaveBeenCalledExactlyOnceWith('DefaultContentModalComponent', { itemId: 'gift' });
    openModal.mockResolvedValueOnce(closeParentsToo);
    expect(await tap('<b class="take-gift-galvoria">')).toEqual([['close', closeParentsToo]]);
  });

  // The tap lands on the inner element, but the button around it decides: in the second case its
  // booking runs and the telephone class inside is ignored.
  it.each([
    ['<button class="telephone" href="tel:112"><b>112</b></button>', [['external', 'tel:112']]],
    ['<button class="booking"><b class="telephone">Стол</b></button>', [['signup', '']]],
    [
      '<a href="#"><i class="order-delivery"><b>Заказать</b></i></a>',
      [
        ['close', closeParentsToo],
        ['shop', undefined],
      ],
    ],
  ])('a tap on the text of %s does %j', async (html, expected) => {
    expect(await tap(html, {}, 'b')).toEqual(expected);
    expect(take).toHaveBeenCalledOnce();
  });

  // The tapped element has no href of its own, so there is no number to call, and the tap is left
  // for the link to handle.
  it('leaves a number to the link around it', async () => {
    expect(await tap('<a href="tel:112"><b class="telephone">112</b></a>')).toEqual([]);
    expect(take).not.toHaveBeenCalled();
  });

  it('calls a taxi to the place, wherever that may be', async () => {
    await tap('<b class="yandex-taxi">', coordinates);
    await tap('<b class="yandex-taxi">', { address_coord: '(37.60,)' });
    // The second address lacks its latitude and yields no coordinates, yet the taxi is still
    // ordered, with undefined as the place.
    expect(orderTaxi.mock.calls).toEqual([
      [{ longitude: 37.6, latitude: 55.7 }, 'article'],
      [undefined, 'article'],
    ]);
  });
});
