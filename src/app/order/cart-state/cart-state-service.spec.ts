import { TestBed } from '@angular/core/testing';
import { provideAppStores } from '../../../testing/app-stores';
import { CartStateService } from './cart-state-service';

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
