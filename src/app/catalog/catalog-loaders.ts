import { inject } from '@angular/core';
import { ApiService } from '../core/api/api-service';
import { OrgService } from '../core/brands/org-service';
import { pageLoader } from '../core/page-data/page-loader';
import type { Id } from '../core/records/common';
import type { SliderBlock } from '../core/records/main-page';
import type {
  CategoryListPage,
  CategoryRecord,
  ProductListPage,
  ProductPageReply,
  ProductRow,
  ShopCategory,
} from '../core/records/pages';
import { waitAMoment } from '../core/requests/guards';
import { AuthService } from '../core/session/auth-service';
import { AppSettingsStateService } from '../core/settings/app-settings-state-service';
import { ModalCtrlService } from '../core/sheets/modal-ctrl-service';
import { OrderService } from '../order/flow/order-service';
import { ShowcaseService } from '../order/params/showcase-service';
import { OrderSalePointStateService } from '../order/place/order-sale-point-state-service';
import { StatefullService } from '../order/state/statefull-service';
import { toShopCategory } from './categories/to-shop-category';
import { productRows } from './products/product-rows';

type BalanceAndSlider = Pick<CategoryListPage, 'balance' | 'sliderShow' | 'sliderSettings'>;

const noBalance: BalanceAndSlider = { sliderShow: false, sliderSettings: {} };

export const shopCategoryListLoader = pageLoader<CategoryListPage>(noBalance, (_route, update, tellGuest) => {
  const api = inject(ApiService);
  const orders = inject(OrderService);
  const showcase = inject(ShowcaseService);
  const isAlwaysFresh = inject(OrgService).rules.catalogueIsAlwaysFresh;
  const settings = inject(AppSettingsStateService);
  const chooseShowcase = showcaseChoice();
  const loadBalanceAndSlider = balanceAndSlider(tellGuest);
  let known = noBalance;

  const borrowed = new Map<Id, string>();
  const withPictures = (categories: ShopCategory[] = []) =>
    categories.map((category) => ({
      ...category,
      raw_image_url: category.raw_image_url || borrowed.get(category.id),
    }));
  /** A category without a picture borrows that of its first product, else of its first sub-category. */
  const borrowPicture = async ({ id }: CategoryRecord) => {
    const ofBrand = showcase.showCaseId ? { product_showcase_id: showcase.showCaseId } : {};
    borrowed.set(id, pictureOf(await api.shopProductListPage({ category_id: id, ...ofBrand }, false)));
    update(({ categoryList }) => ({ categoryList: withPictures(categoryList) }));
  };

  return async (isReload) => {
    const request = { order_time: orders.getOrderParams(false).order_time ?? null, ...chooseShowcase() };
    const reply = await api.shopRootCategoryListPage(request, isAlwaysFresh || isReload);
    const categories = reply.category_list ?? [];
    // The list of the whole menu shows no pictures of categories.
    const lacking = settings.categoriesTypeSlider ? [] : categories.filter((one) => !one.raw_image_url);
    await Promise.all(lacking.map((category) => waitAMoment(borrowPicture(category))));
    void loadBalanceAndSlider().then((newer) => update(() => (known = newer ?? known)));
    return { ...known, categoryList: withPictures(byId(categories).map(toShopCategory)) };
  };
});

export const shopProductListLoader = pageLoader<ProductListPage>({}, (route) => {
  const api = inject(ApiService);
  const orders = inject(OrderService);
  const chooseShowcase = showcaseChoice();
  const toRows = productRows();

  return async () => {
    const request = {
      ...orders.getOrderParams(false),
      category_id: route.params['categoryId'] as string,
      ...chooseShowcase(),
    };
    const reply = await api.shopProductListPage(request, true);
    const rows = toRows(reply.product_list);
    return {
      category: reply.category,
      categoryList: (reply.category_list ?? []).map(toShopCategory),
      productList: [...rows.filter(isActive), ...rows.filter((row) => !isActive(row))],
    };
  };
});

const isActive = (row: ProductRow) => row.product.is_active === true;

/** The showcase whose products are shown, for a request. The server is told, too. */
function showcaseChoice(): () => { product_showcase_id?: Id } {
  const showcases = inject(ShowcaseService);
  const stateful = inject(StatefullService);
  return () => {
    const showcase = showcases.menuShowCaseId;
    void stateful.set({ showcase_id: showcase });
    return showcase ? { product_showcase_id: showcase } : {};
  };
}

function pictureOf({ product_list, category_list }: ProductPageReply): string {
  const [product] = Object.values(product_list ?? {});
  return product?.full_image_url || category_list?.[0]?.raw_image_url || '';
}

/** One entry for each id; whole-number ids come first, in rising order. */
const byId = (categories: CategoryRecord[]) =>
  Object.values(Object.fromEntries(categories.map((category) => [category.id, category])));

/** Shown beside the categories. Nothing when they can't be had: the guest is told so once, and a buyer once more. */
function balanceAndSlider(tellGuest: (error: unknown) => void): () => Promise<BalanceAndSlider | undefined> {
  const api = inject(ApiService);
  const auth = inject(AuthService);
  const place = inject(OrderSalePointStateService);
  const sheets = inject(ModalCtrlService);
  let askedFor: 'guest' | 'buyer' | undefined;
  return async () => {
    const asking = auth.isLogged() ? 'buyer' : 'guest';
    const isFirstTime = asking !== askedFor;
    askedFor = asking;
    try {
      const { card, blocks = [] } = await api.mainPage(place.cityId ? { city_id: place.cityId } : {}, true);
      const sliders = blocks.filter((block): block is SliderBlock => block.type === 'slider');
      return {
        balance: asking === 'buyer' ? ((card?.['balanceTotal'] as number | undefined) ?? 0) : undefined,
        sliderSettings: sliders.at(-1) ?? {},
        sliderShow: sliders.some(({ slider_options }) =>
          ['all', 'catalog'].includes(slider_options?.show_slider_mode ?? ''),
        ),
      };
    } catch (error) {
      // Whoever shows their code to the cashier by now misses nothing.
      if (isFirstTime && !sheets.getIsOpenStatus()) tellGuest(error);
      return undefined;
    }
  };
}
