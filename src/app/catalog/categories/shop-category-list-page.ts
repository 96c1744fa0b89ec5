/*
 * Joins the data of the route with the settings, the session and the table to decide how the
 * catalogue is shown. The content arrives through the route's data input, and everything derived
 * from it is computed, so a refresh or reload that changes it redraws the page. An effect asks for
 * fresh data when the order time, the showcase or the login changes. Each time the page is
 * entered, a guest at a table also gets that table's sale point.
 */
import { NgTemplateOutlet } from '@angular/common';
import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  computed,
  effect,
  inject,
  input,
  signal,
  untracked,
} from '@angular/core';
import { EcomGoal } from '../../core/marketing/ecom-goal';
import { OrvikIntegrationService } from '../../core/marketing/orvik-integration-service';
import { NavService } from '../../core/navigation/nav-service';
import type { PageData } from '../../core/page-data/page-data';
import type { CategoryListPage } from '../../core/records/pages';
import { BusyAction } from '../../core/requests/guards';
import { AuthService } from '../../core/session/auth-service';
import { AppSettingsStateService } from '../../core/settings/app-settings-state-service';
import { VarTextPipe } from '../../core/texts/var-text-pipe';
import { ShowcaseService } from '../../order/params/showcase-service';
import { ChooseAddressService } from '../../order/place/choose-address-service';
import { ShopSettingsStore } from '../../order/settings/shop-settings-store';
import { OrderStateService } from '../../order/table/order-state-service';
import { OrderDateTimeStateService } from '../../order/time/order-date-time-state-service';
import { AppMetricaIdDirective } from '../../ui/analytics/app-metrica-id-directive';
import { EmptyState } from '../../ui/empty/empty-state';
import { MessagesButtonComponent } from '../../ui/messages/messages-button-component';
import { OrderParamsButtonComponent } from '../../ui/order-params/order-params-button-component';
import { PageFrame } from '../../ui/page/page-frame';
import { ShopCartButtonComponent } from '../cart-button/shop-cart-button-component';
import { SearchField } from '../search/search-field';
import { SearchListComponent } from '../search/search-list-component';
import { CategorySliderComponent } from './category-slider-component';
import { CategoryTiles } from './category-tiles';

/**
 * Where the guest enters the catalogue: the categories as pictures, or the whole menu in one list. For some brands it is
 * the first page of the app.
 */
@Component({
  selector: 'app-shop-category-list',
  imports: [
    AppMetricaIdDirective,
    CategorySliderComponent,
    CategoryTiles,
    EmptyState,
    MessagesButtonComponent,
    NgTemplateOutlet,
    OrderParamsButtonComponent,
    PageFrame,
    SearchField,
    SearchListComponent,
    ShopCartButtonComponent,
    VarTextPipe,
  ],
  templateUrl: './shop-category-list-page.html',
  styleUrl: './shop-category-list-page.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ShopCategoryListPage {
  private readonly auth = inject(AuthService);
  private readonly showcase = inject(ShowcaseService);
  private readonly chooseAddress = inject(ChooseAddressService);
  private readonly orderTime = inject(OrderDateTimeStateService);
  private readonly settings = inject(AppSettingsStateService);
  private readonly shopSettings = inject(ShopSettingsStore);
  private readonly table = inject(OrderStateService);
  protected readonly nav = inject(NavService);

  /** From the route. */
  readonly data = input.required<PageData<CategoryListPage>>();
  /** From the address: the category to begin with. */
  readonly categoryId = input<string>();

  private readonly showCase = computed(() => this.showcase.menuShowCaseId);
  /**
   * Taken once at creation, unlike the computed values around it.
   */
  protected readonly isHome = this.settings.mainPageTypeCatalog;
  protected readonly isLoggedIn = computed(() => this.auth.isLogged());
  protected readonly isAtTable = computed(() => this.table.getIsMobileOrderActive());
  protected readonly isAddOrderAllow = computed(() => this.table.getOrderState().isAddOrderAllow);
  protected readonly viewType = computed(() => this.settings.productView);
  /**
   * The slider is tested first: with both the slider and the list setting on, the result is
   * "restaurant". The retail and the list setting both give "retail", and with none of the three
   * it is undefined.
   */
  protected readonly customerType = computed(() => {
    if (this.settings.categoriesTypeSlider) return 'restaurant';
    return this.settings.categoriesTypeRetail || this.settings.categoriesTypeList ? 'retail' : undefined;
  });
  /**
   * Needs the shop's setting and the "retail" type together, so there is no search while the
   * slider is on.
   */
  protected readonly allowSearch = computed(
    () => this.shopSettings.allow_search_in_product_list && this.customerType() === 'retail',
  );

  /**
   * Reads two signals, the input and the content inside it, so it follows both another data object
   * and new content in the same one.
   */
  protected readonly content = computed(() => this.data().content());
  /**
   * An empty list stands in for a missing one, so readers need no check of their own.
   */
  protected readonly categories = computed(() => this.content().categoryList ?? []);
  protected readonly search = signal('');
  protected readonly retry = new BusyAction();
  /** The guest has been told of a failure; the page stays as it was. */
  protected readonly reload = () =>
    this.data()
      .reload()
      .catch((error: unknown) => console.warn('The catalogue could not be reloaded', error));

  constructor() {
    const orvik = inject(OrvikIntegrationService);
    // The page may have opened with what the phone has kept, for another time, or before the guest sat down at a table
    // or logged in.
    effect(() => {
      // The values are thrown away; reading them here is what makes the effect run again when one
      // of them changes. Anything else that should cause a refresh has to be read on this line,
      // outside untracked.
      void [this.orderTime.changedFlag, this.showCase(), this.isLoggedIn()];
      // Signals that refresh reads must not become triggers of this effect, or new data could set
      // off the next refresh. An effect also runs once at the start, so the page asks for fresh
      // data on opening too.
      untracked(() => void this.data().refresh());
    });
    // Runs once for each page instance, after its first render. Coming back to a page that Ionic
    // has kept does not report another visit.
    afterNextRender(() => orvik.getEvents().goal(EcomGoal.VisitCatalogPage));
  }

  /**
   * Ionic calls this before every entry, also when a kept page is shown again and the constructor
   * does not run. So a table taken in the meantime is still noticed.
   */
  ionViewWillEnter() {
    const salePoint = this.table.getPhysicalSalePoint();
    // Without a table, or with a table whose sale point is not known, the place chosen before
    // stays as it is.
    if (this.isAtTable() && salePoint) this.chooseAddress.setSalePoint(salePoint);
  }
}
