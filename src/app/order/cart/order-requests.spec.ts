import { TestBed } from '@angular/core/testing';
import { cartTestBed } from '../../../testing/cart-test-bed';
import { CLOCK } from '../../core/platform/clock';
import { CartStateService } from '../cart-state/cart-state-service';
import { OrderParamsUserInfoStateService } from '../customer/order-params-user-info-state-service';
import { OrderSalePointStateService } from '../place/order-sale-point-state-service';
import { ShopSettingsStore } from '../settings/shop-settings-store';
import { OrderDateTimeStateService } from '../time/order-date-time-state-service';
import { OrderType } from '../type/order-type';
import { OrderTypeStateService } from '../type/order-type-state-service';
import { OrderRequests } from './order-requests';

const date = new Date(2024, 2, 5, 9, 5);

describe('what the platform is told', () => {
  let around: ReturnType<typeof cartTestBed>;
  let requests: OrderRequests;

  beforeEach(() => {
    around = cartTestBed();
    TestBed.configureTestingModule({ providers: [{ provide: CLOCK, useValue: () => date }] });
    requests = TestBed.inject(OrderRequests);
    TestBed.inject(OrderDateTimeStateService).setDate(date);
  });

  it.each([
    ['an instant', false, {}, date.toISOString().slice(0, 19), date.toISOString()],
    ['a calendar day where only days count', true, {}, '2024-03-05', '2024-03-05'],
    ['nothing where the guest sees no time', false, { hide_mobile_app_delivery_time: true }, null, null],
  ])('about the date: %s', (_name, ordersForDays, settings, calculated, ordered) => {
    around.rules.ordersForDays = ordersForDays;
    TestBed.inject(ShopSettingsStore).setData(settings);
    expect(requests.calcCart([]).delivery_date).toBe(calculated);
    expect(requests.placeOrder([]).date).toBe(ordered);
  });

  it('about an order: every choice of the guest', () => {
    const choices = TestBed.inject(CartStateService);
    const customer = TestBed.inject(OrderParamsUserInfoStateService);
    TestBed.inject(ShopSettingsStore).setData({
      delivery_type: 'time',
      allow_change_write_off_bonus_amount: true,
    });
    TestBed.inject(OrderTypeStateService).setType(new OrderType(20));
    TestBed.inject(OrderSalePointStateService).setOrderSalePoint({ id: 5, name: 'На Баумана' });
    TestBed.inject(OrderDateTimeStateService).setDateHasChanged(true);
    customer.setName('Анна');
    customer.setPhone('79991234567');
    choices.setPaymentType('200');
    choices.setWriteOffBonus(50);
    choices.setNewCardPaymentIsActive(true);

    const place = { order_time: '2024-3-5 9:05', physical_sale_point_id: 5 };
    expect(requests.placeOrder([])).toEqual({
      phone: '79991234567',
      name: 'Анна',
      surname: '',
      middle_name: '',
      date: date.toISOString(),
      comment: '',
      changeFrom: null,
      payment_type: '200',
      writeOffType: 'fix',
      write_off_bonus: 50,
      promocodeText: '',
      items: [],
      delivery_type: 'time',
      interval_period: {},
      persons: 1,
      cutlery: null,
      is_nearest_delivery_time: true,
      brand_id: null,
      order_time: place,
      allowCardBinding: true,
      physical_sale_point_id: 5,
    });

    choices.setAcquiringCardId('card-1');
    expect(requests.placeOrder([])).toMatchObject({ allowCardBinding: false, card_id: 'card-1' });
  });
});
