import { effect, inject, Injectable, Injector, untracked } from '@angular/core';
import { OrderStateService } from '../../order/table/order-state-service';
import { NavigationStateService } from './navigation-state-service';

/** The bottom menu offers the waiter as soon as the guest sits at a table: nobody pays there without one. */
@Injectable({ providedIn: 'root' })
export class WaiterBottomMenuService {
  private readonly injector = inject(Injector);
  private readonly navigation = inject(NavigationStateService);
  private readonly orderState = inject(OrderStateService);
  private isWatchingOnBottomMenu = false;

  startWatching() {
    if (this.isWatchingOnBottomMenu) return;
    this.isWatchingOnBottomMenu = true;
    effect(() => this.followTable(), { injector: this.injector });
  }

  private followTable() {
    this.orderState.getOrderState();
    untracked(() => this.navigation.setBottomMenuItems(this.navigation.bottomMenuItems));
  }
}
