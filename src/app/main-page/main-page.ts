import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  effect,
  inject,
  input,
  OnInit,
  signal,
  untracked,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed, toObservable } from '@angular/core/rxjs-interop';
import { IonContent } from '@ionic/angular/ion-content';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { fromEvent, skip } from 'rxjs';
import { MainPageBlockCardComponent } from '../brand-cards/main-page-block-card-component';
import { AppLoadingStateService } from '../core/app-state/app-loading-state-service';
import { injectBehindPage } from '../core/app-state/inject-behind-page';
import { OrgService } from '../core/brands/org-service';
import { EcomGoal } from '../core/marketing/ecom-goal';
import { MainPageUpdateService } from '../core/navigation/main-page-update-service';
import { NavService } from '../core/navigation/nav-service';
import type { PageData } from '../core/page-data/page-data';
import { paths } from '../core/navigation/paths';
import { nextPicture } from '../core/platform/next-picture';
import type { MainPageContent, SliderBlock, StampsBlock } from '../core/records/main-page';
import { BusyAction } from '../core/requests/guards';
import { AppSettingsStateService } from '../core/settings/app-settings-state-service';
import { VarTextPipe } from '../core/texts/var-text-pipe';
import { MainPageBlockShtampsComponent } from '../loyalty/stamps/main-page-block-shtamps-component';
import { NavigationStateService } from '../actions/menus/navigation-state-service';
import { MainPageBlockImageSliderComponent } from '../ui/blocks/image-slider/main-page-block-image-slider-component';
import { BottomMenuComponent } from '../ui/bottom-menu/bottom-menu-component';
import { EmptyState } from '../ui/empty/empty-state';
import { RefresherComponent, RefreshEvent } from '../ui/refresher/refresher-component';
import { MainPageBlockFillProfileComponent } from './blocks/main-page-block-fill-profile-component';
import { MainPageBlockImageWithButtonsComponent } from './blocks/main-page-block-image-with-buttons-component';
import { MainPageBlockTextComponent } from './blocks/main-page-block-text-component';
import { MainPageBlockWidgetComponent } from './blocks/main-page-block-widget-component';
import { MainPageBlockWithButtonsComponent } from './blocks/main-page-block-with-buttons-component';
import { MainPageMapComponent } from './map/main-page-map-component';
import { MainPageHeaderComponent } from './header/main-page-header-component';
import { nothingYet } from './loading/main-page-data-loader';
import { ReceiptInvitationComponent } from './receipt-invitation/receipt-invitation-component';

/** The home of the app: the buyer's card, and below it the blocks that the brand has laid out on the platform. */
@Component({
  selector: 'app-main',
  imports: [
    EmptyState,
    BottomMenuComponent,
    IonContent,
    IonSpinner,
    MainPageBlockCardComponent,
    MainPageBlockFillProfileComponent,
    MainPageBlockImageSliderComponent,
    MainPageBlockImageWithButtonsComponent,
    MainPageBlockShtampsComponent,
    MainPageBlockTextComponent,
    MainPageBlockWidgetComponent,
    MainPageBlockWithButtonsComponent,
    MainPageHeaderComponent,
    MainPageMapComponent,
    ReceiptInvitationComponent,
    RefresherComponent,
    VarTextPipe,
  ],
  templateUrl: './main-page.html',
  styleUrl: './main-page.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MainPage implements OnInit {
  private readonly cart = injectBehindPage(
    async () => (await import('../order/params/cart-store')).CartStore,
  );
  private readonly loading = inject(AppLoadingStateService);
  protected readonly nav = inject(NavService);
  private readonly orvik = injectBehindPage(
    async () => (await import('../core/marketing/orvik-integration-service')).OrvikIntegrationService,
  );
  private readonly updates = inject(MainPageUpdateService);
  private readonly destroyRef = inject(DestroyRef);
  protected readonly appSettings = inject(AppSettingsStateService);
  protected readonly navigation = inject(NavigationStateService);

  /** From the route. */
  readonly data = input.required<PageData<MainPageContent>>();

  private readonly scrollArea = viewChild.required(IonContent);

  protected readonly content = computed(() => this.data().content());
  /** The card comes first; menu, refresher and the blocks below it follow once it is on the screen. */
  protected readonly hasFirstPicture = signal(false);
  protected readonly isEmpty = computed(() => this.content() === nothingYet);
  protected readonly balanceBlock = computed(() =>
    this.content().blocks.find((block) => block.type === 'balance'),
  );
  protected readonly profileMessage = computed(() => {
    const { isLoggedIn, profile_filled, fill_profile_message } = this.content();
    return isLoggedIn && !profile_filled && fill_profile_message;
  });
  protected readonly invitesToReceipts = inject(OrgService).rules.invitesToReceipts;
  protected readonly allowRefresher = signal(true);
  protected readonly retry = new BusyAction();
  protected readonly isCatalogueMissing = signal(false);
  /** No other page lies above this one. */
  private readonly isInFront = signal(false);
  /** Settings that come anew and say the same lead nobody there a second time. */
  private readonly beginsWithCatalogue = computed(() => this.appSettings.mainPageTypeCatalog);

  constructor() {
    // A brand may begin with its catalogue, from one day to the next. Whoever comes back here is led there again.
    effect(() => {
      if (this.isInFront() && this.beginsWithCatalogue()) untracked(() => void this.openCatalogue());
    });
    toObservable(computed(() => this.updates.isChangeFlagUpdateNow))
      .pipe(skip(1), takeUntilDestroyed())
      .subscribe(() => void this.doRefresh());
    afterNextRender(() => {
      void this.reportVisit();
      void this.followScrolling();
      void nextPicture().then(() => this.hasFirstPicture.set(true));
    });
  }

  /** The choices that the start brings back name the brand of the last order. */
  async ngOnInit() {
    if (!this.appSettings.mainPageTypeCatalog) (await this.cart())?.setBrandId(null);
  }

  private async reportVisit() {
    (await this.orvik())?.getEvents().goal(EcomGoal.VisitMainPage);
  }

  ionViewWillEnter() {
    this.loading.setSplashScreenState(false);
    this.loading.setMainPageLoadedState();
    if (this.updates.getIsNeedUpdateLater()) void this.updateLater();
  }

  ionViewDidEnter() {
    this.isInFront.set(true);
  }

  ionViewWillLeave() {
    this.isInFront.set(false);
  }

  protected readonly openCatalogue = async () => {
    const isOpen = await this.nav.navigateRoot(paths.catalogue, { animated: false });
    this.isCatalogueMissing.set(!isOpen);
  };

  /** Sliders can be meant for the catalogue alone. */
  protected isOnMainPage({ slider_options }: SliderBlock): boolean {
    return ['all', 'main'].includes(slider_options?.show_slider_mode ?? '');
  }

  /** Guests have no stamps, and one promotion can ask for all of them to be seen in the profile only. */
  protected showsStamps({ data }: StampsBlock): boolean {
    return this.content().isLoggedIn && !data?.some(({ hide_block_on_main }) => hide_block_on_main);
  }

  /** Settles in any case: without an answer the page stays as it is. */
  protected readonly doRefresh = async (event?: RefreshEvent): Promise<boolean> => {
    try {
      await this.data().reload();
      return true;
    } catch (error) {
      console.warn('The main page could not be refreshed', error);
      return false;
    } finally {
      void event?.target.hideRefresher();
    }
  };

  /** When this fails, the next visit tries again. */
  private async updateLater() {
    if (await this.doRefresh()) this.updates.setIsNeedUpdateLater(false);
  }

  /** A pull refreshes at the top of the page only. */
  private async followScrolling() {
    const area = await this.scrollArea().getScrollElement();
    fromEvent(area, 'scroll', { passive: true })
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe(() => this.allowRefresher.set(area.scrollTop <= 0));
  }
}
