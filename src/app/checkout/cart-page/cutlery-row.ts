/*
 * Sums up the cutlery counts held in the customer state as one line of text and opens the cutlery
 * sheet on a tap. The template uses that line twice: as the content of the row, and as the test
 * for its value text, since an empty string is falsy and then offers to choose instead of to
 * change.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { NavService } from '../../core/navigation/nav-service';
import { VarTextPipe } from '../../core/texts/var-text-pipe';
import { VariablesStateService } from '../../core/texts/variables-state-service';
import { OrderParamsUserInfoStateService } from '../../order/customer/order-params-user-info-state-service';
import { AppRow } from '../../ui/row/app-row';
import { cutleryKinds } from '../params/cutlery-kinds';

/** Which cutlery comes with the order: "Ложка - 2, Вилка - 1". */
@Component({
  selector: 'app-cutlery-row',
  imports: [AppRow, VarTextPipe],
  template: `
    <button
      type="button"
      appRow
      [label]="'shop.cart.cutleryTitle' | var_text"
      [value]="(chosen() ? 'shop.cart.changeCutleryLabel' : 'shop.cart.chooseCutleryLabel') | var_text"
      (click)="openCutlery()"
    >
      {{ chosen() }}
    </button>
  `,
  styles: `
    :host {
      display: block;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CutleryRow {
  private readonly customer = inject(OrderParamsUserInfoStateService);
  private readonly nav = inject(NavService);
  private readonly texts = inject(VariablesStateService);

  /**
   * A kind counted 0 is left out together with its comma, so counts of 2 and 0 give a single
   * entry. The order is that of `cutleryKinds`.
   */
  protected readonly chosen = computed(() => {
    const cutlery = this.customer.getCutlery();
    return cutleryKinds
      .filter(({ kind }) => cutlery[kind] > 0)
      .map(({ kind, label }) => `${this.texts.getVariable(label)} - ${cutlery[kind]}`)
      .join(', ');
  });

  protected openCutlery() {
    void this.nav.openModal('CutleryModal');
  }
}
