import { inject, Injectable } from '@angular/core';
import { type BrandName, brandOf } from '../deployment/organizations';
import { GLOBAL_WINDOW } from '../platform/global-window';
import { type BrandRules, rulesOf } from './brand-rules';

/**
 * Tells for which brand the app runs, and by which rules: `org.rules.ordersForDays`. The answers follow the
 * organisation in force, which a country choice or a preview may change.
 */
@Injectable({ providedIn: 'root' })
export class OrgService {
  private readonly windowRef = inject(GLOBAL_WINDOW);

  /** For what a brand has as a whole, such as a card of its own. Where it only does something otherwise, see `rules`. */
  get brand(): BrandName | undefined {
    return brandOf(this.windowRef.ORGANIZATION_ID);
  }

  get rules(): Readonly<BrandRules> {
    return rulesOf(this.brand);
  }
}
