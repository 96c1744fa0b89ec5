import { inject, Injectable } from '@angular/core';
import { WidgetService } from '../core/marketing/widget-service';
import { NavService } from '../core/navigation/nav-service';
import type { Id } from '../core/records/common';
import { UnderWay } from '../core/requests/under-way';
import { CartStateService } from '../order/cart-state/cart-state-service';
import { DeliveryOverrideService, shopActions } from '../order/flow/delivery-override-service';
import { OrderTypeStateService } from '../order/type/order-type-state-service';
import { NavigationActionService } from './navigation-action-service';

/** What the platform has attached to a picture, a button or a text. */
export interface BlockTap {
  action?: string;
  parameter?: Id;
  showcaseId?: Id | null;
  title?: string;
}

interface TapRules {
  /** Actions that start whatever the order type is. */
  freeActions: string[];
  /** Actions after which the catalogue knows from which showcase the guest came. */
  shopActions: string[];
  /** A content item opens as a sheet over the page, or else as a page of its own. */
  opensContentAsSheet: boolean;
  /** The text block passes on the parameter alone. */
  passesShowcase: boolean;
  /** "shop" opens with the parameter, as everything else does, and not with the showcase. */
  opensShopWithParameter?: true;
}

/** In what the places differ from which a tap can come. */
const rules = {
  picture: {
    freeActions: [],
    shopActions,
    opensContentAsSheet: true,
    passesShowcase: true,
  },
  buttonOnPicture: {
    freeActions: ['url_external'],
    shopActions,
    opensContentAsSheet: false,
    passesShowcase: true,
  },
  text: { freeActions: [], shopActions: [], opensContentAsSheet: true, passesShowcase: false },
  pictureButton: {
    freeActions: [],
    shopActions: ['shop_group', 'shop_product'],
    opensContentAsSheet: true,
    passesShowcase: true,
    opensShopWithParameter: true,
  },
} satisfies Record<string, TapRules>;

/** Carries out the taps on the blocks that a brand lays out on the platform. */
@Injectable({ providedIn: 'root' })
export class BlockTapService {
  private readonly actions = inject(NavigationActionService);
  private readonly cartState = inject(CartStateService);
  private readonly deliveryOverride = inject(DeliveryOverrideService);
  private readonly nav = inject(NavService);
  private readonly orderType = inject(OrderTypeStateService);
  private readonly underWay = inject(UnderWay);
  private readonly widgets = inject(WidgetService);

  /** False when nothing came of the tap: the guest declined what the action needs first, or a pop-up can't be shown. */
  async run(place: keyof typeof rules, tap: BlockTap): Promise<boolean> {
    const placeRules: TapRules = rules[place];
    const { action, parameter } = tap;
    if (!action || !(await this.mayStart(tap, placeRules))) return false;

    if (action === 'orvik_widget') return this.underWay.until(this.widgets.show(String(parameter)));
    if (action === 'content_item' && placeRules.opensContentAsSheet) {
      await this.nav.openModal('ContentShowModal', { itemId: parameter ?? '' });
    } else this.dispatch(tap, placeRules);
    return true;
  }

  private async mayStart({ action = '', showcaseId = null }: BlockTap, { freeActions }: TapRules) {
    if (freeActions.includes(action)) return true;
    const type = this.orderType.type?.code ?? 0;
    return this.deliveryOverride.findDeliveryType(showcaseId, action, type);
  }

  private dispatch({ action = '', parameter, showcaseId = null, title }: BlockTap, placeRules: TapRules) {
    if (placeRules.shopActions.includes(action)) {
      this.cartState.setShowCaseIdFromBtn(showcaseId);
      this.cartState.setActionFromBtn(action);
    }
    if (!placeRules.passesShowcase) return this.actions.doAction({ action, action_param: parameter });
    // The catalogue opens with a showcase, everything else with the parameter.
    if (action === 'shop' && !placeRules.opensShopWithParameter)
      return this.actions.doAction({ action, action_param: showcaseId, title });
    this.actions.doAction({ action, action_param: parameter, title, showCaseId: showcaseId });
  }
}
