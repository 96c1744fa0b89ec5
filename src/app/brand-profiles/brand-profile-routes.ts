import { inject, type Type } from '@angular/core';
import type { Routes } from '@angular/router';
import { OrgService } from '../core/brands/org-service';
import type { BrandName } from '../core/deployment/organizations';
import { paths } from '../core/navigation/paths';
import { forBuyers } from '../core/page-data/for-buyers';
import { pageRoute } from '../core/page-data/page-route';

type Body = () => Promise<Type<unknown>>;

/** The brands whose profile page has a body of its own, built from the parts of the common one. */
const bodies: Partial<Record<BrandName, Body>> = {
  brulavo: async () => (await import('./brulavo/brulavo-profile-component')).BrulavoProfileComponent,
  galvoria: async () => (await import('./galvoria/galvoria-profile-component')).GalvoriaProfileComponent,
};

const commonBody: Body = async () =>
  (await import('../profile/default-profile-component')).DefaultProfileComponent;

/** The guest's profile. Of the bodies, only that of the brand is ever fetched. */
export const brandProfileRoutes: Routes = [
  pageRoute(
    paths.profile,
    async () => {
      const { brand } = inject(OrgService);
      const loadBody = (brand && bodies[brand]) ?? commonBody;
      const [{ ProfileViewPage }, body] = await Promise.all([
        import('../profile/profile-view-page'),
        loadBody(),
      ]);
      return { component: ProfileViewPage, data: { body } };
    },
    { canActivate: [forBuyers] },
  ),
];
