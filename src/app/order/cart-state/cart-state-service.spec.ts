import { TestBed } from '@angular/core/testing';
import { provideAppStores } from '../../../testing/app-stores';
import { CartStateService } from './cart-state-service';
import { OrderCartStateService } from './order-cart-state-service';

beforeEach(() => TestBed.configureTestingModule({ providers: [provideAppStores()] }));

describe('CartStateService', () => {
  it('remembers that the guest chose the payment type', () => {
    const choices = TestBed.inject(CartStateService);
    choices.setPaymentType('100', true);
    choices.setPaymentType('200');
    expect([choices.paymentType, choices.paymentTypeChanged]).toEqual(['200', true]);
  });

  it('keeps the two sides of a payment with a new card apart', () => {
    const choices = TestBed.inject(CartStateService);
    choices.setNewCardPaymentIsBind(false);
    choices.setNewCardPaymentIsActive(true);
    expect(choices.newCardPayment).toEqual({ isActive: true, isBind: false });
  });
});

describe('OrderCartStateService', () => {
  it('changes the parts of a cart on their own, each visible at once', () => {
    const cart = TestBed.inject(OrderCartStateService);
    const sums: number[] = [];
    cart.sum$.subscribe((sum) => sums.push(sum));
    expect([cart.cart, cart.count, cart.products]).toEqual([null, 0, {}]);

    cart.setSumAndCount(120.5, 2);
    cart.setCartProducts({});
    expect(cart.cart).toEqual({ sum: 120.5, count: 2, products: {} });
    expect(sums).toEqual([0, 120.5]);
  });

  it('knows the promotional products that it was told of', () => {
    const cart = TestBed.inject(OrderCartStateService);
    cart.addPromoPurchases('a');
    cart.addPromoPurchases('a');
    cart.addPromoPurchases('b');
    cart.deletePromoPurchases('a');
    expect([cart.hasPromoPurchases('a'), cart.hasPromoPurchases('b')]).toEqual([false, true]);
    cart.clearPromoPurchases();
    expect(cart.hasPromoPurchases('b')).toBe(false);
  });
});
