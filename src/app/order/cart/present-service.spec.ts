/*
 * Checks how PresentService loads, sorts and counts a guest's presents, and how it deals them out
 * to the units in the cart. Each test starts with a newly made cart bed whose mocked reply holds
 * three tea presents and one cake; a test that needs others swaps the reply before it loads. The
 * cart is changed through ShopCartService, so the split is seen following it without a second
 * load.
 */
import { TestBed } from '@angular/core/testing';
import { cartTestBed } from '../../../testing/cart-test-bed';
import type { ShopProduct } from '../../core/records/catalog';
import type { GiftRecord } from '../../core/records/gifts';
import { AppSettingsStateService } from '../../core/settings/app-settings-state-service';
import { ShopSettingsStore } from '../settings/shop-settings-store';
import { PresentService } from './present-service';
import { ShopCartService } from './shop-cart-service';

/**
 * The external_id is the id with "x-" before it, which is how a tea gift matches the tea product
 * below. Images and sale points are text here, as presentFrom expects them.
 */
const gift = (id: string, realization_channel: GiftRecord['realization_channel']): GiftRecord => ({
  id,
  external_id: `x-${id}`,
  name: id,
  images_url: '["a.png","b.png"]',
  physical_sale_point_ids: '{12,15}',
  realization_channel,
});
const tea: ShopProduct = { id: 'tea', external_id: 'x-tea', name: 'Чай', price: 90 };

describe('PresentService', () => {
  let around: ReturnType<typeof cartTestBed>;
  let presents: PresentService;

  beforeEach(() => {
    around = cartTestBed();
    TestBed.inject(AppSettingsStateService).setData({ product_showcases_type: 100 } as never);
    TestBed.inject(ShopSettingsStore).setData({ showcases: [{ id: 3, client_organization_brand_id: null }] });
    // Sorted by channel these become tea 0, cake 1, tea 1, tea 2, since equal channels keep the
    // order of the reply. The lists expected below rest on that order.
    const gifts = [gift('tea', 2), gift('cake', 1), gift('tea', 0), gift('tea', 1)];
    around.api.giftList.mockResolvedValue({ list: gifts });
    presents = TestBed.inject(PresentService);
  });

  it('reads the presents of the showcase, those for orders first', async () => {
    around.api.giftList.mockResolvedValue({
      list: [gift('cake', 1), { ...gift('tea', 0), images_url: '[]', physical_sale_point_ids: '{}' }],
    });
    expect(await presents.loadAndPreparePresentList()).toMatchObject([
      { id: 'tea', images_url: [''], physical_sale_point_ids: [''] },
      { id: 'cake', images_url: ['a.png', 'b.png'], physical_sale_point_ids: ['12', '15'] },
    ]);
    expect(around.api.giftList).toHaveBeenCalledWith({ product_showcase_id: 3 });
  });

  it('shows the next buyer no presents of this one', async () => {
    await presents.loadAndPreparePresentList();
    // This load is still pending when the forget callbacks run. Its late reply must not fill the
    // list again.
    const loading = presents.loadAndPreparePresentList();
    around.forget.onForgetBuyer.mock.calls.forEach(([forget]) => forget());
    await loading;
    expect(presents.fullPresentList).toEqual([]);
  });

  it('lets each unit in the cart take a present that isn’t for the counter, and gives it back', async () => {
    await presents.loadAndPreparePresentList();
    const cart = TestBed.inject(ShopCartService);
    const split = () =>
      [presents.localPresentList, presents.presentsInCart].map((list) => list.map(({ id }) => id));

    cart.add({ product: tea });
    // The single unit takes tea 0, the first match.
    expect(split()).toEqual([['cake', 'tea', 'tea'], ['tea']]);
    cart.add({ product: tea, count: 2 });
    // Three units are in the cart now, but only tea 0 and tea 1 go with them. The tea that stays
    // available has channel 2, which the split passes over.
    expect(split()).toEqual([
      ['cake', 'tea'],
      ['tea', 'tea'],
    ]);
    cart.remove({ product: tea, count: 2 });
    expect(split()).toEqual([['cake', 'tea', 'tea'], ['tea']]);
    expect(presents.fullPresentList).toHaveLength(4);
  });

  it('has none for products that the till does not know', async () => {
    around.api.giftList.mockResolvedValue({ list: [{ ...gift('mug', 1), external_id: '' }] });
    await presents.loadAndPreparePresentList();
    // The split compares external_id, not id, so this tea and the mug would pair up if products
    // without one weren't skipped.
    TestBed.inject(ShopCartService).add({ product: { ...tea, external_id: '' } });
    expect(presents.presentsInCart).toEqual([]);
  });

  it('counts the presents of a product, for orders or altogether', async () => {
    await presents.loadAndPreparePresentList();
    expect(presents.getCountPresentInFullList('tea')).toBe(3);
    expect(presents.getCountPresentInFullList('tea', true)).toBe(2);
  });

  it('asks nothing without a showcase, and keeps what it has after a failure', async () => {
    await presents.loadAndPreparePresentList();
    around.api.giftList.mockRejectedValue({});
    await expect(presents.loadAndPreparePresentList()).rejects.toEqual({});

    vi.spyOn(console, 'warn').mockImplementation(() => {});
    TestBed.inject(AppSettingsStateService).setData({ product_showcases_type: 200 } as never);
    // The mocked request still rejects, so an empty list instead of an error shows that none was
    // sent.
    expect(await presents.loadAndPreparePresentList()).toEqual([]);
    expect(presents.fullPresentList).toHaveLength(4);
  });
});
