import { effect, inject, Injectable, Injector, untracked } from '@angular/core';
import { OrgService } from '../../core/brands/org-service';
import { OrderStateService } from '../table/order-state-service';
import { NavigationStateService } from './navigation-state-service';

/**
 * For two brands the bottom menu changes at once when the guest registers at a table or leaves it. Everybody else
 * sees the change when the menus are loaded next.
 */
@Injectable({ providedIn: 'root' })
export class WaiterBottomMenuService {
  private readonly injector = inject(Injector);
  private readonly navigation = inject(NavigationStateService);
  private readonly orderState = inject(OrderStateService);
  private readonly org = inject(OrgService);
  private isWatchingOnBottomMenu = false;

  startWatching() {
    const isForBrand = this.org.isVarnel || this.org.isFelvaro;
    if (!isForBrand || this.isWatchingOnBottomMenu) return;
    this.isWatchingOnBottomMenu = true;
    effect(() => this.followTable(), { injector: this.injector });
  }

  private followTable() {
    this.orderState.getOrderState();
    untracked(() => this.navigation.setBottomMenuItems(this.navigation.bottomMenuItems));
  }
}
