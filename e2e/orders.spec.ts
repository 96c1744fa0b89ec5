import { expect, test } from './guest.ts';

const cart = {
  products: {
    tea: {
      product: { id: 'tea', name: 'Чай', price: 280, type: 1 },
      features: { '': { feature: { feature_id: '', is_default: false, price_diff: 0 }, count: 2, sum: 560 } },
      count: 2,
      sum: 560,
    },
  },
  count: 2,
  sum: 560,
  params: { name: 'Анна', orderType: { code: 20, name: 'Самовывоз' } },
};

test.describe('an app that was ended on the bank’s page', () => {
  for (const { ending, status, dishes } of [
    { ending: 'paid', status: 2, dishes: 0 },
    { ending: 'not paid', status: 4, dishes: 2 },
  ]) {
    test(`starts with ${dishes} dishes when the order was ${ending}`, async ({ guest, platform }) => {
      await guest.isLoggedIn();
      const order = { success: true, order_id: 501, payment_id: 'p1', continue_payment: true };
      await guest.hasStored({ cart: JSON.stringify(cart), orderBeingPaid: JSON.stringify(order) });
      await platform.refuse('acquiring-payment-status', { json: { success: true, status } });
      await guest.opensTheApp();
      await guest.seesTheMainPage();
      await expect.poll(() => guest.stored('orderBeingPaid')).toBeNull();
      expect(platform.bodies('acquiring-payment-status')).toEqual([{ payment_id: 'p1' }]);
      await expect.poll(async () => JSON.parse(String(await guest.stored('cart'))).count).toBe(dishes);
    });
  }
});
