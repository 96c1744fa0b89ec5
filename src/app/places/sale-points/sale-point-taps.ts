import { inject, Injectable } from '@angular/core';
import { ApiService } from '../../core/api/api-service';
import { menuAddressOf, OutsideLinks, tappedPart } from '../../core/navigation/outside-links';
import { NavService } from '../../core/navigation/nav-service';
import type { ActionClass } from '../../core/outside/clean-html';
import type { Id } from '../../core/records/common';
import type { SalePoint } from '../../core/records/places';
import { BusyAction } from '../../core/requests/guards';
import { SheetHandle } from '../../core/sheets/sheet-handle';
import { VariablesStateService } from '../../core/texts/variables-state-service';
import { NavigationActionService } from '../../actions/navigation-action-service';
import { PlaceLinks } from '../../actions/place-links';
import { coordinatesOf } from '../../order/place/sale-point-distance';

/**
 * What a tap does on an element of the page that a brand has written about a sale point: its classes name the actions,
 * and it may have several. Provided by the sheet that shows the page.
 */
@Injectable()
export class SalePointTaps {
  private readonly actions = inject(NavigationActionService);
  private readonly api = inject(ApiService);
  private readonly links = inject(OutsideLinks);
  private readonly nav = inject(NavService);
  private readonly placeLinks = inject(PlaceLinks);
  private readonly sheet = inject(SheetHandle);
  private readonly texts = inject(VariablesStateService);
  private readonly order = new BusyAction();
  private brandId: Promise<string | null> = Promise.resolve(null);

  /** Call when the page opens: orders need the brand of the sale point, which only its page tells. */
  prepare(contentId: Id) {
    this.brandId = this.findBrand(contentId);
  }

  async run(tap: Event, salePoint: SalePoint): Promise<void> {
    const actions = this.actionsOf(tappedPart(tap), salePoint);
    if (actions.length) this.links.take(tap);
    for (const act of actions) await act();
  }

  /** An order is the only action of its element. */
  private actionsOf(element: Element, salePoint: SalePoint): (() => unknown)[] {
    const has = (name: ActionClass) => element.classList.contains(name);
    /** These count on the element around the tapped one, too. */
    const marked = (name: ActionClass) =>
      [element, element.parentElement].find((one) => one?.classList.contains(name));

    if (marked('order-delivery')) return [() => this.order.run(() => this.openShop())];
    const place = coordinatesOf(salePoint);
    const menu = marked('menu');
    return [
      menu && (() => this.openMenu(menu)),
      marked('route') && (() => this.placeLinks.openRoute(place)),
      has('booking') && (() => this.actions.doAction({ action: 'signup', action_param: '' })),
      has('yandex-taxi') && (() => void this.placeLinks.orderTaxi(place, 'salePoint')),
      has('telephone') && (() => this.call(element)),
    ].filter((act) => !!act);
  }

  private async openShop() {
    const brandId = await this.brandId;
    if (!(await this.sheet.close())) return;
    const title = this.texts.getVariable('modal.salePointFullInfo.navigateTitle');
    this.actions.doAction({ action: 'shop', title, brandId });
  }

  private openMenu(element: Element) {
    const title = this.texts.getVariable('modal.salePointFullInfo.menuLabel');
    const address = menuAddressOf(element);
    if (address) this.actions.doAction({ action: 'url_internal', action_param: address, title });
  }

  private async call(element: Element) {
    const number = element.getAttribute('href');
    if (number) await this.nav.externalUrl(number);
  }

  private async findBrand(contentId: Id): Promise<string | null> {
    try {
      const { item } = await this.api.contentItem(contentId);
      return item.physical_sale_point?.organization_brand_ids?.slice(1, -1) || null;
    } catch (error) {
      console.warn('Nobody knows the brand of the sale point', error);
      return null;
    }
  }
}
