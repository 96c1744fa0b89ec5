/*
 * Lets the guest pick one dish of a combo group and hands the result back to whoever opened the
 * sheet. The choice lives in a local signal that starts from the one passed in; taps change that
 * signal, and confirming closes the sheet with its value. A dish with modifiers takes a detour
 * through the product sheet, and the choice changes once that sheet answers.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, linkedSignal } from '@angular/core';
import { NavService } from '../../core/navigation/nav-service';
import type { KitGroup, KitPart, ShopProduct } from '../../core/records/catalog';
import { AppSettingsStateService } from '../../core/settings/app-settings-state-service';
import { SheetHandle } from '../../core/sheets/sheet-handle';
import { VarTextPipe } from '../../core/texts/var-text-pipe';
import { hasModifiers, modifiersOfPart, withoutModifiers } from '../../order/products/chosen-kit';
import { AppButton } from '../../ui/button/app-button';
import { SheetFrame } from '../../ui/sheet/sheet-frame';
import { ShopProductKitItemComponent } from '../kits/shop-product-kit-item-component';

/** One dish for one part of a combo, with what is added to it. Closes with the choice once it is confirmed. */
@Component({
  selector: 'app-shop-product-view-combo-item',
  imports: [AppButton, SheetFrame, ShopProductKitItemComponent, VarTextPipe],
  template: `
    <app-sheet-frame [heading]="group().name ?? ''">
      @if (view(); as view) {
        <div [class]="view">
          @for (item of group().items; track item.id) {
            <app-shop-product-kit-item
              [class.chosen-product]="item.id === chosenId()"
              [view]="view"
              [product]="item"
              [part]="item.id === chosenId() ? part() : undefined"
              [longestDescription]="view === 'vertical' ? 25 : 35"
              [selected]="item.id === chosenId()"
              [buttonLabel]="
                (item.id === chosenId() ? 'global.selectLabelVar1' : 'global.selectLabel') | var_text
              "
              (buttonClick)="choose(item)"
            />
          }
        </div>
      }
      <button footer type="button" appButton [disabled]="!chosenId()" (click)="submitChoose()">
        {{ 'global.confirmSelection' | var_text }}
      </button>
    </app-sheet-frame>
  `,
  styles: `
    div {
      display: grid;
      gap: var(--app-space-12);
    }

    .vertical {
      grid-template-columns: repeat(auto-fill, minmax(max(8rem, 40%), 1fr));
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ShopProductViewComboItemModal {
  private readonly nav = inject(NavService);
  private readonly settings = inject(AppSettingsStateService);
  private readonly sheet = inject<SheetHandle<'ShopProductViewComboItemModal'>>(SheetHandle);

  readonly group = input.required<KitGroup>();
  /** What was chosen before. It stays in force when the guest leaves without confirming. */
  readonly chosen = input<KitPart>();

  /**
   * Writable copy of the input: taps change it here and leave the caller's value alone. Should the
   * input change, it starts again from there.
   */
  protected readonly part = linkedSignal(() => this.chosen());
  protected readonly chosenId = computed(() => this.part()?.id);
  /** Laid out as the menu is. */
  protected readonly view = computed(() => {
    // A menu set to "column" gives "vertical", one set to "row" gives "horizontal". Without a
    // setting the view is undefined, and the template draws no dishes.
    const views = { column: 'vertical', row: 'horizontal' } as const;
    return this.settings.productView && views[this.settings.productView];
  });

  /** A dish that is chosen already keeps what was added to it; another one begins as the café suggests. */
  protected async choose(item: ShopProduct) {
    // With dish 7 chosen, a tap on 7 finds its part and the additions in it; a tap on 9 finds
    // undefined and starts afresh.
    const before = item.id === this.chosenId() ? this.part() : undefined;
    // Nothing to ask about, so the dish is chosen at once without another sheet. A second tap on
    // it keeps the same part and does not deselect it.
    if (!hasModifiers(item)) {
      this.part.set(before ?? withoutModifiers(item));
      return;
    }
    // Taken before the sheet opens, so that it shows the additions of the earlier choice.
    const chosenModifiers = modifiersOfPart(before);
    const modifiers = await this.nav.openModal('ShopProductViewModal', {
      product: item,
      fromKit: true,
      chosenModifiers,
    });
    // An answer that is no object, such as undefined, means no choice was made there, and the part
    // stays as it was. Otherwise id and modifiers are set together, so additions never end up with
    // another dish.
    if (typeof modifiers === 'object') this.part.set({ id: item.id, modifiers });
  }

  /**
   * The template keeps the button disabled until a dish is chosen.
   */
  protected submitChoose() {
    return this.sheet.close(this.part());
  }
}
