import type { Routes } from '@angular/router';

/** The pages of the cafés and addresses. */
export const placesRoutes: Routes = [];
