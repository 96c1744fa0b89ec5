import { Injectable } from '@angular/core';

export interface BoughtItem {
  id: string;
  productName: string;
  orderId: string | number;
}

/** Named events for the analytics plugin. Nothing here ever fails towards its caller. */
@Injectable({ providedIn: 'root' })
export class MetricaService {
  /** Names of events, by route address, and that of a placed order. */
  readonly map: Record<string, string> & { order_has_created: string } = {
    order_has_created: 'order-has-created',
  };

  async event(_name: string): Promise<void> {}
  async openProductCard(_id: string, _productName: string): Promise<void> {}
  async addCartItem(_id: string, _productName: string): Promise<void> {}
  async removeCartItem(_id: string, _productName: string): Promise<void> {}
  async buyItems(_items: BoughtItem[]): Promise<void> {}
}
