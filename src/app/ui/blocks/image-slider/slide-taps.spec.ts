import { TestBed } from '@angular/core/testing';
import { AlertService } from '../../../core/dialogs/alert-service';
import { NavService } from '../../../core/navigation/nav-service';
import { VariablesStateService } from '../../../core/texts/variables-state-service';
import { NavigationActionService } from '../../../order/actions/navigation-action-service';
import { CartStateService } from '../../../order/cart-state/cart-state-service';
import { DeliveryOverrideService } from '../../../order/flow/delivery-override-service';
import { CatalogueService } from '../../../order/products/catalogue-service';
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
  let found: object | undefined;

  const tap = (action_code: string, place = { title: 'Осень', leadsToCatalogue: true }) => {
    const slide = { action_code, action_params: 7, upper_block_product_showcase_id: 3, showcase_id: 4 };
    return TestBed.inject(SlideTaps).run(slide, place);
  };

  beforeEach(() => {
    steps.length = 0;
    [mayStart, isBuyer, found] = [true, true, { id: '7' }];
    const withLogin = (open: (parameter: unknown) => unknown) => async (parameter: unknown) => {
      steps.push(['login']);
      if (isBuyer) await open(parameter);
    };
    TestBed.configureTestingModule({
      providers: [
        { provide: AlertService, useValue: { error: step('error') } },
        {
          provide: CartStateService,
          useValue: { setShowCaseIdFromBtn: step('showcase'), setActionFromBtn() {} },
        },
        { provide: CatalogueService, useValue: { getProductFromProductId: async () => found } },
        { provide: DeliveryOverrideService, useValue: { findDeliveryType: async () => mayStart } },
        { provide: NavigationActionService, useValue: { withLogin, doAction: step('action') } },
        { provide: NavService, useValue: { openModal: step('open', 'isActionAndCloseModals') } },
        { provide: OrderTypeStateService, useValue: { type: null } },
        { provide: VariablesStateService, useValue: { getVariable: (key: string) => key } },
      ],
    });
  });

  it('open a product once, after the login', async () => {
    await tap('shop_product', { title: '', leadsToCatalogue: false });
    const card = ['open', 'ShopProductViewModal', { product: found, fromMainRecommendation: false }];
    expect(steps).toEqual([['showcase', 3], ['login'], card]);

    steps.length = 0;
    isBuyer = false;
    await tap('shop_product');
    expect(steps).toEqual([['showcase', 3], ['login']]);
  });

  it('tell that a product is gone', async () => {
    found = undefined;
    await tap('shop_product');
    expect(steps.at(-1)).toEqual(['error', 'shop.product.notFoundError']);
  });

  it('pass everything else on, and tell when a sheet around the slider has to go', async () => {
    expect(await tap('content_item')).toBe(true);
    expect(await tap('promocode')).toBe(false);
    expect(steps).toEqual([
      ['open', 'ContentShowModal', { itemId: 7, closeAll: true }],
      ['action', { action: 'promocode', action_param: 7, title: 'Осень', showCaseId: 3 }],
    ]);
    steps.length = 0;
    mayStart = false;
    expect(await tap('shop_group')).toBe(false);
    expect(steps).toEqual([]);
  });
});
