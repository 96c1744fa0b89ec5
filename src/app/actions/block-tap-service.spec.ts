/*
 * Checks where a tap on a block leads, with mocks for navigation, cart, pop-ups and the delivery
 * check, but with the real UnderWay. A test hands run a place and a tap; the place decides which
 * rules hold, and the mocks record what was passed on. The delivery check agrees unless a test has
 * it decline.
 */
import { TestBed } from '@angular/core/testing';
import { WidgetService } from '../core/marketing/widget-service';
import { NavService } from '../core/navigation/nav-service';
import { UnderWay } from '../core/requests/under-way';
import { CartStateService } from '../order/cart-state/cart-state-service';
import { DeliveryOverrideService } from '../order/flow/delivery-override-service';
import { OrderTypeStateService } from '../order/type/order-type-state-service';
import { BlockTapService } from './block-tap-service';
import { NavigationActionService } from './navigation-action-service';

describe('BlockTapService', () => {
  const doAction = vi.fn();
  const openModal = vi.fn();
  const show = vi.fn();
  const findDeliveryType = vi.fn();
  const setShowCaseIdFromBtn = vi.fn();
  let taps: BlockTapService;

  beforeEach(() => {
    for (const mock of [doAction, openModal, show, setShowCaseIdFromBtn]) mock.mockReset();
    // A mock that is only reset returns undefined, which run would take for a refusal, so this one
    // gets its consent back before each test.
    findDeliveryType.mockReset().mockResolvedValue(true);
    TestBed.configureTestingModule({
      providers: [
        { provide: CartStateService, useValue: { setShowCaseIdFromBtn, setActionFromBtn: vi.fn() } },
        { provide: DeliveryOverrideService, useValue: { findDeliveryType } },
        { provide: NavigationActionService, useValue: { doAction } },
        { provide: NavService, useValue: { openModal } },
        { provide: OrderTypeStateService, useValue: { type: null } },
        { provide: WidgetService, useValue: { show } },
      ],
    });
    taps = TestBed.inject(BlockTapService);
  });

  // The parameter and the showcase differ, so that a record shows which of them became
  // action_param.
  const tap = { parameter: 7, showcaseId: 3, title: 'Пицца' };

  // The first row opens the shop with showcase 3, while pictureButton opens it with parameter 7.
  // The last column tells whether the cart learns the showcase.
  it.each([
    ['picture', 'shop', { action: 'shop', action_param: 3, title: 'Пицца' }, true],
    [
      'buttonOnPicture',
      'shop_group',
      { action: 'shop_group', action_param: 7, title: 'Пицца', showCaseId: 3 },
      true,
    ],
    [
      'buttonOnPicture',
      'content_item',
      { action: 'content_item', action_param: 7, title: 'Пицца', showCaseId: 3 },
      false,
    ],
    ['text', 'shop', { action: 'shop', action_param: 7 }, false],
    ['pictureButton', 'shop', { action: 'shop', action_param: 7, title: 'Пицца', showCaseId: 3 }, false],
    [
      'pictureButton',
      'shop_product',
      { action: 'shop_product', action_param: 7, title: 'Пицца', showCaseId: 3 },
      true,
    ],
  ] as const)('%s, "%s"', async (place, action, record, isShowcaseRemembered) => {
    expect(await taps.run(place, { ...tap, action })).toBe(true);
    expect(doAction).toHaveBeenCalledExactlyOnceWith(record);
    expect(setShowCaseIdFromBtn.mock.calls).toEqual(isShowcaseRemembered ? [[3]] : []);
  });

  it.each(['picture', 'text', 'pictureButton'] as const)(
    '%s opens content over the page, and pop-ups',
    async (place) => {
      await taps.run(place, { ...tap, action: 'content_item' });
      expect(openModal).toHaveBeenCalledExactlyOnceWith('ContentShowModal', { itemId: 7 });
      // The service calls show before UnderWay gets its promise, so the mock has to poll for the
      // flag. If the flag never rose, waitUntil would time out and reject, and the test would
      // fail.
      const { isAwaited } = TestBed.inject(UnderWay);
      // The guest sees that something comes, until the pop-up is there.
      show.mockImplementationOnce(() => vi.waitUntil(isAwaited).then(() => false));
      expect(await taps.run(place, { ...tap, action: 'orvik_widget' })).toBe(false);
      expect(isAwaited()).toBe(false);
      expect(show).toHaveBeenCalledExactlyOnceWith('7');
      expect(doAction).not.toHaveBeenCalled();
    },
  );

  it('goes no further when the guest declines what the order needs', async () => {
    findDeliveryType.mockResolvedValue(false);
    expect(await taps.run('picture', { ...tap, action: 'shop' })).toBe(false);
    // The 0 is what the service passes on when there is no order type, as here.
    expect(findDeliveryType).toHaveBeenCalledExactlyOnceWith(3, 'shop', 0);
    expect(doAction).not.toHaveBeenCalled();

    // From this place url_external is free: the check, which would still decline, isn't asked
    // again, so its count stays at one.
    await taps.run('buttonOnPicture', { action: 'url_external', parameter: 'https://cafe.ru' });
    expect(findDeliveryType).toHaveBeenCalledOnce();
    expect(doAction).toHaveBeenCalledOnce();
  });

  it('does nothing where the brand has set no action', async () => {
    expect(await taps.run('text', {})).toBe(false);
    expect(findDeliveryType).not.toHaveBeenCalled();
  });
});
