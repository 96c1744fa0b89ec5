import { booleanAttribute, ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { OrgService } from '../../../core/brands/org-service';
import { OrderTypesOnOffer } from '../../../order/type/order-types-on-offer';
import { OrderType } from '../../../core/records/order-type';
import { OrderTypeStateService } from '../../../order/type/order-type-state-service';
import { AppChoice } from '../../../ui/form/app-choice';
import { OrderParamsChanges } from '../order-params-changes';

const actions: Record<number, string> = {
  [OrderType.TYPE_DELIVERY]: 'delivery',
  [OrderType.TYPE_TAKE_AWAY]: 'pickup',
  [OrderType.TYPE_PREORDER]: 'pre-order',
};

/** How the guest gets the order. A single way is shown as well, so that nobody waits for a courier by mistake. */
@Component({
  selector: 'app-order-type-bar',
  imports: [AppChoice],
  template: `
    @if (isChoice()) {
      @for (type of types(); track type.code) {
        <button
          type="button"
          appChoice
          [attr.data-location]="location() || null"
          [attr.data-action]="location() ? actionOf(type) : null"
          [chosen]="type.code === chosen()?.code"
          (click)="changes.changeOrderType(type)"
        >
          {{ type.name }}
        </button>
      }
    } @else if (chosen(); as type) {
      <p>{{ type.name }}</p>
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      gap: var(--app-space-8);
    }

    // As wide as each other, as long as every name has its room.
    :host button {
      flex-basis: 0;
      min-width: max-content;
      padding-inline: var(--app-space-4);
    }

    :host(.two-columns) button {
      flex-basis: 40%;
    }

    p {
      display: flex;
      flex: 1;
      align-items: center;
      justify-content: center;
      min-height: var(--app-touch-size);
      margin: 0;
      border-radius: var(--app-radius-small);
      background: var(--app-element-background-color);
      color: var(--app-element-text-color);
      font-size: var(--app-text-small);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { role: 'group', '[class.two-columns]': 'isChoice() && types().length > 3' },
})
export class OrderTypeBar {
  private readonly org = inject(OrgService);
  private readonly offeredTypes = inject(OrderTypesOnOffer);
  private readonly orderType = inject(OrderTypeStateService);
  protected readonly changes = inject(OrderParamsChanges);

  /** Where outside tools find the buttons. */
  readonly location = input('');
  /** The guest has come with this type. Where showcases decide, the dishes are sold for no other one. */
  readonly isSettled = input(false, { transform: booleanAttribute });

  protected readonly chosen = computed(() => this.orderType.type);
  protected readonly types = computed(() => this.offeredTypes.correctOrderTypes);
  protected readonly isChoice = computed(() => {
    if (this.isSettled() && this.org.rules.showcaseDecidesOrderType) return false;
    // The type may go while the guest reads. Then even the only one left is theirs to choose.
    return this.types().length > 1 || !this.chosen();
  });

  protected actionOf({ code }: OrderType): string {
    return actions[code ?? 0] ?? '';
  }
}
