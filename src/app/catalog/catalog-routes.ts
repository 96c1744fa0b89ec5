import type { Routes } from '@angular/router';

/** The pages of the catalogue. */
export const catalogRoutes: Routes = [];
