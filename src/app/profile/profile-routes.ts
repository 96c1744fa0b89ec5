import type { Routes } from '@angular/router';

/** The pages of the guest's profile. */
export const profileRoutes: Routes = [];
