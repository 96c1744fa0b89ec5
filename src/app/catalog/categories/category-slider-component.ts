import {
  afterRenderEffect,
  ChangeDetectionStrategy,
  Component,
  computed,
  effect,
  ElementRef,
  inject,
  input,
  linkedSignal,
  signal,
  untracked,
  viewChild,
  viewChildren,
} from '@angular/core';
import type { ProductRow, ShopCategory } from '../../core/records/pages';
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

  /** Where the guest is led once its dishes are there, unless they have taken hold of the list before. */
  protected readonly goal = linkedSignal(() => this.scrollToCategoryId());

  /** The category whose name the guest has tapped last, and where the list stood then. */
  private readonly chosen = signal<{ index: number; top: number } | undefined>(undefined);

  /** The marked name: the tapped one until the guest scrolls on, otherwise that of the first products on screen. */
  protected readonly activeSlide = computed(() => {
    const { top, isAtEnd } = this.area.position();
    const chosen = this.chosen();
    if (chosen && Math.abs(chosen.top - top) < 1) return chosen.index;
    if (top <= 0) return 0;
    // Browsers round where a list stands.
    return isAtEnd ? this.categories().length - 1 : this.categoryAt((top + 1) / this.rowHeight());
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
      const goal = this.goal();
      const index = this.categories().findIndex(({ id }) => String(id) === goal);
      if (index < 0 || !this.hasCome(index)) return;
      const waiting = setTimeout(() => this.categoryClick(index), pauseBeforeScrolling);
      onCleanup(() => clearTimeout(waiting));
    });
    let before: ProductRow[][] = [];
    afterRenderEffect(() => {
      const now = this.rows();
      untracked(() => this.keepInView(before, now));
      before = now;
    });
  }

  protected categoryClick(index: number) {
    this.goal.set(this.hasCome(index) ? undefined : String(this.categories()[index].id));
    const rowsBefore = this.rowsByCategory().slice(0, index).flat().length;
    if (this.rows().length) this.area.scrollTo(rowsBefore * this.rowHeight());
    this.chosen.set({ index, top: this.area.position().top });
  }

  /** An empty category has come when all have. */
  private hasCome(index: number): boolean {
    return !!this.rowsByCategory()[index]?.length || !this.menu.isLoading();
  }

  /** Dishes that come late take their place above those in view without moving them. */
  private keepInView(before: ProductRow[][], now: ProductRow[][]) {
    const { top } = this.area.position();
    const index = Math.round(top / this.rowHeight());
    const dish = before[index]?.[0];
    const newIndex = now.findIndex(([first]) => first === dish);
    if (newIndex >= 0 && newIndex !== index) this.area.scrollTo(top + (newIndex - index) * this.rowHeight());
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
