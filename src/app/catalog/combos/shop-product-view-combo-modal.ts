/*
 * Lets the guest fill the groups of a combo and puts the finished combo into the cart. The choice
 * is held in one signal, keyed by group id; the parts shown, the total and the state of the button
 * are all computed from it. Tapping a part opens the sheet for that group, and its answer is
 * written back under the group's id. The cart is read when the choice is first set up and written
 * when the button is pressed.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  linkedSignal,
  untracked,
} from '@angular/core';
import { reportVisit } from '../../core/marketing/report-visit';
import { NavService } from '../../core/navigation/nav-service';
import type { KitGroup, ShopProduct } from '../../core/records/catalog';
import { SheetHandle } from '../../core/sheets/sheet-handle';
import { VarTextPipe } from '../../core/texts/var-text-pipe';
import { ShopCartService } from '../../order/cart/shop-cart-service';
import { chosenItem, kitTotal, stillOffered } from '../../order/products/chosen-kit';
import { ShopSettingsStore } from '../../order/settings/shop-settings-store';
import { AppButton } from '../../ui/button/app-button';
import { SheetFrame } from '../../ui/sheet/sheet-frame';
import { ShopProductKitItemComponent } from '../kits/shop-product-kit-item-component';

/** A combo as the guest puts it together: a dish for each part, then all of it into the cart. */
@Component({
  selector: 'app-shop-product-view-combo',
  imports: [AppButton, SheetFrame, ShopProductKitItemComponent, VarTextPipe],
  template: `
    <app-sheet-frame [heading]="product().name">
      <div class="parts">
        @for (part of parts(); track part.group.id) {
          @if (part.item) {
            <app-shop-product-kit-item
              [product]="part.item"
              [part]="chosenKit().groups[part.group.id]"
              [longestDescription]="30"
              [buttonLabel]="'global.changeLabel' | var_text"
              (buttonClick)="addItem(part.group)"
            />
          } @else {
            <button type="button" class="empty" (click)="addItem(part.group)">
              {{ part.group.name }} <span>+</span>
            </button>
          }
        }
      </div>
      @if (isForOrdering()) {
        <button footer type="button" appButton [disabled]="!isComboReady()" (click)="addToCart()">
          <i class="app-icon-shop-cart" aria-hidden="true"></i>
          {{ 'modal.productViewCombo.addToCart' | var_text }}
          <b>{{ kitTotal() }}&nbsp;{{ 'global.currencySign' | var_text }}</b>
        </button>
      }
    </app-sheet-frame>
  `,
  styles: `
    .parts {
      display: grid;
      gap: var(--app-space-12);
    }

    .empty {
      display: flex;
      align-items: center;
      justify-content: space-between;
      gap: var(--app-space-12);
      min-height: 72px;
      padding: var(--app-space-12) var(--app-space-16);
      border: 2px dashed var(--app-line-color);
      border-radius: var(--app-radius);
      background: none;
      color: inherit;
      font: inherit;
      font-weight: 600;
      text-align: start;
    }

    span {
      font-size: var(--app-text-headline);
      font-weight: 400;
      line-height: 1;
    }

    i {
      margin-inline-end: var(--app-space-4);
      font-size: 1.25em;
      vertical-align: text-bottom;
    }

    b {
      white-space: nowrap;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ShopProductViewComboModal {
  private readonly cart = inject(ShopCartService);
  private readonly nav = inject(NavService);
  private readonly settings = inject(ShopSettingsStore);
  private readonly sheet = inject<SheetHandle<'ShopProductViewComboModal'>>(SheetHandle);

  readonly product = input.required<ShopProduct>();

  /** Begins with what lies in the cart, and belongs to this sheet alone until the button is pressed. */
  protected readonly chosenKit = linkedSignal(() => {
    const product = this.product();
    // The cart is read untracked: otherwise a change in it would compute the choice anew and throw
    // away what the guest has picked so far. Another product does start the choice over.
    return stillOffered(
      product,
      untracked(() => this.cart.getKitForProductId(product.id)),
    );
  });
  /**
   * One entry for each group in the order of the product, with a falsy item where nothing is
   * chosen; the template then shows the group's name with a plus. A product without a kit gives an
   * empty list.
   */
  protected readonly parts = computed(() =>
    (this.product().kit?.groups ?? []).map((group) => ({ group, item: chosenItem(group, this.chosenKit()) })),
  );
  /**
   * Every group counts, whether it is marked as required or not: with two of three filled, the
   * button stays disabled. For an empty list this is true.
   */
  protected readonly isComboReady = computed(() => this.parts().every(({ item }) => item));
  protected readonly kitTotal = computed(() => kitTotal(this.product(), this.chosenKit()));
  /**
   * With the cart hidden the combo can still be put together, but the button that orders it is not
   * drawn.
   */
  protected readonly isForOrdering = computed(() => !this.settings.hide_mobile_app_cart);

  constructor() {
    reportVisit('shop-product-view-combo-modal');
  }

  protected async addItem(group: KitGroup) {
    // Undefined for a group that is still empty; the sheet then opens with nothing selected.
    const chosen = this.chosenKit().groups[group.id];
    const part = await this.nav.openModal('ShopProductViewComboItemModal', { group, chosen });
    // Leaving the sheet without confirming gives no object, and the group keeps its earlier dish.
    if (typeof part !== 'object') return;
    // New objects are built because a signal compares by identity and would not notice a change
    // inside the old one. The spread keeps the other groups: from 1: a, 2: b, the answer c for
    // group 2 makes 1: a, 2: c.
    this.chosenKit.update(({ groups }) => ({ groups: { ...groups, [group.id]: part } }));
  }

  protected addToCart() {
    // Until here the choice was known to this sheet alone. The combo goes into the cart before the
    // calculation is started, so that the calculation can include it.
    this.cart.replace({ product: this.product(), kit: this.chosenKit() });
    // Not awaited: the sheet closes at once and does not wait for the result.
    void this.cart.remoteCalcCart();
    return this.sheet.close();
  }
}
