import { Injectable } from '@angular/core';
import type { Id } from '../../core/records/common';
import type { CartStore } from '../params/cart-store';
import type { OrderService } from './order-service';

/**
 * For the brand whose guests don't choose an order type: it follows from the showcase of the button that was pressed.
 */
@Injectable({ providedIn: 'root' })
export class DeliveryOverrideService {
  get isNeedOverride(): boolean {
    return false;
  }

  /** Whether the pressed button may go on. Both partners are passed in, since they need this service themselves. */
  async findDeliveryType(
    _showCaseId: Id | null | undefined,
    _action: string,
    _currentTypeCode: number,
    _order: OrderService,
    _cart: CartStore,
  ): Promise<boolean> {
    return true;
  }

  async cartResetHandler(_order: OrderService, _cart: CartStore): Promise<boolean> {
    return true;
  }
}
