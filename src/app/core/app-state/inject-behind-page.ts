import { inject, injectAsync, type ProviderToken } from '@angular/core';
import { BootstrapService } from './bootstrap-service';

/**
 * Injects a service that the main page can be drawn without, such as what its buttons do:
 *
 *     private readonly cart = injectBehindPage(async () => (await import('./cart-store')).CartStore);
 *     …
 *     (await this.cart()).setBrandId(null);
 *
 * Its code comes behind the first picture. Whoever taps before the order choices are back waits for them.
 */
export function injectBehindPage<Service>(
  load: () => Promise<ProviderToken<Service>>,
): () => Promise<Service> {
  const bootstrap = inject(BootstrapService);
  return injectAsync(async () => {
    await bootstrap.ready();
    return load();
  });
}
