/*
 * Checks what `OrderParamsChanges.prepare` does to the order type, the delivery address and the
 * guest's data when a screen opens. `prepare` starts its loading without waiting for it, so
 * whatever arrives later is checked with `vi.waitFor`.
 */
import { TestBed } from '@angular/core/testing';
import { cartTestBed } from '../../../testing/cart-test-bed';
import { OrderParamsUserInfoStateService } from '../../order/customer/order-params-user-info-state-service';
import { OrderSalePointStateService } from '../../order/place/order-sale-point-state-service';
import { ShopSettingsStore } from '../../order/settings/shop-settings-store';
import { OrderType } from '../../core/records/order-type';
import { OrderTypeStateService } from '../../order/type/order-type-state-service';
import { OrderParamsChanges } from './order-params-changes';

const delivery = new OrderType(OrderType.TYPE_DELIVERY, 'Доставка');
const takeAway = new OrderType(OrderType.TYPE_TAKE_AWAY, 'Самовывоз');
const lastAddress = { id: 7, city: 'Тула', street: 'Ленина', house: '5' };

describe('opening the parameters of an order', () => {
  let around: ReturnType<typeof cartTestBed>;

  beforeEach(() => {
    around = cartTestBed();
    // Stored before the tests inject a service. The address list from the API is empty, so id 7
    // can come only from here.
    around.settings.set('lastDeliveryAddresses', JSON.stringify({ null: lastAddress }));
    Object.assign(around.api, {
      buyerInfo: async () => ({ name: 'Анна', surname: 'Лисицына', phone: '79991234567' }),
      shippingAddressList: async () => ({ list: [] }),
      loadAcquiringCard: async () => ({ data: [] }),
    });
    TestBed.inject(ShopSettingsStore).setData({ is_delivery_enabled: true, is_take_away_enabled: true });
  });

  // Columns: title, type before, type named by the opener, address before, then the expected type
  // and address. In the third row the type changes from none to delivery, so `changeOrderType`
  // restores address 7. In the second the type is the same and address 3 is there, so nothing is
  // restored.
  it.each<[string, OrderType | null, OrderType | undefined, number | null, OrderType, number | null]>([
    ['keeps the address that was chosen', delivery, undefined, 3, delivery, 3],
    ['keeps it when the opener names the same type', delivery, delivery, 3, delivery, 3],
    ['brings back the last address for a type that the opener names', null, delivery, null, delivery, 7],
    ['begins with the first type', null, undefined, null, delivery, 7],
    ['leaves the address alone for another type', delivery, takeAway, 3, takeAway, 3],
  ])('%s', async (_, before, settled, addressBefore, type, address) => {
    const types = TestBed.inject(OrderTypeStateService);
    const place = TestBed.inject(OrderSalePointStateService);
    if (before) types.setType(before);
    place.setDeliveryAddressId(addressBefore);

    TestBed.inject(OrderParamsChanges).prepare(settled);
    // Needs no waiting: `changeOrderType` sets the type before its first `await`, while the
    // address follows after it.
    expect(types.type?.code).toBe(type.code);
    await vi.waitFor(() => expect(place.deliveryAddressId).toBe(address));
  });

  // The first two numbers give way to the one in the buyer's data; the third stays as the guest's
  // own.
  it.each([
    ['', '79991234567'],
    ['78999555443', '79991234567'],
    ['79007654321', '79007654321'],
  ])('has the courier call, instead of %j, %s', async (before, phone) => {
    const customer = TestBed.inject(OrderParamsUserInfoStateService);
    customer.setPhone(before);
    TestBed.inject(OrderParamsChanges).prepare();
    // The name is awaited along with the phone: in the last row the phone is right from the start,
    // so only the name shows that the buyer's data has arrived.
    await vi.waitFor(() => expect([customer.getName(), customer.getPhone()]).toEqual(['Анна', phone]));
  });
});
