import { inject, Injectable } from '@angular/core';
import { type Brand, organizations } from '../deployment/organizations';
import { GLOBAL_WINDOW } from '../platform/global-window';

/** A brand with two organisations has one name and one check. */
export type BrandName = Exclude<Brand, 'brendoSecond'>;

type BrandChecks = Readonly<Record<`is${Capitalize<BrandName>}`, boolean>>;

const brands = Object.keys(organizations).filter((brand) => brand !== 'brendoSecond') as BrandName[];

/** The members that the constructor of `OrgService` makes from the brand table. */
const BrandChecksBase = class {} as new () => BrandChecks;

/**
 * Tells for which brand the app runs: `org.brand === 'pelta'`, or `org.isPelta`, and so on for every brand of
 * the table. The answer follows the organisation in force, which a country choice or a preview may change.
 */
@Injectable({ providedIn: 'root' })
export class OrgService extends BrandChecksBase {
  private readonly windowRef = inject(GLOBAL_WINDOW);

  constructor() {
    super();
    for (const brand of brands) {
      const check = 'is' + brand[0].toUpperCase() + brand.slice(1);
      Object.defineProperty(this, check, { get: () => this.brand === brand });
    }
  }

  get brand(): BrandName | undefined {
    if (this.isOrg(organizations.brendoSecond)) return 'brendo';
    return brands.find((brand) => this.isOrg(organizations[brand]));
  }

  isOrg(organizationId: string): boolean {
    return organizationId === this.windowRef.ORGANIZATION_ID;
  }
}
