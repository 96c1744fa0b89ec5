import { EnvironmentInjector, inject, type ProviderToken } from '@angular/core';
import { CodeOnDemand } from '../dialogs/code-on-demand';
import { BootstrapService } from './bootstrap-service';

type LoadService<Service> = () => Promise<ProviderToken<Service>>;

/**
 * Injects a service that the main page can be drawn without. Its code comes behind the first picture, once the order
 * choices are back:
 *
 *     private readonly cart = injectBehindPage(async () => (await import('./cart-store')).CartStore);
 *     …
 *     (await this.cart())?.setBrandId(null);
 *
 * Nothing when the code can't be had: the next call asks for it again.
 */
export function injectBehindPage<Service>(load: LoadService<Service>): () => Promise<Service | undefined> {
  const bootstrap = inject(BootstrapService);
  const injector = inject(EnvironmentInjector);
  return async () => {
    await bootstrap.ready();
    try {
      return injector.get(await load());
    } catch (error) {
      console.warn('Code behind the page could not be fetched', error);
      return undefined;
    }
  };
}

/** The same for what a button does. The guest sees that their tap waits, and reads it when the code can't be had. */
export function injectForTap<Service>(load: LoadService<Service>): () => Promise<Service | undefined> {
  const bootstrap = inject(BootstrapService);
  const code = inject(CodeOnDemand);
  const injector = inject(EnvironmentInjector);
  return async () => {
    const loaded = await code.fetch(() => Promise.all([load(), bootstrap.ready()]));
    return loaded && injector.get(loaded[0]);
  };
}
