/*
 * Keeps a draft of the cutlery counts in a signal and shows one counter for each kind in
 * `cutleryKinds`. The counters write to the draft alone, through `change`. `apply` hands the draft
 * to the cart service and closes the sheet with `true`. If the sheet goes away without `apply`,
 * the draft goes with the component.
 */
import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { reportVisit } from '../../core/marketing/report-visit';
import type { CutleryCounts } from '../../core/records/cart';
import { SheetHandle } from '../../core/sheets/sheet-handle';
import { VarTextPipe } from '../../core/texts/var-text-pipe';
import { ShopCartService } from '../../order/cart/shop-cart-service';
import { OrderParamsUserInfoStateService } from '../../order/customer/order-params-user-info-state-service';
import { AppButton } from '../../ui/button/app-button';
import { AppCounter } from '../../ui/counter/app-counter';
import { SheetFrame } from '../../ui/sheet/sheet-frame';
import { cutleryKinds } from './cutlery-kinds';

/** Asks which cutlery comes with the order. Nothing changes before the guest applies it. */
@Component({
  selector: 'app-cutlery-modal',
  imports: [AppButton, AppCounter, SheetFrame, VarTextPipe],
  template: `
    <app-sheet-frame icon="fork" [heading]="'modal.shop.cutleryTitle' | var_text">
      <ul>
        @for (row of rows; track row.kind) {
          <li [class.active]="cutlery()[row.kind] > 0">
            {{ row.label | var_text }}
            <app-counter
              [label]="row.label | var_text"
              [count]="cutlery()[row.kind]"
              (countChange)="change(row.kind, $event)"
            />
          </li>
        }
      </ul>
      <button footer type="button" appButton (click)="apply()">{{ 'global.applyLabel' | var_text }}</button>
    </app-sheet-frame>
  `,
  styles: `
    ul {
      margin: 0;
      padding: 0;
      list-style: none;
    }

    li {
      display: flex;
      align-items: center;
      justify-content: space-between;
      gap: var(--app-space-12);
      min-height: 60px;
      border-bottom: 1px solid var(--app-line-color);

      &.active {
        font-weight: 600;
      }
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CutleryModal {
  private readonly cart = inject(ShopCartService);
  private readonly sheet = inject<SheetHandle<'CutleryModal'>>(SheetHandle);

  protected readonly rows = cutleryKinds;
  /**
   * Read once, when the sheet is created: counts stored later don't reach a sheet that is already
   * open.
   */
  protected readonly cutlery = signal(inject(OrderParamsUserInfoStateService).getCutlery());

  constructor() {
    reportVisit('cutlery-modal');
  }

  protected change(kind: keyof CutleryCounts, count: number) {
    // A copy, since a signal compares by identity: the same object, changed in place, would notify
    // nobody, and this OnPush view would keep the old number. With `{ spoon: 1, fork: 0 }`,
    // `change('fork', 2)` gives `{ spoon: 1, fork: 2 }`.
    this.cutlery.update((cutlery) => ({ ...cutlery, [kind]: count }));
  }

  protected async apply() {
    // Handed over before the close, so `true` is reported only after the cart service has been
    // given the counts.
    this.cart.applyCutlery(this.cutlery());
    await this.sheet.close(true);
  }
}
