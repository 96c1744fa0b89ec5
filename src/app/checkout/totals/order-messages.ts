/*
 * Shows two lists of coloured lines: the errors its parent hands in, then the warnings it derives
 * from the cart's last calculation. With neither, the host isn't displayed, so it takes no gap in
 * its parent's layout.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { VariablesStateService } from '../../core/texts/variables-state-service';
import { CartStateService } from '../../order/cart-state/cart-state-service';
import { OrderObstacles } from '../../order/cart/order-obstacles';

/** What is wrong with an order, and what the platform warns of. Where it can't be reached, the guest reads that. */
@Component({
  selector: 'app-order-messages',
  template: `
    @for (message of errors(); track message) {
      <p class="error">{{ message }}</p>
    }
    @for (message of warnings(); track message) {
      <p class="warning">{{ message }}</p>
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      gap: var(--app-space-8);
    }

    :host:not(:has(p)) {
      display: none;
    }

    p {
      margin: 0;
      padding: var(--app-space-12) var(--app-space-16);
      border-radius: var(--app-radius);
    }

    // They look the same in every theme.
    .error {
      background: #c9302c;
      color: #fff;
    }

    .warning {
      background: #ffd75e;
      color: #000;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { 'aria-live': 'polite' },
})
export class OrderMessages {
  private readonly cartState = inject(CartStateService);
  private readonly obstacles = inject(OrderObstacles);
  private readonly texts = inject(VariablesStateService);

  /**
   * These stay on screen when the connection is lost: just the warnings give way then.
   */
  readonly errors = input.required<string[]>();

  /**
   * The connection warning replaces the platform's warnings instead of joining them, so the guest
   * reads a single line about it.
   */
  protected readonly warnings = computed(() => {
    const isConnectionLost = this.obstacles.has('no answer');
    if (isConnectionLost) return [this.texts.getVariable('apiHelper.checkConnectionWarning')];
    // A calculation without messages gives an empty list, and the template draws nothing for it.
    return this.cartState.calcedCart.warningMessages ?? [];
  });
}
