export interface AppMetricaPlugin {
  reportEvent(event: { name: string }): Promise<void>;
  openProductCard(product: AnalyticsProduct): Promise<void>;
  addCartItem(product: AnalyticsProduct): Promise<void>;
  removeCartItem(product: AnalyticsProduct): Promise<void>;
  buyItems(purchase: { items: BoughtItem[] }): Promise<void>;
}

export interface AnalyticsProduct {
  id: string;
  productName: string;
}

export interface BoughtItem extends AnalyticsProduct {
  orderId: string | number;
}
