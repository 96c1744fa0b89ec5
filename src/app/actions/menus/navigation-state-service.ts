import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { BehaviorSubject, map } from 'rxjs';
import { NavigationActions, navigationState } from '../../core/navigation/navigation-state';
import type { MenuItem } from '../../core/records/start';
import { OrderStateService } from '../../order/table/order-state-service';
import { BottomMenuDeskRules } from './bottom-menu-desk-rules';

/** The side menu and the bottom menu of the guest's city. Both are empty until the platform has delivered them. */
@Injectable({ providedIn: 'root' })
export class NavigationStateService {
  private readonly store = inject(Store);
  private readonly orderState = inject(OrderStateService);
  private readonly leftMenu = this.store.selectSignal(navigationState.selectLeftMenuItems);
  private readonly bottomMenu = this.store.selectSignal(navigationState.selectBottomMenuItems);
  private readonly hasHadBottomMenu = new BehaviorSubject(false);

  readonly bottomMenuItems$ = this.store.select(navigationState.selectBottomMenuItems);
  readonly showBottomMenu$ = this.bottomMenuItems$.pipe(map((items) => items.length > 0));
  /** True from the first bottom menu on, also when a later one is empty. */
  readonly shouldShowBottomMenu$ = this.hasHadBottomMenu.asObservable();

  get leftMenuItems(): MenuItem[] {
    return this.leftMenu();
  }

  get bottomMenuItems(): MenuItem[] {
    return this.bottomMenu();
  }

  get showBottomMenu(): boolean {
    return this.bottomMenuItems.length > 0;
  }

  setLeftMenuItems(leftMenuItems: MenuItem[]) {
    this.store.dispatch(NavigationActions.setLeftMenuItems({ leftMenuItems }));
  }

  /** Stores the menu as it fits the guest: at a table, or not. */
  setBottomMenuItems(items: MenuItem[]) {
    if (items.length) this.hasHadBottomMenu.next(true);
    const bottomMenuItems = this.getPreparedBottomMenuForRegDesk(items);
    this.store.dispatch(NavigationActions.setBottomMenuItems({ bottomMenuItems }));
  }

  private getPreparedBottomMenuForRegDesk(items: MenuItem[]): MenuItem[] {
    const isAtTable = this.orderState.getIsMobileOrderActive();
    const rule = BottomMenuDeskRules[isAtTable ? 'waiter' : 'profile'];
    return items.map((item) => (item.action === rule.action ? { ...item, ...rule.change } : item));
  }
}
