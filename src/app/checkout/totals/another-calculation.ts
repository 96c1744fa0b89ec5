import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { VarTextPipe } from '../../core/texts/var-text-pipe';
import { OrderObstacles } from '../../order/cart/order-obstacles';
import { ShopCartService } from '../../order/cart/shop-cart-service';
import { AppButton } from '../../ui/button/app-button';

/** The app asks again by itself, but rarely after a while: who sees that the line is back needn't wait for it. */
@Component({
  selector: 'app-another-calculation',
  imports: [AppButton, VarTextPipe],
  template: `
    @if (obstacles.has('no answer') && !obstacles.has('empty cart')) {
      <button type="button" appButton quiet (click)="cart.remoteCalcCart()">
        {{ 'global.refreshLabel' | var_text }}
      </button>
    }
  `,
  styles: `
    :host {
      display: contents;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AnotherCalculation {
  protected readonly cart = inject(ShopCartService);
  protected readonly obstacles = inject(OrderObstacles);
}
