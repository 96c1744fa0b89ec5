import { inject } from '@angular/core';
import { NavigationError, RedirectCommand, Router } from '@angular/router';
import { paths } from '../../core/navigation/paths';

/**
 * When a page does not open, the guest stays on the one before. A guest who has just opened the app has none: they
 * get the main page, which opens in any case.
 */
export function handlePageFailure({ url, error }: NavigationError): RedirectCommand | void {
  console.error(`The page ${url} did not open`, error);
  const router = inject(Router);
  const isFirstPage = !router.lastSuccessfulNavigation();
  if (isFirstPage && url !== paths.main) return new RedirectCommand(router.parseUrl(paths.main));
}
