import { inject } from '@angular/core';
import { CanActivateFn, Router } from '@angular/router';
import { AuthService } from '../session/auth-service';

/**
 * For pages that only a buyer has: a guest is led to the main page and asked to log in. Who does comes back to the
 * page; who doesn't stays on the main page.
 */
export const forBuyers: CanActivateFn = (_route, { url }) => {
  const auth = inject(AuthService);
  const router = inject(Router);
  if (auth.isLogged()) return true;

  void auth.suggestLoginIfUnlogged(true).then((loggedIn) => loggedIn && router.navigateByUrl(url));
  return false;
};
