import { TestBed } from '@angular/core/testing';
import { provideAppStores } from '../../../testing/app-stores';
import { ApiService } from '../../core/api/api-service';
import type { ShopSettings } from '../../core/records/shop-settings';
import { CartStateService } from '../../order/cart-state/cart-state-service';
import { OrderSalePointStateService } from '../../order/place/order-sale-point-state-service';
import { ShopSettingsStore } from '../../order/settings/shop-settings-store';
import { OrderType } from '../../core/records/order-type';
import { OrderTypeStateService } from '../../order/type/order-type-state-service';
import { OrderSalePoints } from './order-sale-points';

describe('OrderSalePoints', () => {
  const selfSalePointList = vi.fn();

  beforeEach(() => {
    selfSalePointList.mockReset().mockResolvedValue({
      sale_point_list: [4, '3', 2, 1].map((id) => ({ id, name: '' })),
    });
    TestBed.configureTestingModule({
      providers: [provideAppStores(), { provide: ApiService, useValue: { selfSalePointList } }],
    });
  });

  const shopHas = (settings: ShopSettings) => TestBed.inject(ShopSettingsStore).setData(settings);

  it.each([
    ['delivery', OrderType.TYPE_DELIVERY, [4]],
    ['take-away', OrderType.TYPE_TAKE_AWAY, ['3', 2]],
    ['pre-order', OrderType.TYPE_PREORDER, ['3', 2, 1]],
    ['booking', OrderType.TYPE_BOOKING, [4, '3', 2, 1]],
  ])('are for a %s those whose payment groups allow it', async (_, type, ids) => {
    shopHas({
      is_individual_delivery_payment: true,
      delivery_payment_groups: [
        { sale_point_ids: [1, 2], preorder: true },
        { sale_point_ids: { first: 2, second: 3 }, preorder: true, takeaway: true },
        { sale_point_ids: [4], delivery: true },
      ],
    });
    TestBed.inject(OrderTypeStateService).setType(new OrderType(type));
    const list = await TestBed.inject(OrderSalePoints).load();
    expect(list.map(({ id }) => id)).toEqual(ids);
  });

  it.each([
    ['the brand of the order', '', { city_id: '2', brand_id: 5 }],
    ['the brand of the button that was pressed since', 30, { city_id: '2', brand_id: 6 }],
    ['no brand when that button has none', 31, { city_id: '2' }],
  ])('are asked for by city and %s', async (_, showCaseId, request) => {
    shopHas({ showcases: [{ id: 30, client_organization_brand_id: 6 }] });
    const place = TestBed.inject(OrderSalePointStateService);
    place.setCityId(2);
    place.setBrandId(5);
    TestBed.inject(CartStateService).setShowCaseIdFromBtn(showCaseId);
    await TestBed.inject(OrderSalePoints).load();
    expect(selfSalePointList).toHaveBeenCalledExactlyOnceWith(request, true);
  });
});
