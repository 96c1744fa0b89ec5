import { TestBed } from '@angular/core/testing';
import { ActivatedRouteSnapshot, RouterStateSnapshot } from '@angular/router';
import { ApiService } from '../core/api/api-service';
import { OrgService } from '../core/brands/org-service';
import { AlertService } from '../core/dialogs/alert-service';
import { PageData } from '../core/page-data/page-data';
import type { Id } from '../core/records/common';
import type { CategoryListPage } from '../core/records/pages';
import { aMoment } from '../core/requests/guards';
import { AuthService } from '../core/session/auth-service';
import { AppSettingsStateService } from '../core/settings/app-settings-state-service';
import { ModalCtrlService } from '../core/sheets/modal-ctrl-service';
import { OrderService } from '../order/flow/order-service';
import { ShowcaseService } from '../order/params/showcase-service';
import { OrderSalePointStateService } from '../order/place/order-sale-point-state-service';
import { StatefullService } from '../order/state/statefull-service';
import { shopCategoryListLoader } from './catalog-loaders';

describe('shopCategoryListLoader', () => {
  const shopRootCategoryListPage = vi.fn();
  const shopProductListPage = vi.fn();
  const mainPage = vi.fn();
  const tellGuest = vi.fn();
  let isLogged: boolean;
  let isCodeOpen: boolean;
  let catalogueIsAlwaysFresh: boolean;

  async function open(showcases: { brand?: Id; table?: Id }) {
    const provide = (token: unknown, useValue: unknown) => ({ provide: token, useValue });
    TestBed.configureTestingModule({
      providers: [
        provide(AlertService, { error: tellGuest }),
        provide(ApiService, { shopRootCategoryListPage, shopProductListPage, mainPage }),
        provide(ShowcaseService, {
          showCaseId: showcases.brand ?? null,
          menuShowCaseId: showcases.brand ?? showcases.table ?? null,
        }),
        provide(AuthService, { isLogged: () => isLogged }),
        provide(AppSettingsStateService, { categoriesTypeSlider: false }),
        provide(OrderSalePointStateService, {}),
        provide(OrderService, { getOrderParams: () => ({}) }),
        provide(ModalCtrlService, { getIsOpenStatus: () => isCodeOpen }),
        provide(OrgService, { rules: { catalogueIsAlwaysFresh } }),
        provide(StatefullService, { set: vi.fn() }),
      ],
    });
    const page = TestBed.runInInjectionContext(() =>
      shopCategoryListLoader({} as ActivatedRouteSnapshot, { url: '/' } as RouterStateSnapshot),
    );
    return (await page) as PageData<CategoryListPage>;
  }

  const picturesOf = (page: PageData<CategoryListPage>) =>
    page.content().categoryList?.map(({ id, raw_image_url }) => [id, raw_image_url]);

  beforeEach(() => {
    catalogueIsAlwaysFresh = false;
    isLogged = true;
    isCodeOpen = false;
    tellGuest.mockReset();
    mainPage.mockReset().mockImplementation(async () => {
      await new Promise((resolve) => setTimeout(resolve));
      return { card: { balanceTotal: 540 } };
    });
    const categories = [
      { id: 'tea', raw_image_url: 'tea.png' },
      { id: 7, raw_image_url: '' },
      { id: 3, raw_image_url: '' },
    ];
    shopRootCategoryListPage.mockReset().mockResolvedValue({ category_list: categories });
    shopProductListPage
      .mockReset()
      .mockImplementation(async ({ category_id }: { category_id: Id }) =>
        category_id === 7
          ? { product_list: { 12: { full_image_url: 'soup.png' } } }
          : { category_list: [{ raw_image_url: 'cakes.png' }] },
      );
  });

  it('keeps the balance while the page is reloaded, and when a newer one can’t be had', async () => {
    const page = await open({});
    await vi.waitFor(() => expect(page.content().balance).toBe(540));
    mainPage.mockRejectedValue({ success: false });
    await page.reload();
    expect(page.content().balance).toBe(540);
    expect(tellGuest).not.toHaveBeenCalled();
  });

  it('claims no balance that it doesn’t know after a login, and says why, once', async () => {
    isLogged = false;
    const page = await open({});
    await vi.waitFor(() => expect(page.content().sliderSettings).toEqual({}));
    isLogged = true;
    const failure = { success: false, error_description: 'Касса не отвечает' };
    mainPage.mockRejectedValue(failure);
    await page.reload();
    await page.reload();
    await vi.waitFor(() => expect(tellGuest).toHaveBeenCalledExactlyOnceWith(failure));
    expect(page.content().balance).toBeUndefined();
  });

  it('says nothing of it across the code that a guest has logged in for', async () => {
    isLogged = false;
    const page = await open({});
    await vi.waitFor(() => expect(page.content().sliderSettings).toEqual({}));
    [isLogged, isCodeOpen] = [true, true];
    mainPage.mockRejectedValue({ success: false });
    await page.reload();
    await vi.waitFor(() => expect(page.content().balance).toBeUndefined());
    expect(tellGuest).not.toHaveBeenCalled();
  });

  it('asks for a fresh list when the guest does, and always where the brand wants it', async () => {
    const isFresh = () => shopRootCategoryListPage.mock.lastCall?.[1];
    await (await open({})).reload();
    expect(isFresh()).toBe(true);
    TestBed.resetTestingModule();
    catalogueIsAlwaysFresh = true;
    await open({});
    expect(isFresh()).toBe(true);
  });

  it('lends categories the pictures of what the chosen brand sells in them', async () => {
    expect(picturesOf(await open({ brand: 5, table: 6 }))).toEqual([
      [3, 'cakes.png'],
      [7, 'soup.png'],
      ['tea', 'tea.png'],
    ]);
    expect(shopRootCategoryListPage).toHaveBeenCalledWith(
      { order_time: null, product_showcase_id: 5 },
      false,
    );
    expect(shopProductListPage.mock.calls).toEqual([
      [{ category_id: 7, product_showcase_id: 5 }, false],
      [{ category_id: 3, product_showcase_id: 5 }, false],
    ]);
  });

  it('opens without pictures that are refused or late, and adds a late one to the list of that time', async () => {
    vi.useFakeTimers();
    onTestFinished(() => void vi.useRealTimers());
    vi.spyOn(console, 'warn').mockImplementation(() => {});
    let answer!: (content: object) => void;
    shopProductListPage
      .mockReset()
      .mockRejectedValueOnce({ success: false })
      .mockReturnValueOnce(new Promise((resolve) => (answer = resolve)))
      .mockReturnValue(new Promise(() => {}));
    const opened = open({ table: 6 });
    await vi.advanceTimersByTimeAsync(aMoment);
    const page = await opened;
    expect(picturesOf(page)).toEqual([
      [3, undefined],
      [7, undefined],
      ['tea', 'tea.png'],
    ]);
    expect(shopProductListPage).toHaveBeenCalledWith({ category_id: 7 }, false);

    shopRootCategoryListPage.mockResolvedValue({ category_list: [{ id: 3 }, { id: 4 }] });
    const reloaded = page.reload();
    await vi.advanceTimersByTimeAsync(aMoment);
    await reloaded;
    answer({ category_list: [{ raw_image_url: 'cakes.png' }] });
    await vi.advanceTimersByTimeAsync(0);
    expect(picturesOf(page)).toEqual([
      [3, 'cakes.png'],
      [4, undefined],
    ]);
  });
});
