import {
  ChangeDetectionStrategy,
  Component,
  computed,
  effect,
  ElementRef,
  inject,
  input,
  linkedSignal,
  signal,
  viewChild,
  viewChildren,
} from '@angular/core';
import type { ShopCategory } from '../../core/records/pages';
import { BusyAction } from '../../core/requests/guards';
import { EmptyState } from '../../ui/empty/empty-state';
import { inRows, LongList } from '../../ui/long-list/long-list';
import { ScrollArea } from '../../ui/scrolling/scroll-area';
import { slideToMiddle } from '../../ui/scrolling/slide-to';
import { ShopProductComponent } from '../products/shop-product-component';
import { TileColumns } from '../products/tile-columns';
import { hasNote } from '../products/tile-texts';
import { TilePlaceholders } from '../products/tile-placeholders';
import { WholeMenu } from './whole-menu';

/** Until the list has found its heights. */
const pauseBeforeScrolling = 100;

/**
 * The whole menu in one list, below the names of its categories. The name of what is on screen is marked, and a tap on a
 * name leads to its products.
 */
@Component({
  selector: 'app-category-slider',
  imports: [EmptyState, LongList, ShopProductComponent, TilePlaceholders],
  providers: [ScrollArea, WholeMenu],
  templateUrl: './category-slider-component.html',
  styleUrl: './category-slider-component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CategorySliderComponent {
  private readonly area = inject(ScrollArea);
  private readonly tileColumns = inject(TileColumns);
  protected readonly menu = inject(WholeMenu);

  readonly categories = input.required<ShopCategory[]>();
  readonly viewType = input.required<'column' | 'row' | undefined>();
  /** Where the list begins, once it is there. Another one leads there as well. */
  readonly scrollToCategoryId = input<string>();

  private readonly stripe = viewChild.required<string, ElementRef<HTMLElement>>('stripe', {
    read: ElementRef,
  });
  private readonly names = viewChildren<string, ElementRef<HTMLElement>>('name', { read: ElementRef });
  private readonly list = viewChild(LongList);

  protected readonly columns = computed(() => this.tileColumns.of(this.viewType()));

  /** The rows of each category. Products of two categories never share one. */
  private readonly rowsByCategory = computed(() => {
    const products = this.categories().map(({ id }) => this.menu.productsOf(id));
    // Nothing may push down what the guest looks at already: a category waits for those before it.
    const firstMissing = products.indexOf(undefined);
    const shown = firstMissing < 0 ? products : products.slice(0, firstMissing);
    return shown.map((rows = []) => inRows(rows, this.columns()));
  });
  protected readonly rows = computed(() => this.rowsByCategory().flat());
  protected readonly withNotes = computed(() => this.rows().some((row) => row.some(hasNote)));

  /** Where the guest is led once the list is there, unless they have taken hold of it before. */
  protected readonly goal = linkedSignal(() => this.scrollToCategoryId());

  /** The category whose name the guest has tapped last, and where the list stood then. */
  private readonly chosen = signal<{ index: number; top: number } | undefined>(undefined);

  /** The marked name: the tapped one until the guest scrolls on, otherwise that of the first products on screen. */
  protected readonly activeSlide = computed(() => {
    const { top, isAtEnd } = this.area.position();
    const chosen = this.chosen();
    if (chosen && Math.abs(chosen.top - top) < 1) return chosen.index;
    if (top <= 0) return 0;
    return isAtEnd ? this.categories().length - 1 : this.categoryAt(top / this.rowHeight());
  });

  protected readonly retry = new BusyAction();
  protected readonly reload = () => this.menu.load();

  constructor() {
    effect(() => this.menu.show(this.categories().map(({ id }) => id)));
    effect(() => {
      const name = this.names()[this.activeSlide()];
      if (name) slideToMiddle(this.stripe().nativeElement, name.nativeElement);
    });
    effect((onCleanup) => {
      const id = this.goal();
      if (!id || this.menu.isLoading()) return;
      const waiting = setTimeout(() => this.scrollToCategory(id), pauseBeforeScrolling);
      onCleanup(() => clearTimeout(waiting));
    });
  }

  protected categoryClick(index: number) {
    this.goal.set(this.menu.isLoading() ? String(this.categories()[index].id) : undefined);
    const rowsBefore = this.rowsByCategory().slice(0, index).flat().length;
    if (this.rows().length) this.area.scrollTo(rowsBefore * this.rowHeight());
    this.chosen.set({ index, top: this.area.position().top });
  }

  private scrollToCategory(categoryId: string) {
    const index = this.categories().findIndex(({ id }) => String(id) === categoryId);
    if (index >= 0 && this.rows().length) this.categoryClick(index);
  }

  /** Empty categories are passed over. */
  private categoryAt(row: number): number {
    let end = 0;
    return this.rowsByCategory().findIndex(({ length }) => length > 0 && row < (end += length));
  }

  private rowHeight(): number {
    return this.list()?.rowHeight() ?? 1;
  }
}
