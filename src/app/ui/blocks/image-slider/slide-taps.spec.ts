import { TestBed } from '@angular/core/testing';
import { NavService } from '../../../core/navigation/nav-service';
import { NavigationActionService } from '../../../actions/navigation-action-service';
import { CartStateService } from '../../../order/cart-state/cart-state-service';
import { DeliveryOverrideService } from '../../../order/flow/delivery-override-service';
import { OrderTypeStateService } from '../../../order/type/order-type-state-service';
import { SlideTaps } from './slide-taps';

describe('SlideTaps', () => {
  const steps: unknown[][] = [];
  const step =
    (name: string, answer?: unknown) =>
    (...details: unknown[]) => {
      steps.push([name, ...details]);
      return answer;
    };
  let mayStart: boolean;
  let isBuyer: boolean;

  const tap = (action_code: string, place = { title: 'Осень', leadsToCatalogue: true }) => {
    const slide = {
      title: '',
      action_code,
      action_params: 7,
      upper_block_product_showcase_id: 3,
      showcase_id: 4,
    };
    return TestBed.inject(SlideTaps).run(slide, place);
  };

  beforeEach(() => {
    steps.length = 0;
    [mayStart, isBuyer] = [true, true];
    // Login is recorded even when it fails; only the opening of the product depends on isBuyer,
    // which is read at the time of the call.
    const withLogin = (open: (parameter: unknown) => unknown) => async (parameter: unknown) => {
      steps.push(['login']);
      if (isBuyer) await open(parameter);
    };
    TestBed.configureTestingModule({
      providers: [
        {
          provide: CartStateService,
          useValue: { setShowCaseIdFromBtn: step('showcase'), setActionFromBtn() {} },
        },
        { provide: DeliveryOverrideService, useValue: { findDeliveryType: async () => mayStart } },
        {
          provide: NavigationActionService,
          useValue: { withLogin, doAction: step('action'), openProduct: step('product') },
        },
        { provide: NavService, useValue: { openModal: step('open', 'isActionAndCloseModals') } },
        { provide: OrderTypeStateService, useValue: { type: null } },
      ],
    });
  });

  it('open a product once, after the login', async () => {
    await tap('shop_product', { title: '', leadsToCatalogue: false });
    // The slide carries 3 and 4 as showcases: the 3 of the upper block wins, and 4 would count
    // only without it.
    expect(steps).toEqual([['showcase', 3], ['login'], ['product', 7, 3, false]]);

    steps.length = 0;
    isBuyer = false;
    await tap('shop_product');
    expect(steps).toEqual([['showcase', 3], ['login']]);
  });

  it('pass everything else on, and tell when a sheet around the slider has to go', async () => {
    expect(await tap('content_item')).toBe(true);
    // The slide's own title is empty, so the recorded action gets the title of the slider,
    // "Осень".
    expect(await tap('promocode')).toBe(false);
    expect(steps).toEqual([
      ['open', 'ContentShowModal', { itemId: 7, closeAll: true }],
      ['action', { action: 'promocode', action_param: 7, title: 'Осень', showCaseId: 3 }],
    ]);
    steps.length = 0;
    // A refused delivery type ends run() before the showcase is stored, so the list stays empty.
    mayStart = false;
    expect(await tap('shop_group')).toBe(false);
    expect(steps).toEqual([]);
  });
});
