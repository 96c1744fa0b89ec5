import { inject, Injectable, signal } from '@angular/core';
import { OrgService } from '../core/brands/org-service';
import type { BrandName } from '../core/deployment/organizations';
import { GLOBAL_WINDOW } from '../core/platform/global-window';
import type { BrandCard } from './brand-card';

/** The brands with a balance card of their own. All others show the default card. */
const cards: Partial<Record<BrandName, () => Promise<BrandCard>>> = {
  fennick: () => import('./fennick/fennick').then(({ fennick }) => fennick),
};

/** Fetches the card of the brand for which the app runs, and no other one. */
@Injectable({ providedIn: 'root' })
export class BrandCards {
  private readonly org = inject(OrgService);
  private readonly pictures = inject(GLOBAL_WINDOW).DEPLOYMENT?.brandPicturesAddress;
  private readonly loaded = signal<BrandCard | undefined>(undefined);

  /** Nothing for a brand without one, and until `load` has settled. */
  readonly ownCard = this.loaded.asReadonly();

  /** Settles in any case: the default card replaces one that can't be fetched, or would lack its pictures. */
  async load(): Promise<void> {
    const { brand } = this.org;
    if (!this.pictures) return;
    try {
      this.loaded.set(brand && (await cards[brand]?.()));
    } catch (error) {
      console.warn('The card of the brand could not be fetched', error);
    }
  }
}
