import type { Handler } from './call.ts';
import { buyerEndpoints } from './buyer.ts';
import { loginEndpoints } from './login.ts';
import { mainPageEndpoints } from './main-page.ts';
import { menuEndpoints } from './menus.ts';
import { startEndpoints } from './start.ts';

const endpoints: Record<string, Handler> = {
  ...startEndpoints,
  ...menuEndpoints,
  ...mainPageEndpoints,
  ...loginEndpoints,
  ...buyerEndpoints,
};

export function handlerOf(endpoint: string): Handler | undefined {
  return Object.hasOwn(endpoints, endpoint) ? endpoints[endpoint] : undefined;
}
