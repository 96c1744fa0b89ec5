/*
 * Lists the groups of a product's kit with the dish chosen for each, and lets the guest swap one.
 * The choice belongs to the parent and is bound both ways: a tap opens the selection sheet, its
 * answer is worked into a new choice, and the model passes that up and redraws the items.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, model } from '@angular/core';
import { NavService } from '../../core/navigation/nav-service';
import type { KitChoice, KitGroup, ShopProduct } from '../../core/records/catalog';
import { VarTextPipe } from '../../core/texts/var-text-pipe';
import { VariablesStateService } from '../../core/texts/variables-state-service';
import { chosenItem, withItem } from '../../order/products/chosen-kit';
import { ShopProductKitItemComponent } from './shop-product-kit-item-component';

/** The parts of a kit on its product's card, each with the dish that is chosen for it. */
@Component({
  selector: 'app-shop-product-kit',
  imports: [ShopProductKitItemComponent, VarTextPipe],
  template: `
    @for (group of groups(); track group.id) {
      <app-shop-product-kit-item
        [product]="itemOf(group)"
        [part]="chosen().groups[group.id]"
        [buttonLabel]="'global.changeLabel' | var_text"
        (buttonClick)="onProductChange(group)"
      />
    }
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--app-space-12);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ShopProductKitComponent {
  private readonly nav = inject(NavService);
  private readonly texts = inject(VariablesStateService);

  readonly product = input.required<ShopProduct>();
  readonly chosen = model.required<KitChoice>();

  /** What is needed comes first. */
  protected readonly groups = computed(() => {
    const groups = this.product().kit?.groups ?? [];
    // Two passes keep the order within each half: optional A, required B, optional C, required D
    // become B, D, A, C. The result is a new array, so the product's own list is not reordered.
    return [...groups.filter(({ required }) => required), ...groups.filter(({ required }) => !required)];
  });

  /**
   * Undefined when nothing is chosen for the group; the selection sheet then opens without a
   * selected product.
   */
  protected itemOf(group: KitGroup): ShopProduct | undefined {
    return chosenItem(group, this.chosen());
  }

  protected async onProductChange(group: KitGroup) {
    const answer = await this.nav.openModal('ShopProductKitSelectModalComponent', {
      heading: group.name || this.texts.getVariable('global.selectLabel'),
      products: group.items,
      selectedProduct: this.itemOf(group),
      required: group.required,
    });
    // A sheet closed without an answer leaves the choice untouched. An object is taken as an
    // answer even if its product is missing, so that case goes on to withItem.
    if (typeof answer !== 'object') return;
    // Works on the choice as it is now, not as it was when the sheet opened.
    this.chosen.update((chosen) => withItem(chosen, group, answer.product));
  }
}
