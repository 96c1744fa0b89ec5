/*
 * Shows one category from the page data that the route hands in, with a search of its own. What
 * the template reads is derived by computed signals from that data and from the injected state
 * services; only the search text is written here. The constructor adds two side effects. Each
 * change of the order's time and place after the first emission reloads the page data, and a
 * marketing goal is reported once the page has been rendered.
 */
import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  signal,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { skip } from 'rxjs';
import { EcomGoal } from '../../core/marketing/ecom-goal';
import { OrvikIntegrationService } from '../../core/marketing/orvik-integration-service';
import { NavService } from '../../core/navigation/nav-service';
import type { PageData } from '../../core/page-data/page-data';
import type { ProductListPage } from '../../core/records/pages';
import { AppSettingsStateService } from '../../core/settings/app-settings-state-service';
import { VarTextPipe } from '../../core/texts/var-text-pipe';
import { OrderCartStateService } from '../../order/cart-state/order-cart-state-service';
import { ShopSettingsStore } from '../../order/settings/shop-settings-store';
import { OrderStateService } from '../../order/table/order-state-service';
import { OrderDateTimeStateService } from '../../order/time/order-date-time-state-service';
import { RegisteredDeskProductListComponent } from '../../table-service/registered-desk-product-list-component';
import { AppMetricaIdDirective } from '../../ui/analytics/app-metrica-id-directive';
import { AppButton } from '../../ui/button/app-button';
import { EmptyState } from '../../ui/empty/empty-state';
import { MessagesButtonComponent } from '../../ui/messages/messages-button-component';
import { OrderParamsButtonComponent } from '../../ui/order-params/order-params-button-component';
import { PageFrame } from '../../ui/page/page-frame';
import { ShopCartButtonComponent } from '../cart-button/shop-cart-button-component';
import { CategoryTiles } from '../categories/category-tiles';
import { SearchField } from '../search/search-field';
import { SearchListComponent } from '../search/search-list-component';
import { ProductList } from './product-list';

/** One category of the catalogue: the smaller categories in it, and its products. */
@Component({
  selector: 'app-shop-product-list',
  imports: [
    AppButton,
    AppMetricaIdDirective,
    CategoryTiles,
    EmptyState,
    MessagesButtonComponent,
    OrderParamsButtonComponent,
    PageFrame,
    ProductList,
    RegisteredDeskProductListComponent,
    SearchField,
    SearchListComponent,
    ShopCartButtonComponent,
    VarTextPipe,
  ],
  templateUrl: './shop-product-list-page.html',
  styleUrl: './shop-product-list-page.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ShopProductListPage {
  private readonly orderCart = inject(OrderCartStateService);
  private readonly settings = inject(AppSettingsStateService);
  private readonly shopSettings = inject(ShopSettingsStore);
  private readonly table = inject(OrderStateService);
  protected readonly nav = inject(NavService);

  /** From the route. */
  readonly data = input.required<PageData<ProductListPage>>();

  /**
   * A computed keeps its last value until a signal that it read changes. The properties read here
   * and below therefore have to rest on signals, or the page would go on showing old values.
   */
  protected readonly viewType = computed(() => this.settings.productView);
  /**
   * Retail wins when both flags are set. With neither the type is undefined, which switches the
   * search off and leaves the smaller categories out of the check for an empty page.
   */
  protected readonly customerType = computed<'retail' | 'list' | undefined>(() => {
    if (this.settings.categoriesTypeRetail) return 'retail';
    return this.settings.categoriesTypeList ? 'list' : undefined;
  });
  protected readonly allowSearch = computed(
    () => this.shopSettings.allow_search_in_product_list && !!this.customerType(),
  );
  protected readonly isAtTable = computed(() => this.table.getIsMobileOrderActive());
  /** What the guest chooses joins the open order of the table. */
  protected readonly ordersAtTable = computed(() => this.table.isOrderOfTable);
  /**
   * A count of 0 and a missing count both mean an empty cart.
   */
  protected readonly isCartEmpty = computed(() => !this.orderCart.count);
  /**
   * Either condition alone hides them: a catalogue as the main page, or a guest at a table.
   */
  protected readonly showsMessages = computed(() => !this.settings.mainPageTypeCatalog && !this.isAtTable());

  protected readonly content = computed(() => this.data().content());
  /**
   * A missing list becomes an empty one, so that its length can be read without a check.
   */
  protected readonly categories = computed(() => this.content().categoryList ?? []);
  protected readonly products = computed(() => this.content().productList ?? []);
  /** Smaller categories are to be seen in menus with tiles only. */
  protected readonly isEmpty = computed(
    () => !(this.customerType() && this.categories().length) && !this.products().length,
  );
  protected readonly search = signal('');

  constructor() {
    // Fetched here and not in the callback below, because inject() works only while the component
    // is being constructed.
    const orvik = inject(OrvikIntegrationService);
    // The list has just been loaded: only later changes of the order's time and place are news.
    inject(OrderDateTimeStateService)
      .changedFlag$.pipe(skip(1), takeUntilDestroyed())
      .subscribe(() => this.reload());
    // The required input has no value yet in the constructor, and reading it there would throw.
    // After the render it is set, and the callback runs only once, so a reload reports no second
    // visit.
    afterNextRender(() => {
      // Without a category both fields are sent as empty strings.
      const { id = '', name = '' } = this.content().category ?? {};
      orvik.getEvents().goal(EcomGoal.VisitCatalogPage, { item_id: id, item_name: name });
    });
  }

  /** The guest has been told of a failure; the page stays as it was. */
  private reload() {
    // Nobody awaits this promise, so a rejection has to be caught here.
    this.data()
      .reload()
      .catch((error: unknown) => console.warn('The products could not be reloaded', error));
  }
}
