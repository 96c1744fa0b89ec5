import { TestBed } from '@angular/core/testing';
import type { ShopProduct } from '../../core/records/catalog';
import { ShopCartService } from '../cart/shop-cart-service';
import { OrderService } from '../flow/order-service';
import { ProductPurchase } from './product-purchase';

const soup: ShopProduct = { id: 'soup', name: 'Суп', price: 300 };

describe('ProductPurchase', () => {
  const cart = { handleAddItem: vi.fn(), removeItem: vi.fn(), remoteCalcCart: vi.fn() };
  const orders = {
    prepareCartData: vi.fn(),
    isExcludedInDelivery: vi.fn(),
    isExcludedInTakeAway: vi.fn(),
    isInvalidOrderParams: vi.fn(),
  };
  let purchase: ProductPurchase;

  beforeEach(() => {
    vi.resetAllMocks();
    TestBed.configureTestingModule({
      providers: [
        { provide: ShopCartService, useValue: cart },
        { provide: OrderService, useValue: orders },
      ],
    });
    purchase = TestBed.inject(ProductPurchase);
  });

  it.each<[product: Partial<ShopProduct>, plus: number, minus: number]>([
    [{}, 1, 1],
    [{ available_today: true, is_active: true }, 1, 1],
    // Sold out for good: what lies in the cart can still be taken out.
    [{ is_active: false }, 0, 1],
    [{ available_today: false }, 0, 0],
  ])('of %o plus adds %d and minus removes %d', async (state, plus, minus) => {
    const product = { ...soup, ...state };
    purchase.addOne(product);
    purchase.removeOne(product);
    expect(cart.handleAddItem).toHaveBeenCalledTimes(plus);
    expect(cart.removeItem).toHaveBeenCalledTimes(minus);
    expect(await purchase.mayOrder({ product })).toBe(!!plus);
    expect(orders.prepareCartData).toHaveBeenCalledTimes(plus);
  });

  it.each(['isExcludedInDelivery', 'isExcludedInTakeAway', 'isInvalidOrderParams'] as const)(
    'refuses an order when %s after everything has been asked',
    async (reason) => {
      orders.prepareCartData.mockImplementation(async () => orders[reason].mockReturnValue(true));
      expect(await purchase.mayOrder({ product: soup })).toBe(false);
    },
  );

  it.each<[product: Partial<ShopProduct>, choices: boolean]>([
    [{}, false],
    [{ modifiers: {} }, false],
    [{ modifiers: { groups: [] } }, true],
    [{ kit: { groups: [] } }, false],
    [{ kit: { groups: [{ id: 'g', items: [] }] } }, true],
  ])('%o leaves something to choose: %s', (product, choices) => {
    expect(purchase.hasChoices({ ...soup, ...product })).toBe(choices);
  });
});
