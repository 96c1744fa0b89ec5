/*
 * Joins the handlers of all parts of the platform into one table and looks them up by endpoint
 * name. The table is built once, when the module loads.
 */
import type { Endpoint } from '../../src/app/core/api/endpoints.ts';
import { buyerEndpoints } from './buyer.ts';
import type { Handler, Handlers } from './call.ts';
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
import { socialEndpoints } from './social.ts';
import { startEndpoints } from './start.ts';
import { tableEndpoints } from './tables.ts';

/**
 * The type demands a handler for every Endpoint, so a new name in that type fails the type check
 * until some part answers it. If two parts answer the same name, the one spread later wins
 * silently.
 */
const answered: Record<Endpoint, Handler> = {
  ...startEndpoints,
  ...menuEndpoints,
  ...mainPageEndpoints,
  ...loginEndpoints,
  ...socialLoginEndpoints,
  ...socialEndpoints,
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

const endpoints: Handlers = answered;

export function handlerOf(endpoint: string): Handler | undefined {
  // The name can come straight from an address. Without hasOwn, a name such as toString or
  // constructor would find a member inherited from Object and be taken for a handler.
  return Object.hasOwn(endpoints, endpoint) ? endpoints[endpoint as Endpoint] : undefined;
}
