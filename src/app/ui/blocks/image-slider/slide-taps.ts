import { inject, Injectable } from '@angular/core';
import { NavService } from '../../../core/navigation/nav-service';
import type { Slide } from '../../../core/records/main-page';
import { closeParentsToo } from '../../../core/sheets/sheet-table';
import { NavigationActionService } from '../../../actions/navigation-action-service';
import { CartStateService } from '../../../order/cart-state/cart-state-service';
import { DeliveryOverrideService } from '../../../order/flow/delivery-override-service';
import { OrderTypeStateService } from '../../../order/type/order-type-state-service';

interface SlideTap {
  /** The title of the slider, for actions that show one. */
  title?: string;
  /** Whoever puts the product into the cart is led on to the catalogue. */
  leadsToCatalogue: boolean;
}

/** What happens when a guest taps a picture in a slider. */
@Injectable({ providedIn: 'root' })
export class SlideTaps {
  private readonly actions = inject(NavigationActionService);
  private readonly cartState = inject(CartStateService);
  private readonly deliveryOverride = inject(DeliveryOverrideService);
  private readonly nav = inject(NavService);
  private readonly orderType = inject(OrderTypeStateService);

  /** True when the guest has been led elsewhere from a sheet, so that the sheet below closes as well. */
  async run(slide: Slide, { title, leadsToCatalogue }: SlideTap): Promise<boolean> {
    const { action_code: action, action_params: parameter = '', upper_block_product_showcase_id } = slide;
    const showcase = upper_block_product_showcase_id ?? null;
    const type = this.orderType.type?.code ?? 0;
    if (!action || !(await this.deliveryOverride.findDeliveryType(showcase, action, type))) return false;

    if (action === 'content_item') {
      const answer = await this.nav.openModal('ContentShowModal', { itemId: parameter, closeAll: true });
      return answer === closeParentsToo;
    }
    if (action === 'shop_product' || action === 'shop_group') {
      this.cartState.setShowCaseIdFromBtn(showcase);
      this.cartState.setActionFromBtn(action);
    }
    if (action === 'shop_product') {
      const place = showcase ?? slide.showcase_id ?? null;
      const open = () => this.actions.openProduct(parameter, place, leadsToCatalogue);
      await this.actions.withLogin(open)(parameter);
    } else
      this.actions.doAction({
        action,
        action_param: parameter,
        title: slide.title || title,
        showCaseId: showcase,
      });
    return false;
  }
}
