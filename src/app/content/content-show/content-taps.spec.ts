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
  let taps: ContentTaps;
  const orderTaxi = vi.fn();
  const openModal = vi.fn();
  const take = vi.fn();
  const rules = { articlesOfferBonuses: false };

  beforeEach(() => {
    log = [];
    rules.articlesOfferBonuses = false;
    [orderTaxi, openModal, take].forEach((mock) => mock.mockReset());
    const note =
      (name: string) =>
      async (...values: unknown[]) =>
        log.push([name, ...values]);
    TestBed.configureTestingModule({
      providers: [
        ContentTaps,
        { provide: GLOBAL_WINDOW, useValue: { DEPLOYMENT: { galvoriaGiftItemId: 'gift' } } },
        {
          provide: NavigationActionService,
          useValue: {
            doAction: ({ action, action_param, brandId }: Record<string, string>) =>
              log.push([action, brandId ?? action_param]),
          },
        },
        { provide: NavService, useValue: { externalUrl: note('external'), openModal } },
        { provide: OrgService, useValue: { rules } },
        { provide: OutsideLinks, useValue: { take } },
        { provide: PlaceLinks, useValue: { openRoute: note('route'), orderTaxi } },
        { provide: SheetHandle, useValue: { close: note('close') } },
        {
          provide: VariablesStateService,
          useValue: { getVariable: (key: string) => key.split('.').slice(-2).join('.') },
        },
      ],
    });
    taps = TestBed.inject(ContentTaps);
  });

  async function tap(html: string, physical_sale_point = {}, selector = '[class]') {
    const text = document.createElement('div');
    text.innerHTML = html;
    const event = { target: text.querySelector(selector) } as unknown as Event;
    await taps.run(event, { physical_sale_point });
    return log;
  }

  const coordinates = { address_coord: '(37.60,55.7)' };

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
    ['<b class="menu">', []],
    ['<b class="close-window route">', [['route', { longitude: 37.6, latitude: 55.7 }], ['close']]],
    ['<b class="booking-galvoria">', []],
  ])('%s does %j, and its address stays closed', async (html, expected) => {
    expect(await tap(html, coordinates)).toEqual(expected);
    expect(take).toHaveBeenCalledOnce();
  });

  it.each([
    ['earn-bonuses telephone', ['social_earn_bonus']],
    ['invite-friend present-bonuses', ['invite_friend_code']],
    ['present-bonuses telephone order-delivery', ['present_bonus', 'external']],
  ])('where articles speak of bonuses, %s does %j', async (classes, expected) => {
    rules.articlesOfferBonuses = true;
    await tap(`<b class="${classes}" href="tel:112">`);
    expect(log.map(([name]) => name)).toEqual(expected);
    expect(take).toHaveBeenCalledOnce();
  });

  it('counts on the tapped element only, but for an order also on the one around it', async () => {
    expect(await tap('<p class="route"><b>Маршрут</b></p>', coordinates, 'b')).toEqual([]);
    expect(take).not.toHaveBeenCalled();
    expect(
      await tap('<p class="order-delivery"><b class="route">Заказать</b></p>', coordinates, 'b'),
    ).toEqual([
      ['close', closeParentsToo],
      ['shop', undefined],
    ]);
  });

  it.each([
    ['{7}', '7'],
    ['{}', undefined],
  ])('an order at a venue of brand %s begins there', async (organization_brand_ids, brandId) => {
    await tap('<b class="order-delivery">', { organization_brand_ids });
    expect(log).toEqual([
      ['close', closeParentsToo],
      ['shop', brandId],
    ]);
  });

  it('a gift that leads elsewhere takes this page away, too', async () => {
    expect(await tap('<b class="take-gift-galvoria">')).toEqual([]);
    expect(openModal).toHaveBeenCalledExactlyOnceWith('DefaultContentModalComponent', { itemId: 'gift' });
    openModal.mockResolvedValueOnce(closeParentsToo);
    expect(await tap('<b class="take-gift-galvoria">')).toEqual([['close', closeParentsToo]]);
  });

  it('means the whole of a link or a button', async () => {
    const html = '<button class="telephone" href="tel:112"><b>112</b></button>';
    expect(await tap(html, {}, 'b')).toEqual([['external', 'tel:112']]);
  });

  it('calls a taxi to the place, wherever that may be', async () => {
    await tap('<b class="yandex-taxi">', coordinates);
    await tap('<b class="yandex-taxi">', { address_coord: '(37.60,)' });
    expect(orderTaxi.mock.calls).toEqual([
      [{ longitude: 37.6, latitude: 55.7 }, 'article'],
      [undefined, 'article'],
    ]);
  });
});
