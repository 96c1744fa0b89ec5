import { inject, Injectable } from '@angular/core';
import type { OrderType } from '../../core/records/order-type';
import { Awaited } from '../../core/requests/guards';
import { CartStore } from '../params/cart-store';
import { ChooseAddressService } from './choose-address-service';

/** Brings back the address or the sale point that the guest had for an order type the last time. */
@Injectable({ providedIn: 'root' })
export class LastPlace {
  private readonly cartStore = inject(CartStore);
  private readonly chooseAddress = inject(ChooseAddressService);
  private readonly search = new Awaited();

  /** It is still being looked up: until then no place is missing, and no sum is the right one. */
  readonly isAwaited = this.search.isAwaited;

  restore(type: OrderType): Promise<void> {
    return this.search.until(this.find(type));
  }

  private async find(type: OrderType) {
    try {
      if (type.isDelivery) await this.chooseAddress.setDeliveryAddress();
      else this.chooseAddress.setSalePoint();
      this.cartStore.setFullDeliveryTime();
    } catch (error) {
      console.error('The place of the last order could not be restored', error);
    }
  }
}
