import type { AppMetricaPlugin } from './app-metrica-plugin';

export class AppMetricaWeb implements AppMetricaPlugin {
  async reportEvent(event: object) {
    console.debug('reportEvent plug', event);
  }

  async openProductCard(product: object) {
    console.debug('openProductCard plug', product);
  }

  async addCartItem(product: object) {
    console.debug('addCartItem plug', product);
  }

  async removeCartItem(product: object) {
    console.debug('removeCartItem plug', product);
  }

  async buyItems(purchase: object) {
    console.debug('buyItem plug', purchase);
  }
}
