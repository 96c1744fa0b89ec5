/*
 * Checks what a guest hears when copying an order fails. The services are stubs: the copy request
 * always rejects, and the navigation stub decides whether the guest is still on the same page. The
 * alert's calls are then the whole result.
 */
import { TestBed } from '@angular/core/testing';
import { ApiService } from '../../core/api/api-service';
import { AlertService } from '../../core/dialogs/alert-service';
import { NavService } from '../../core/navigation/nav-service';
import { VariablesStateService } from '../../core/texts/variables-state-service';
import { ShopCartService } from '../../order/cart/shop-cart-service';
import { OrderCartStateService } from '../../order/cart-state/order-cart-state-service';
import { OrderRepetition } from './order-repetition';

describe('OrderRepetition', () => {
  it.each([
    ['stays', true],
    ['has gone on', false],
  ])(
    'says why an order can’t be repeated, unless the guest is elsewhere: one who %s',
    async (_guest, isStillHere) => {
      // Records what reaches the guest.
      const error = vi.fn();
      const failure = { success: false, error_description: 'Касса не отвечает' };
      const provide = (token: unknown, useValue: unknown) => ({ provide: token, useValue });
      TestBed.configureTestingModule({
        providers: [
          provide(AlertService, { error }),
          provide(ApiService, { copyOrder: () => Promise.reject(failure) }),
          provide(NavService, { noteWhereabouts: () => () => isStillHere }),
          provide(OrderCartStateService, { count: 0 }),
          provide(ShopCartService, {}),
          provide(VariablesStateService, {}),
        ],
      });
      // OrderRepetition gets its services through inject(), so it has to be made in an injection
      // context, as a component's field initializer gives it.
      const repetition = TestBed.runInInjectionContext(
        () => new OrderRepetition({ nothingLeft: '', someLeft: '' }),
      );
      // Resolves although the request was rejected; a rejection passed on would fail the test
      // here.
      await repetition.repeat(7);
      // The platform's own reply is handed to the alert once and unchanged, or not at all.
      expect(error.mock.calls).toEqual(isStillHere ? [[failure]] : []);
    },
  );
});
