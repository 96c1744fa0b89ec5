import type { Routes } from '@angular/router';

/** The pages of the articles, reviews and social tasks. */
export const contentRoutes: Routes = [];
