import type { Routes } from '@angular/router';

/** The pages of the loyalty programme. */
export const loyaltyRoutes: Routes = [];
