import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import type { ProductRow } from '../../core/records/pages';
import { inRows, LongList } from '../../ui/long-list/long-list';
import { ShopProductComponent } from './shop-product-component';
import { TileColumns } from './tile-columns';
import { hasNote } from './tile-texts';

/** Products of a category or a search, two in a row or one. */
@Component({
  selector: 'app-product-list',
  imports: [LongList, ShopProductComponent],
  template: `
    <app-long-list [rows]="rows()" [columns]="columns()">
      <ng-template let-row>
        <app-shop-product
          [productRow]="row"
          [viewType]="viewType()"
          [search]="search()"
          [withNotes]="withNotes()"
        />
      </ng-template>
    </app-long-list>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ProductList {
  private readonly tileColumns = inject(TileColumns);

  readonly products = input.required<ProductRow[]>();
  readonly viewType = input.required<'column' | 'row'>();
  readonly search = input('');

  protected readonly columns = computed(() => this.tileColumns.of(this.viewType()));
  protected readonly rows = computed(() => inRows(this.products(), this.columns()));
  protected readonly withNotes = computed(() => this.products().some(hasNote));
}
