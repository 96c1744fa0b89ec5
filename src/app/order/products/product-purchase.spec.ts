import { TestBed } from '@angular/core/testing';
import { NavService } from '../../core/navigation/nav-service';
import type { ModifierGroup, ShopProduct } from '../../core/records/catalog';
import { ShopCartService } from '../cart/shop-cart-service';
import { OrderService } from '../flow/order-service';
import { ProductPurchase } from './product-purchase';

const soup: ShopProduct = { id: 'soup', name: 'Суп', price: 300 };

const withBread = (group: Partial<ModifierGroup>, ryePrice = 0) => {
  const modifiers = [
    { id: 'rye', price: ryePrice, maxAmount: 1 },
    { id: 'wheat', price: 0, maxAmount: 1 },
  ];
  return { modifiers: { groups: [{ id: 'bread', name: 'Хлеб', modifiers, ...group }] } };
};
const oneOf = { minAmount: 1, maxAmount: 1 };

describe('ProductPurchase', () => {
  const cart = {
    handleAddItem: vi.fn(),
    removeItem: vi.fn(),
    remoteCalcCart: vi.fn(),
    countProduct: vi.fn(),
    getModifiersForProductId: vi.fn(),
  };
  const nav = { openModal: vi.fn() };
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
        { provide: NavService, useValue: nav },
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

  it.each<[what: string, product: Partial<ShopProduct>, sheet?: string, before?: object]>([
    ['with nothing to choose', {}],
    ['with a choice that its card proposes', withBread(oneOf)],
    ['that is in the cart with a choice', withBread(oneOf, 40), undefined, { groups: { bread: { rye: 1 } } }],
    ['whose proposed choice costs extra', withBread(oneOf, 40), 'ShopProductViewModal'],
    ['that lacks a needed choice', withBread({ minAmount: 1, maxAmount: 2 }), 'ShopProductViewModal'],
    ['that is sold out', { is_active: false }, 'ShopProductViewModal'],
    ['that is a kit', { kit: { groups: [{ id: 'g', items: [] }] } }, 'ShopProductViewComboModal'],
  ])('puts a product %s into the cart at once, or opens its card', async (_what, more, sheet, before) => {
    let count = 2;
    cart.countProduct.mockImplementation(() => count);
    cart.handleAddItem.mockImplementation(() => count++);
    cart.getModifiersForProductId.mockReturnValue(before);
    const product = { ...soup, ...more };
    expect(await purchase.addAsProposed({ product, recommendSliderId: 7 })).toBe(!sheet);
    expect(nav.openModal.mock.calls).toEqual(sheet ? [[sheet, { product }]] : []);
    const bread = more.modifiers && { bread: { rye: 1, wheat: 0 } };
    const added = { product, recommendSliderId: 7, modifiers: { single: {}, groups: bread ?? {} } };
    expect(cart.handleAddItem.mock.calls).toEqual(sheet ? [] : [[added]]);
  });
});
