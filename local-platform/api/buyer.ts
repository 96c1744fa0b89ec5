import { totalOf } from './buyers.ts';
import type { Handler } from './call.ts';
import { buyerOf } from './devices.ts';

export const buyerEndpoints: Record<string, Handler> = {
  'buyer-info': ({ device }) => {
    const { info, balance } = buyerOf(device);
    return { ...info, balance_total: totalOf(balance) };
  },
  'order-code-generate': () => ({ order_code: '4820' }),
  'acquiring-client-buyer-card-list': ({ device }) => ({ data: buyerOf(device).cards }),
  'shop-shipping-address-list': ({ device }) => ({ list: device.loggedIn?.addresses ?? [] }),
  'unread-messages': () => ({ num_of_messages: 0 }),
  'vk-id-state': () => ({ state: 'local' }),
};
