import { inject, Injectable } from '@angular/core';
import { ApiService } from '../../core/api/api-service';
import type { Coordinates } from '../../core/geolocation/distance';
import { menuAddressOf, opensSomething, OutsideLinks, tappedPart } from '../../core/navigation/outside-links';
import { NavService } from '../../core/navigation/nav-service';
import type { Id } from '../../core/records/common';
import type { SalePoint } from '../../core/records/places';
import { BusyAction, waitAtMost } from '../../core/requests/guards';
import { UnderWay } from '../../core/requests/under-way';
import { SheetHandle } from '../../core/sheets/sheet-handle';
import { VariablesStateService } from '../../core/texts/variables-state-service';
import { NavigationActionService } from '../../actions/navigation-action-service';
import { PlaceLinks } from '../../actions/place-links';
import { coordinatesOf } from '../../order/place/sale-point-distance';

type Taps = Record<string, (element: Element, place: Coordinates | undefined) => unknown>;

/** Not less: who goes on without the brand sees the menus of all kitchens. */
const patienceWithBrand = 10_000;

/** They count on the element around the tapped one, too. */
const wideClasses = ['order-delivery', 'menu', 'route'];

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
  private readonly underWay = inject(UnderWay);
  private readonly order = new BusyAction();
  private brandId: Promise<string | null> = Promise.resolve(null);

  private readonly taps: Taps = {
    'order-delivery': () => this.order.run(() => this.openShop()),
    menu: (element) => this.openMenu(element),
    route: (_, place) => this.placeLinks.openRoute(place),
    booking: () => this.actions.doAction({ action: 'signup', action_param: '' }),
    ...(this.placeLinks.offersTaxi && {
      'yandex-taxi': (_: Element, place?: Coordinates) => void this.placeLinks.orderTaxi(place, 'salePoint'),
    }),
    telephone: (element) => this.call(element),
  };

  /** The classes that mean something on such a page. */
  readonly classes = Object.keys(this.taps);

  /** Call when the page opens: orders need the brand of the sale point, which only its page tells. */
  prepare(contentId: Id) {
    this.brandId = this.findBrand(contentId);
  }

  async run(tap: Event, salePoint: SalePoint): Promise<void> {
    const place = coordinatesOf(salePoint);
    const actions = this.actionsOf(tappedPart(tap, this.classes));
    if (actions.some(({ name, element }) => opensSomething(name, element, place))) this.links.take(tap);
    for (const { name, element } of actions) await this.taps[name]?.(element, place);
  }

  /** Each with the element that names it. An order is the only one of its element. */
  private actionsOf(tapped: Element) {
    const actions = this.classes.flatMap((name) => {
      const elements = wideClasses.includes(name) ? [tapped, tapped.parentElement] : [tapped];
      const element = elements.find((one) => one?.classList.contains(name));
      return element ? [{ name, element }] : [];
    });
    return actions[0]?.name === 'order-delivery' ? actions.slice(0, 1) : actions;
  }

  private async openShop() {
    const brandId = await this.underWay.until(waitAtMost(patienceWithBrand, this.brandId));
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
