/*
 * Finds the balance card of the running brand and publishes it through a signal. A card that the
 * page has already put on the window wins; otherwise the brand's entry in the table imports a
 * module, whose default export is the card. Nothing appears before `load` is called, and for a
 * brand without an entry, or after a failed first fetch, the signal keeps its undefined start
 * value. Readers get a readonly view, so `load` is the one place that writes it.
 */
import { inject, Injectable, signal } from '@angular/core';
import { OrgService } from '../core/brands/org-service';
import type { BrandName } from '../core/deployment/organizations';
import { GLOBAL_WINDOW } from '../core/platform/global-window';
import type { BrandCard, OwnCard } from './brand-card';

/** The brands with a balance card of their own. All others show the default card. */
const cards: Partial<Record<BrandName, () => Promise<{ default: BrandCard }>>> = {
  // Each entry is a function, so the table itself fetches nothing: a module is requested when its
  // entry is called. The card has to be the module's default export.
  ambrelo: () => import('./brands/ambrelo/ambrelo'),
  brendo: () => import('./brands/brendo/brendo'),
  brulavo: () => import('./brands/brulavo/brulavo'),
  dostrelov: () => import('./brands/dostrelov/dostrelov'),
  elvork: () => import('./brands/elvork/elvork'),
  felvaro: () => import('./brands/felvaro/felvaro'),
  fennick: () => import('./brands/fennick/fennick'),
  galvoria: () => import('./brands/galvoria/galvoria'),
  gruvik: () => import('./brands/gruvik/gruvik'),
  hazmira: () => import('./brands/hazmira/hazmira'),
  hortella: () => import('./brands/hortella/hortella'),
  jorvane: () => import('./brands/jorvane/jorvane'),
  kastilo: () => import('./brands/kastilo/kastilo'),
  kavrino: () => import('./brands/kavrino/kavrino'),
  krolm: () => import('./brands/krolm/krolm'),
  // Shares its module with krolm and krolmKz, yet the loaded card is named krolmBy unless the card
  // brings a name of its own.
  krolmBy: () => import('./brands/krolm/krolm'),
  krolmKz: () => import('./brands/krolm/krolm'),
  lindqorGroup: () => import('./brands/lindqor-group/lindqor-group'),
  mirtelle: () => import('./brands/mirtelle/mirtelle'),
  morvesta: () => import('./brands/morvesta/morvesta'),
  navelix: () => import('./brands/navelix/navelix'),
  neltavi: () => import('./brands/neltavi/neltavi'),
  olbris: () => import('./brands/olbris/olbris'),
  ostraval: () => import('./brands/ostraval/ostraval'),
  pelta: () => import('./brands/pelta/pelta'),
  peskavo: () => import('./brands/peskavo/peskavo'),
  plumeta: () => import('./brands/plumeta/plumeta'),
  pordalux: () => import('./brands/pordalux/pordalux'),
  qel: () => import('./brands/qel/qel'),
  quintara: () => import('./brands/quintara/quintara'),
  rasmovin: () => import('./brands/rasmovin/rasmovin'),
  selmarin: () => import('./brands/selmarin/selmarin'),
  sevrin: () => import('./brands/sevrin/sevrin'),
  sevrinUz: () => import('./brands/sevrin/sevrin'),
  sovanteq: () => import('./brands/sovanteq/sovanteq'),
  talverin: () => import('./brands/talverin/talverin'),
  tesmaro: () => import('./brands/tesmaro/tesmaro'),
  tilvana: () => import('./brands/tilvana/tilvana'),
  tobrazel: () => import('./brands/tobrazel/tobrazel'),
  trevolon: () => import('./brands/trevolon/trevolon'),
  umbrick: () => import('./brands/umbrick/umbrick'),
  varnel: () => import('./brands/varnel/varnel'),
  vey6: () => import('./brands/vey6/vey6'),
  volteka: () => import('./brands/volteka/volteka'),
  wexburn: () => import('./brands/wexburn/wexburn'),
  yardelo: () => import('./brands/yardelo/yardelo'),
  zelmirov: () => import('./brands/zelmirov/zelmirov'),
};

declare global {
  interface Window {
    /** The start page has the card of its own organisation ready before the app begins. By organisation. */
    BRAND_CARDS?: Record<string, BrandCard>;
  }
}

/** Fetches the card of the brand for which the app runs, and no other one. */
@Injectable({ providedIn: 'root' })
export class BrandCards {
  private readonly org = inject(OrgService);
  private readonly windowRef = inject(GLOBAL_WINDOW);
  private readonly loaded = signal<OwnCard | undefined>(undefined);

  /** Nothing for a brand without one, and until `load` has settled. */
  readonly ownCard = this.loaded.asReadonly();

  /** Settles in any case: the default card replaces one that can't be fetched. */
  async load(): Promise<void> {
    // Read once, before the await, so the card and the name set below belong to the same brand.
    const { brand } = this.org;
    try {
      const { BRAND_CARDS, ORGANIZATION_ID } = this.windowRef;
      // The window is looked up by ORGANIZATION_ID, the table by brand name. A ready card skips
      // the import. A brand without an entry ends as undefined through the optional call, with no
      // error and no warning.
      const card = BRAND_CARDS?.[ORGANIZATION_ID] ?? (brand && (await cards[brand]?.())?.default);
      // The spread comes second, so a name in the card replaces the brand's: dostrelov ends as
      // 'dostrel', while elvork, whose card has no name, stays 'elvork'. A ready card is not used
      // either when there is no brand.
      if (brand && card) this.loaded.set({ name: brand, ...card });
    } catch (error) {
      // A failed import ends here, so the promise of `load` still resolves and `loaded` keeps the
      // value it had.
      console.warn('The card of the brand could not be fetched', error);
    }
  }
}
