import { NgTemplateOutlet } from '@angular/common';
import {
  afterRenderEffect,
  ChangeDetectionStrategy,
  Component,
  computed,
  contentChild,
  ElementRef,
  inject,
  input,
  linkedSignal,
  signal,
  TemplateRef,
  viewChildren,
} from '@angular/core';
import { ScrollArea } from '../scrolling/scroll-area';

/** So high is a row until the first one has been measured. */
const assumedHeight = 250;

/**
 * Rows of equal height in the content of a page. Only those near the screen are there, so that a list of hundreds
 * opens and scrolls like a short one:
 *
 *     <app-long-list [rows]="inRows(products(), 2)">
 *       <ng-template let-product><app-shop-product [productRow]="product" /></ng-template>
 *     </app-long-list>
 */
@Component({
  selector: 'app-long-list',
  imports: [NgTemplateOutlet],
  providers: [ScrollArea],
  template: `
    @for (row of shown(); track row.index) {
      <div #row class="row">
        @for (item of row.items; track $index) {
          <ng-container [ngTemplateOutlet]="template()" [ngTemplateOutletContext]="{ $implicit: item }" />
        }
      </div>
    }
  `,
  styleUrl: './long-list.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: {
    '[style.padding-top.px]': 'range().start * rowHeight()',
    '[style.padding-bottom.px]': '(rows().length - range().end) * rowHeight()',
    '[style.--columns]': 'columns()',
  },
})
export class LongList<Item> {
  private readonly area = inject(ScrollArea);

  readonly rows = input.required<Item[][]>();
  readonly columns = input(1);

  protected readonly template = contentChild.required(TemplateRef);
  private readonly rowElements = viewChildren<string, ElementRef<HTMLElement>>('row', { read: ElementRef });

  /** The distance to the next row included. */
  readonly rowHeight = signal(assumedHeight);

  /** One screen more in both directions, so that a finger never gets ahead of the list. */
  protected readonly range = computed(
    () => {
      const { top, height } = this.area.position();
      const rowAt = (place: number) => Math.min(Math.max(0, place / this.rowHeight()), this.rows().length);
      return { start: Math.floor(rowAt(top - height)), end: Math.ceil(rowAt(top + 2 * height)) };
    },
    { equal: (one, other) => one.start === other.start && one.end === other.end },
  );

  /**
   * The rows that have all their items. A new one, still out of sight, begins with its first: half the work in a frame.
   * When the list changes, any row may be in sight.
   */
  private readonly whole = linkedSignal<unknown, { start: number; end: number } | undefined>({
    source: this.rows,
    computation: () => undefined,
  });

  protected readonly shown = computed(() => {
    const { start, end } = this.range();
    const whole = this.whole();
    const isScrolling = whole && whole.start < end && start < whole.end;
    const isNew = (index: number) => isScrolling && (index < whole.start || index >= whole.end);
    return this.rows()
      .slice(start, end)
      .map((items, row) => ({ items: isNew(start + row) ? items.slice(0, 1) : items, index: start + row }));
  });

  constructor() {
    afterRenderEffect(() => {
      const range = this.range();
      requestAnimationFrame(() => this.whole.set(range));
    });
    afterRenderEffect({
      earlyRead: () => {
        this.area.position();
        const height = this.rowElements()[0]?.nativeElement.getBoundingClientRect().height;
        if (height) this.rowHeight.set(height);
      },
    });
  }
}

/** Cuts a list into rows; the last one may be shorter. */
export function inRows<Item>(items: readonly Item[], columns: number): Item[][] {
  const rows = Math.ceil(items.length / columns);
  return Array.from({ length: rows }, (_, row) => items.slice(row * columns, (row + 1) * columns));
}
