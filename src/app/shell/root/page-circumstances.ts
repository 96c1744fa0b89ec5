/*
 * Collects the services once and returns a function that reads their present values at each call.
 * The outer function needs an injection context, the returned one doesn't.
 */
import { inject } from '@angular/core';
import { AuthService } from '../../core/session/auth-service';
import { CartStore } from '../../order/params/cart-store';
import { ShowcaseService } from '../../order/params/showcase-service';
import { OrderSalePointStateService } from '../../order/place/order-sale-point-state-service';
import { OrderStateService } from '../../order/table/order-state-service';
import { OrderTypeStateService } from '../../order/type/order-type-state-service';

/** What the loaders of pages send along with the address: city, brand, showcase, and how the guest orders. */
export function pageCircumstances(): () => unknown {
  const auth = inject(AuthService);
  const cart = inject(CartStore);
  const orderType = inject(OrderTypeStateService);
  const place = inject(OrderSalePointStateService);
  const showcase = inject(ShowcaseService);
  const table = inject(OrderStateService);
  // Each call builds a new array, so only its contents can be compared. Positions are fixed:
  // without an order type its place holds `undefined`.
  return () => [
    auth.isLogged(),
    place.cityId,
    place.brandId,
    showcase.showCaseId,
    table.getOrderState().showCaseId,
    orderType.type?.code,
    cart.orderRequestParams,
  ];
}
