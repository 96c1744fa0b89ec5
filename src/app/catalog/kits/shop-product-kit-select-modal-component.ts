import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import type { ShopProduct } from '../../core/records/catalog';
import { SheetHandle } from '../../core/sheets/sheet-handle';
import { VariablesStateService } from '../../core/texts/variables-state-service';
import { SheetFrame } from '../../ui/sheet/sheet-frame';
import { ShopProductKitItemComponent } from './shop-product-kit-item-component';

/** The dishes of which one is taken for a part of a kit. */
@Component({
  selector: 'app-shop-product-kit-select-modal',
  imports: [SheetFrame, ShopProductKitItemComponent],
  template: `
    <app-sheet-frame [heading]="heading()">
      <div class="dishes">
        @for (product of products(); track product.id) {
          <app-shop-product-kit-item
            view="vertical"
            [product]="product"
            [selected]="isSelected(product)"
            [buttonLabel]="getButtonLabel(product)"
            (buttonClick)="onSelect(product)"
          />
        }
      </div>
    </app-sheet-frame>
  `,
  styles: `
    .dishes {
      display: grid;
      grid-template-columns: repeat(auto-fill, minmax(max(8rem, 40%), 1fr));
      gap: var(--app-space-12);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ShopProductKitSelectModalComponent {
  private readonly sheet = inject<SheetHandle<'ShopProductKitSelectModalComponent'>>(SheetHandle);
  private readonly texts = inject(VariablesStateService);

  readonly heading = input.required<string>();
  readonly products = input.required<ShopProduct[]>();
  readonly selectedProduct = input<ShopProduct>();
  /** A part that isn't needed can be left empty again. */
  readonly required = input(false);

  protected isSelected({ id }: ShopProduct): boolean {
    return this.selectedProduct()?.id === id;
  }

  protected getButtonLabel(product: ShopProduct): string {
    if (!this.isSelected(product)) return this.texts.getVariable('global.selectLabel');
    return this.texts.getVariable(this.required() ? 'global.selectLabelVar1' : 'global.cancelLabelVar1');
  }

  protected onSelect(product: ShopProduct) {
    const isGivenUp = this.isSelected(product) && !this.required();
    return this.sheet.close({ product: isGivenUp ? null : product });
  }
}
