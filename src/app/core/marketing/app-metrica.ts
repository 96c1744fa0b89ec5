import { registerPlugin } from '@capacitor/core';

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

/** The analytics kit of the phone shell. In a browser its calls only leave a line in the console. */
export const AppMetrica = registerPlugin<AppMetricaPlugin>('AppMetrica', {
  web: () => import('./app-metrica-web').then(({ AppMetricaWeb }) => new AppMetricaWeb()),
});
