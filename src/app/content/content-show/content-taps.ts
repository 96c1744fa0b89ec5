import { inject, Injectable } from '@angular/core';
import { OrgService } from '../../core/brands/org-service';
import { NavService } from '../../core/navigation/nav-service';
import { GLOBAL_WINDOW } from '../../core/platform/global-window';
import type { ContentItem } from '../../core/records/pages';
import { SheetHandle } from '../../core/sheets/sheet-handle';
import { closeParentsToo } from '../../core/sheets/sheet-table';
import { VariablesStateService } from '../../core/texts/variables-state-service';
import { NavigationActionService } from '../../actions/navigation-action-service';
import { PlaceLinks } from '../../actions/place-links';
import { readCoordinates } from '../../order/place/sale-point-distance';
import { menuAddressOf, opensSomething, OutsideLinks, tappedPart } from '../../core/navigation/outside-links';

type Item = Partial<ContentItem>;
type Taps = Record<string, (element: Element, item: Item) => unknown>;

const bonusTaps = ['earn-bonuses', 'invite-friend', 'present-bonuses', 'telephone'];

/**
 * What a tap does on an element of an item's text: its classes name the actions. An element may have several, which then
 * run in the order of the table below. Provided by the sheet or page that shows the item.
 */
@Injectable()
export class ContentTaps {
  private readonly actions = inject(NavigationActionService);
  private readonly deployment = inject(GLOBAL_WINDOW).DEPLOYMENT;
  private readonly links = inject(OutsideLinks);
  private readonly nav = inject(NavService);
  private readonly org = inject(OrgService);
  private readonly placeLinks = inject(PlaceLinks);
  private readonly sheet = inject(SheetHandle, { optional: true });
  private readonly texts = inject(VariablesStateService);

  private readonly taps: Taps = {
    booking: () => this.actions.doAction({ action: 'signup', action_param: '' }),
    menu: (element) =>
      this.openPage(menuAddressOf(element), this.texts.getVariable('modal.defaultContent.menuActionTitle')),
    route: (_, item) => this.placeLinks.openRoute(placeOf(item)),
    ...(this.placeLinks.offersTaxi && {
      'yandex-taxi': (_: Element, item: Item) => void this.placeLinks.orderTaxi(placeOf(item), 'article'),
    }),
    'close-window': () => (this.sheet ? this.sheet.close() : this.nav.main()),
    ...(this.sheet && this.tapsOfSheets()),
    telephone: (element) => this.call(element),
  };

  /** The classes that mean something in the articles of this brand. */
  readonly classes = this.org.rules.articlesOfferBonuses
    ? bonusTaps
    : ['order-delivery', ...Object.keys(this.taps)];

  /** What a finger can tap is a button for keyboards and screen readers, too. Links and real buttons are that already. */
  makeButtons(text: Element) {
    const selector = this.classes.map((name) => `.${name}:not([href], button)`).join();
    for (const element of text.querySelectorAll<HTMLElement>(selector)) {
      element.role = 'button';
      element.tabIndex = 0;
    }
  }

  async run(tap: Event, item: Item): Promise<void> {
    const element = tappedPart(tap, this.classes);
    const names = this.classes.filter((name) => element.classList.contains(name));
    if (names.some((name) => opensSomething(name, element, placeOf(item)))) this.links.take(tap);
    if (this.org.rules.articlesOfferBonuses) return this.offerBonuses(element);
    if (element.matches('.order-delivery, .order-delivery > *')) {
      this.links.take(tap);
      return this.openShop(item);
    }
    for (const name of names) await this.taps[name]?.(element, item);
  }

  /** One brand has them, whose build says where they lead. An article with a page of its own doesn't. */
  private tapsOfSheets(): Taps {
    const { galvoriaGiftItemId: gift, galvoriaReservationAddress: tables } = this.deployment ?? {};
    return {
      ...(tables && { 'booking-galvoria': () => this.openPage(tables, 'бронь') }),
      ...(gift && { 'take-gift-galvoria': () => this.openItem(gift) }),
    };
  }

  /** The first two are the only action of their element. */
  private async offerBonuses(element: Element) {
    const isFor = (name: string) => element.classList.contains(name);
    if (isFor('earn-bonuses')) {
      return this.actions.doAction({ action: 'social_earn_bonus', title: 'Заработай бонусы' });
    }
    if (isFor('invite-friend')) {
      return this.actions.doAction({ action: 'invite_friend_code', title: 'Пригласи друга' });
    }
    if (isFor('present-bonuses')) {
      this.actions.doAction({ action: 'present_bonus', title: 'Подари бонусы' });
    }
    if (isFor('telephone')) await this.call(element);
  }

  private async openShop({ physical_sale_point }: Item) {
    if (this.sheet && !(await this.sheet.close(closeParentsToo))) return;
    const brandId = physical_sale_point?.organization_brand_ids?.slice(1, -1) || null;
    const title = this.texts.getVariable('modal.defaultContent.shopActionTitle');
    this.actions.doAction({ action: 'shop', title, brandId });
  }

  private openPage(address: string | undefined, title: string) {
    if (address) this.actions.doAction({ action: 'url_internal', action_param: address, title });
  }

  private async openItem(itemId: string) {
    const result = await this.nav.openModal('DefaultContentModalComponent', { itemId });
    if (result === closeParentsToo) await this.sheet?.close(closeParentsToo);
  }

  private async call(element: Element) {
    const number = element.getAttribute('href');
    if (number) await this.nav.externalUrl(number);
  }
}

const placeOf = ({ physical_sale_point }: Item) => readCoordinates(physical_sale_point?.address_coord);
