import { inject } from '@angular/core';
import { ResolveFn, Router } from '@angular/router';
import { AuthService } from '../session/auth-service';
import { ModalCtrlService } from '../sheets/modal-ctrl-service';
import { PageData } from './page-data';

/**
 * For pages that only a buyer has: a guest is led to the main page and asked to log in. Who does comes back to the
 * page; who doesn't stays on the main page, and nothing is shown.
 */
export function forBuyers<Content extends object>(
  load: ResolveFn<PageData<Content>>,
): ResolveFn<PageData<Content> | null> {
  return async (route, state) => {
    const auth = inject(AuthService);
    const router = inject(Router);
    const sheets = inject(ModalCtrlService);
    const loading = auth.isLogged() ? load(route, state) : null;
    await sheets.removeAllModals();
    if (loading) return loading as Promise<PageData<Content>>;

    void auth.suggestLoginIfUnlogged(true).then((loggedIn) => loggedIn && router.navigateByUrl(state.url));
    return new Promise<never>(() => {});
  };
}
