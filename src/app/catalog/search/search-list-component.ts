/*
 * Searches the showcase for the text that it is given and shows the categories and products found.
 * The text and the parameters of the order form one question; whenever its content changes, an
 * effect sends it, and the answer lands in the signals that the template reads. Products are
 * filtered by name once more on their way to the template, categories are not. Placeholders, a
 * failure or an empty result show only where no product is left to display.
 */
import {
  afterRenderEffect,
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  effect,
  ElementRef,
  inject,
  input,
  signal,
  untracked,
} from '@angular/core';
import { ApiService } from '../../core/api/api-service';
import { AlertService } from '../../core/dialogs/alert-service';
import { NavService } from '../../core/navigation/nav-service';
import type { ProductRow, ShopCategory } from '../../core/records/pages';
import { NewestWins } from '../../core/requests/guards';
import { VarTextPipe } from '../../core/texts/var-text-pipe';
import { OrderService } from '../../order/flow/order-service';
import { ShowcaseService } from '../../order/params/showcase-service';
import { EmptyState } from '../../ui/empty/empty-state';
import { CategoryTiles } from '../categories/category-tiles';
import { toShopCategory } from '../categories/to-shop-category';
import { ProductList } from '../products/product-list';
import { productRows } from '../products/product-rows';
import { TilePlaceholders } from '../products/tile-placeholders';

interface Found {
  categories: ShopCategory[];
  products: ProductRow[];
}

/** What the platform finds in the whole showcase. While a newer answer is on its way, the last one is narrowed by name. */
@Component({
  selector: 'app-search-list',
  imports: [CategoryTiles, EmptyState, ProductList, TilePlaceholders, VarTextPipe],
  template: `
    @if (found().categories.length) {
      <app-category-tiles areHeadCategories customerType="list" [categories]="found().categories" />
    }
    @if (products().length) {
      <app-product-list viewType="column" [products]="products()" [search]="search()" />
    } @else if (state() === 'waiting') {
      <app-tile-placeholders viewType="column" />
    } @else if (state() === 'failed') {
      <app-empty-state heading="Поиск не удался" (action)="doSearch()" />
    } @else if (!found().categories.length) {
      <app-empty-state icon="search" [heading]="'shop.categoryList.searchNoDataLabel' | var_text" />
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      gap: var(--app-space-12);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SearchListComponent {
  private readonly alert = inject(AlertService);
  private readonly api = inject(ApiService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly nav = inject(NavService);
  private readonly showcase = inject(ShowcaseService);
  private readonly orders = inject(OrderService);
  private readonly toRows = productRows();
  /**
   * Requests can overtake each other. Each run asks this guard after its await whether it may
   * still write.
   */
  private readonly runs = new NewestWins();

  /** Never empty. Keyboards add a blank to the words that they propose. */
  readonly search = input.required({ transform: (text: string) => text.trim() });

  /** Of the newest search. */
  protected readonly state = signal<'waiting' | 'answered' | 'failed'>('waiting');
  protected readonly found = signal<Found>({ categories: [], products: [] });
  /**
   * After "ко" has found "Компот" and "Кофе", typing "кофе" leaves only the second at once, before
   * the platform answers. A product without a name never passes.
   */
  protected readonly products = computed(() => {
    const wanted = this.search().toLowerCase();
    return this.found().products.filter(({ name }) => name?.toLowerCase().includes(wanted));
  });

  /** Asked anew when the guest orders at another place. */
  private readonly question = computed(
    () => ({
      ...this.orders.getOrderParams(),
      product_name: this.search(),
      product_showcase_id: this.showcase.menuShowCaseId,
    }),
    { equal: (one, other) => JSON.stringify(one) === JSON.stringify(other) },
  );

  constructor() {
    const host: HTMLElement = inject(ElementRef).nativeElement;
    // Runs after rendering, and again for each new text.
    afterRenderEffect(() => {
      // Read only so that the effect depends on it.
      this.search();
      // Wherever the guest was, the answers begin at their beginning.
      void host.closest('ion-content')?.scrollToTop();
    });
    // Its first run starts the first search. Later ones follow only when the question differs as
    // JSON, so a new object with the same content sends nothing.
    effect(() => {
      this.question();
      // Signals that the search reads before its first await would otherwise become dependencies
      // of this effect, too.
      untracked(() => void this.doSearch());
    });
  }

  protected async doSearch() {
    const isNewest = this.runs.start();
    // Noted before the request, since the guest may move on while it runs.
    const isStillHere = this.nav.noteWhereabouts();
    // The last findings stay in place, so matching products remain visible instead of
    // placeholders.
    this.state.set('waiting');
    try {
      const reply = await this.api.shopProductSearchListPage(this.question());
      // An outdated answer must not replace the findings of a newer search.
      if (!isNewest()) return;
      this.found.set({
        categories: (reply.category_list ?? []).map(toShopCategory),
        products: this.toRows(reply.product_list),
      });
      this.state.set('answered');
    } catch (error) {
      // Nor may an outdated failure mark a newer search as failed.
      if (!isNewest()) return;
      // The earlier findings are kept. The template offers another try only if none of their
      // products match the text.
      this.state.set('failed');
      // Whoever has left the search reads nothing of it. Who comes back finds another try.
      if (!this.destroyRef.destroyed && isStillHere()) void this.alert.error(error);
    }
  }
}
