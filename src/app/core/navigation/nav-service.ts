import { inject, Injectable, untracked } from '@angular/core';
import { Router } from '@angular/router';
import { AppLauncher } from '@capacitor/app-launcher';
import { NavController } from '@ionic/angular/nav-controller';
import { AppLoadingStateService } from '../app-state/app-loading-state-service';
import { addressForPhone, openableAddress, ownPageAt } from '../outside/addresses';
import { GLOBAL_WINDOW } from '../platform/global-window';
import { PlatformService } from '../platform/platform-service';
import type { Id } from '../records/common';
import { ModalCtrlService, SheetOptions } from '../sheets/modal-ctrl-service';
import type { ModalId, SheetInputs, SheetResult } from '../sheets/sheet-table';
import { pathOf, paths, pathWith } from './paths';

/** The sections of the profile page, as they stand in its address. */
export const ProfileTab = {
  INFO: 'info',
  CARDS: 'cards',
  ADDRESSES: 'addresses',
  HISTORY: 'history',
} as const;
export type ProfileTab = (typeof ProfileTab)[keyof typeof ProfileTab];

type RootOptions = Parameters<NavController['navigateRoot']>[1];

/**
 * Leads to every page, so that nobody else spells a path, and out of the app. Each call settles when the page is
 * there.
 */
@Injectable({ providedIn: 'root' })
export class NavService {
  private readonly pages = inject(NavController);
  private readonly router = inject(Router);
  private readonly sheets = inject(ModalCtrlService);
  private readonly platform = inject(PlatformService);
  private readonly loadingState = inject(AppLoadingStateService);
  private readonly windowRef = inject(GLOBAL_WINDOW);

  /** Replaces all pages: there is no way back to the one that was left. */
  main() {
    const options = { animated: true, animationDirection: 'back' } as const;
    return this.inPlaceOfSheets(paths.main, () => this.navigateRoot(paths.main, options));
  }

  /**
   * Notes where the guest is. What comes late asks whether they are still there before it leads them elsewhere:
   *
   *     const isStillHere = this.nav.noteWhereabouts();
   *     await this.api.activatePromocode(code);
   *     if (isStillHere()) await this.nav.main();
   *
   * Whoever has opened a sheet since, or set out for another page, isn't. Where only the page counts, `router.url` tells
   * it.
   */
  noteWhereabouts(): () => boolean {
    const { url } = this.router;
    const pageUnderWay = this.router.currentNavigation()?.id;
    const sheets = this.sheets.getOpenModals();
    return () =>
      this.router.url === url &&
      this.router.currentNavigation()?.id === pageUnderWay &&
      this.sheets.getOpenModals().every((sheet) => sheets.includes(sheet));
  }

  /** To the page below this one; where there is none, to the main page. */
  async back(): Promise<void> {
    if (!(await this.pages.pop())) await this.main();
  }

  navigateRoot(path: string, options?: RootOptions): Promise<boolean> {
    this.giveUpPageUnderWay();
    return this.pages.navigateRoot(path, options);
  }

  contentList(categoryId: Id) {
    return this.forward(pathWith(paths.contentList, categoryId));
  }

  contentShow(itemId: Id) {
    return this.forward(pathWith(paths.contentItem, itemId));
  }

  profileView(tab?: ProfileTab) {
    return this.forward(paths.profile, { fragment: tab });
  }

  profileEdit() {
    return this.profileView(ProfileTab.INFO);
  }

  profileEditAndScrollBottom(tab?: ProfileTab, isEditProfile = false) {
    return this.forward(paths.profile, { fragment: tab, queryParams: { isEditProfile } });
  }

  brandsList() {
    return this.forward(paths.brands);
  }

  recipesList() {
    return this.forward(paths.recipes);
  }

  purchaseList() {
    return this.forward(paths.purchases);
  }

  inviteFriend() {
    return this.forward(paths.inviteFriend);
  }

  /** Shows the sale points as a list, or else on the map. */
  salePointList(openList = false) {
    return this.forward(paths.salePoints, { queryParams: { openList } });
  }

  redirectUpdate() {
    return this.stopAt(paths.redirectUpdate);
  }

  shop() {
    return this.shopCategoryList();
  }

  shopCategoryList(categoryId?: Id) {
    const queryParams = categoryId ? { isScrollToCategory: true, categoryId } : { isScrollToCategory: false };
    return this.forward(paths.catalogue, { queryParams });
  }

  shopProductList(categoryId: Id) {
    return this.forward(pathWith(paths.category, categoryId));
  }

  shopCart() {
    return this.forward(paths.cart);
  }

  shopOrder() {
    return this.forward(paths.order);
  }

  presentBonus() {
    return this.forward(paths.presentBonus);
  }

  promocode() {
    return this.forward(paths.promocode);
  }

  feedbackList() {
    return this.forward(paths.feedback);
  }

  signUp() {
    return this.forward(paths.signUp);
  }

  socialList() {
    return this.forward(paths.socials);
  }

  socialEarnBonusList() {
    return this.forward(paths.socialEarnBonus);
  }

  socialEarnBonusItem(type: string, id: Id) {
    return this.forward(pathWith(paths.socialTask, type, id));
  }

  offlinePage() {
    return this.stopAt(paths.offline);
  }

  setCountry() {
    return this.stopAt(paths.setCountry);
  }

  openModal<Id extends ModalId>(
    id: Id,
    inputs?: SheetInputs<Id>,
    options?: SheetOptions,
  ): Promise<SheetResult<Id>> {
    return this.sheets.openModal(id, inputs, options);
  }

  /** Opens an address outside the app: in the phone's own app for it, or in a new window. A page of the app opens here. */
  async externalUrl(address: string): Promise<void> {
    const openable = openableAddress(address);
    if (openable === undefined) {
      console.warn('Not an address that the app opens:', address);
      return;
    }
    const url = new URL(openable, document.baseURI).href;
    const ownPage = ownPageAt(url);
    if (ownPage !== undefined) {
      if (ownPage) await this.forward(ownPage);
      return;
    }
    if (!this.platform.isNativePlatform()) {
      this.windowRef.open(url, '_blank', 'noopener');
      return;
    }
    await AppLauncher.openUrl({ url: addressForPhone(url) }).catch((error: unknown) => console.error(error));
  }

  /** Starts the app anew at an address, behind the splash screen. No way leads back to the page that asks for it. */
  urlWithReload(address: string) {
    this.loadingState.setSplashScreenState(true);
    this.windowRef.location.replace(address);
  }

  /**
   * Starts the app anew on the main page. It isn't opened before: a restart is often the way out when the platform no
   * longer answers this device, and then the page's data would never come.
   */
  mainWithReload() {
    this.windowRef.history.replaceState(null, '', `#${paths.main}`);
    this.windowRef.location.reload();
  }

  /** For pages behind which the app can't be used: no way leads back. */
  private stopAt(path: string): Promise<boolean> {
    return this.navigateRoot(path, { replaceUrl: true });
  }

  private forward(path: string, options?: Parameters<NavController['navigateForward']>[1]): Promise<boolean> {
    return this.inPlaceOfSheets(path, () => {
      this.giveUpPageUnderWay();
      return this.pages.navigateForward(path, options);
    });
  }

  /** What is open now would lie over the page. It closes when that is there, and stays when it doesn't come. */
  private async inPlaceOfSheets(path: string, navigate: () => Promise<boolean>): Promise<boolean> {
    const closeSheets = this.sheets.closeLater();
    const hasOpened = await navigate();
    // The router opens no page anew on which the guest is already. What was open may be wanted again, as the login is.
    if (hasOpened || pathOf(this.router.url) === pathOf(path)) await closeSheets();
    return hasOpened;
  }

  /**
   * It would give way by itself, but only after the kit has been told where the new page belongs: the kit then forgets
   * it, and lays a root page over all others. An effect that leads elsewhere must not do so anew with each page.
   */
  private giveUpPageUnderWay() {
    untracked(this.router.currentNavigation)?.abort();
  }
}
