import { buyerEndpoints } from './buyer.ts';
import type { Handler } from './call.ts';
import { cardEndpoints } from './cards.ts';
import { cartEndpoints } from './cart.ts';
import { catalogueEndpoints } from './catalogue.ts';
import { contentEndpoints } from './content.ts';
import { historyEndpoints } from './history.ts';
import { loginEndpoints } from './login.ts';
import { loyaltyEndpoints } from './loyalty.ts';
import { mainPageEndpoints } from './main-page.ts';
import { menuEndpoints } from './menus.ts';
import { messageEndpoints } from './messages.ts';
import { orderEndpoints } from './orders.ts';
import { placeEndpoints } from './places.ts';
import { socialLoginEndpoints } from './social-login.ts';
import { startEndpoints } from './start.ts';
import { tableEndpoints } from './tables.ts';

const endpoints: Record<string, Handler> = {
  ...startEndpoints,
  ...menuEndpoints,
  ...mainPageEndpoints,
  ...loginEndpoints,
  ...socialLoginEndpoints,
  ...buyerEndpoints,
  ...cardEndpoints,
  ...catalogueEndpoints,
  ...cartEndpoints,
  ...orderEndpoints,
  ...historyEndpoints,
  ...placeEndpoints,
  ...loyaltyEndpoints,
  ...messageEndpoints,
  ...contentEndpoints,
  ...tableEndpoints,
};

export function handlerOf(endpoint: string): Handler | undefined {
  return Object.hasOwn(endpoints, endpoint) ? endpoints[endpoint] : undefined;
}
