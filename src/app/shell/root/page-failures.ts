import { inject } from '@angular/core';
import { NavigationError, RedirectCommand, Router } from '@angular/router';
import { CodeOnDemand } from '../../core/dialogs/code-on-demand';
import { paths } from '../../core/navigation/paths';

/**
 * When a page does not open, the guest stays on the one before. A guest who has just opened the app has none: they
 * get the main page, which opens in any case. Failures of a page's data are told where they happen, those of its code
 * here.
 */
export function handlePageFailure({ url, error }: NavigationError): RedirectCommand | void {
  console.error(`The page ${url} did not open`, error);
  const router = inject(Router);
  const codeOnDemand = inject(CodeOnDemand);
  if (codeOnDemand.isReason(error)) {
    void codeOnDemand.isTriedAgain(url).then((again) => again && void router.navigateByUrl(url));
  }
  const isFirstPage = !router.lastSuccessfulNavigation();
  if (isFirstPage && url !== paths.main) return new RedirectCommand(router.parseUrl(paths.main));
}
