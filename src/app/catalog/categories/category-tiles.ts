/*
 * Draws one tile for each category and hands the same display settings to all of them. The
 * customer type also becomes a class of the host, and that class picks the layout: as many columns
 * as fit for "retail", a single column without gaps for "list". Tiles are tracked by category id,
 * so an id must not occur twice in one list.
 */
import { booleanAttribute, ChangeDetectionStrategy, Component, input } from '@angular/core';
import type { ShopCategory } from '../../core/records/pages';
import { ShopCategoryComponent } from './shop-category-component';

/** Categories beside and below each other: pictures two by two, or the lines of a list. */
@Component({
  selector: 'app-category-tiles',
  imports: [ShopCategoryComponent],
  template: `
    @for (category of categories(); track category.id) {
      <app-shop-category
        data-location-qa="catalog"
        data-block-qa="subcategories-blocks"
        [category]="category"
        [customerType]="customerType()"
        [isHeadCategory]="areHeadCategories()"
        [isRegisteredDesk]="isRegisteredDesk()"
      />
    }
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--app-space-12);
    }

    // With large type a picture has a row of its own.
    :host(.retail) {
      row-gap: var(--app-space-16);
      grid-template-columns: repeat(auto-fill, minmax(min(100%, max(8rem, 50% - var(--app-space-12))), 1fr));
    }

    :host(.list) {
      gap: 0;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { '[class]': 'customerType()' },
})
export class CategoryTiles {
  readonly categories = input.required<ShopCategory[]>();
  readonly customerType = input.required<'retail' | 'list'>();
  /**
   * Needs a bound boolean, as it lacks the transform that lets the input below be written as a
   * bare attribute.
   */
  readonly isRegisteredDesk = input(false);
  /** The menu consists of them. Otherwise they are parts of a category. */
  readonly areHeadCategories = input(false, { transform: booleanAttribute });
}
