import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, input, model } from '@angular/core';
import type { ModifiersValue } from '../../core/records/catalog';
import { VarTextPipe } from '../../core/texts/var-text-pipe';
import {
  groupControls,
  missingIn,
  singleControls,
  withAmount,
  type ModifierControl,
  type PreparedModifierGroup,
  type PreparedModifiers,
} from '../../order/products/modifier-rules';
import { AppCounter } from '../../ui/counter/app-counter';

let cards = 0;

/** What the guest adds to a dish: one of a group, several up to a limit, and extras one by one. */
@Component({
  selector: 'app-shop-product-modifiers',
  imports: [AppCounter, NgTemplateOutlet, VarTextPipe],
  templateUrl: './shop-product-modifiers-component.html',
  styleUrl: './shop-product-modifiers-component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ShopProductModifiersComponent {
  readonly offered = input.required<PreparedModifiers>();
  readonly value = model.required<ModifiersValue>();

  /** Radio buttons of one name exclude one another, and the card below this one may offer the same groups. */
  protected readonly card = `card-${++cards}`;
  protected readonly single = computed(() => singleControls(this.offered(), this.value()));
  protected readonly groups = computed(() =>
    this.offered().groups.map((group) => ({
      group,
      missing: missingIn(group, this.value()),
      controls: groupControls(group, this.value()),
    })),
  );

  protected setAmount({ id }: ModifierControl, amount: number, group?: PreparedModifierGroup) {
    this.value.update((value) => withAmount(value, id, amount, group));
  }

  /** The chosen one of a group is given up by another tap, unless one is needed. */
  protected pick(control: ModifierControl, group: PreparedModifierGroup) {
    this.setAmount(control, control.amount ? control.least : 1, group);
  }
}
