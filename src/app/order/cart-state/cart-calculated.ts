import { createAction, props } from '@ngrx/store';
import type { CalcedCart } from '../../core/records/cart';
import type { OrderCart } from './order-cart';

/**
 * The platform's answer to a calculation: what lies in the cart and what it costs change in one step, so that whoever
 * follows either of them sees both.
 */
export const cartCalculated = createAction(
  '[Cart] Calculated',
  props<{ cart: OrderCart; calcedCart: CalcedCart; isFinal: boolean }>(),
);
