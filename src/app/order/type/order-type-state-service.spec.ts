/*
 * Stores an order type of each code in turn and reads it back through the service, checking the
 * flag, the value and what the type needs.
 */
import { TestBed } from '@angular/core/testing';
import { provideAppStores } from '../../../testing/app-stores';
import { OrderType } from '../../core/records/order-type';
import { OrderTypeStateService } from './order-type-state-service';

describe('OrderTypeStateService', () => {
  // A booking and a type without a code have no flag of their own, so currentType stays empty for
  // them although a type is stored.
  it.each([
    [10, 'delivery', 'isDelivery', { needSalePoint: false, needAddress: true }],
    [20, 'takeaway', 'isTakeAway', { needSalePoint: true, needAddress: true }],
    [30, 'preorder', 'isPreorder', { needSalePoint: true, needAddress: true }],
    [40, 'booking', '', { needSalePoint: true, needAddress: true }],
    [50, 'in_institution', 'isOrderInShop', { needSalePoint: false, needAddress: false }],
    [undefined, undefined, '', { needSalePoint: false }],
  ])('answers for type %s once it is stored', (code, value, flag, needs) => {
    TestBed.configureTestingModule({ providers: [provideAppStores()] });
    const types = TestBed.inject(OrderTypeStateService);
    // Before a type is chosen no address is needed either; without this check a missing type could
    // pass for a delivery.
    expect([types.currentType, types.isDelivery, types.isAddressNeeded]).toEqual(['', false, false]);

    types.setType(new OrderType(code));
    expect(types.currentType).toBe(flag);
    expect(types.type!.value).toBe(value);
    expect(types.type).toMatchObject(needs);
    expect(OrderType.getCodeByValue(value)).toBe(code);
  });
});
