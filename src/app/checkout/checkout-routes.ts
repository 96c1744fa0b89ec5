import type { Routes } from '@angular/router';

/** The pages of the cart and the checkout. */
export const checkoutRoutes: Routes = [];
