import { CUSTOM_ELEMENTS_SCHEMA } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { cartTestBed } from '../../../testing/cart-test-bed';
import type { ShopProduct } from '../../core/records/catalog';
import { SheetHandle } from '../../core/sheets/sheet-handle';
import { ShopCartService } from '../../order/cart/shop-cart-service';
import { OrderService } from '../../order/flow/order-service';
import { SheetFrame } from '../../ui/sheet/sheet-frame';
import { ShopProductViewModal } from './shop-product-view-modal';

const burger: ShopProduct = {
  id: 'burger',
  name: 'Бургер',
  price: 300,
  modifiers: { single: [{ id: 'cheese', name: 'Сыр', price: 50, maxAmount: 3, defaultAmount: 1 }] },
};
const sweets: ShopProduct = {
  id: 'sweets',
  name: 'Трюфели',
  price: 33.3,
  price_unit: 'г',
  price_factor: 100,
  quantity_min: 3,
  unit: 'кг',
};

describe('ShopProductViewModal', () => {
  const close = vi.fn();
  const setupOrderType = vi.fn();
  let cart: ShopCartService;

  beforeEach(() => {
    close.mockReset();
    setupOrderType.mockReset().mockResolvedValue(true);
    cartTestBed();
    TestBed.configureTestingModule({
      providers: [
        { provide: SheetHandle, useValue: { close } },
        { provide: OrderService, useValue: { setupOrderType } },
      ],
    });
    // The phone UI kit's elements need a real browser.
    TestBed.overrideComponent(SheetFrame, { set: { imports: [], schemas: [CUSTOM_ELEMENTS_SCHEMA] } });
    cart = TestBed.inject(ShopCartService);
  });

  function open(product: ShopProduct, inputs: object = {}) {
    const fixture = TestBed.createComponent(ShopProductViewModal);
    for (const [name, value] of Object.entries({ product, ...inputs })) {
      fixture.componentRef.setInput(name, value);
    }
    fixture.detectChanges();
    const element: HTMLElement = fixture.nativeElement;
    const text = (selector: string) =>
      element.querySelector(selector)?.textContent?.replace(/\s+/g, ' ').trim();
    const button = () => element.querySelector<HTMLButtonElement>('[data-action="place-product-to-cart"]');
    return {
      button: () => [text('[data-action="place-product-to-cart"]'), !button()!.disabled],
      count: () => text('.order output') ?? text('.order app-counter'),
      modifier: () => text('app-shop-product-modifiers output') ?? '0',
      async tap(selector: string, times = 1) {
        for (let tap = 0; tap < times; tap++) {
          element.querySelector<HTMLElement>(selector)!.click();
          await fixture.whenStable();
          fixture.detectChanges();
        }
      },
    };
  }
  const more = '[data-action="add-product-button"]';
  const less = '[data-action="remove-product-button"]';
  const toCart = '[data-action="place-product-to-cart"]';

  it('counts the dish with what is added to it, and puts it into the cart with the button only', async () => {
    const card = open(burger);
    await card.tap(`app-shop-product-modifiers ${more}`);
    await card.tap(`.order ${more}`, 2);
    expect(card.button()).toEqual(['В корзину за 1200 ₽', true]);
    expect(cart.countProduct('burger')).toBe(0);

    await card.tap(toCart);
    expect(cart.countProduct('burger')).toBe(3);
    expect(cart.getModifiersForProductId('burger')).toMatchObject({ single: { cheese: 2 } });
    expect(close).toHaveBeenCalledOnce();
  });

  it('shows what lies in the cart, and leaves it alone when the guest goes away', async () => {
    cart.add({ product: burger, count: 3, modifiers: { single: { cheese: 0 } } });
    const card = open(burger);
    expect([card.count(), card.modifier()]).toEqual(['3', '0']);
    await card.tap(`app-shop-product-modifiers ${more}`);
    await card.tap(`.order ${less}`, 2);
    expect([cart.countProduct('burger'), cart.getModifiersForProductId('burger')]).toMatchObject([
      3,
      { single: { cheese: 0 } },
    ]);

    await card.tap(toCart);
    expect([cart.countProduct('burger'), cart.getModifiersForProductId('burger')]).toMatchObject([
      1,
      { single: { cheese: 1 } },
    ]);
  });

  it('counts what was added to the dishes of a combo', async () => {
    const lunch: ShopProduct = {
      ...{ id: 'lunch', name: 'Обед', price: 500 },
      kit: { groups: [{ id: 'main', items: [burger] }] },
    };
    cart.add({
      product: lunch,
      count: 2,
      kit: { groups: { main: { id: 'burger', modifiers: { single: { cheese: 2 } } } } },
    });
    expect(open(lunch).button()).toEqual(['В корзину за 1200 ₽', true]);
  });

  it('sells weighed goods from their least amount on', async () => {
    const card = open(sweets);
    expect([card.count(), ...card.button()]).toEqual(['0.3 кг', 'В корзину за 99.9 ₽', true]);
    await card.tap(`.order ${less}`);
    expect([card.count(), ...card.button()]).toEqual(['0', 'В корзину за 0 ₽', false]);
    await card.tap(`.order ${more}`);
    expect(card.count()).toBe('0.3 кг');
  });

  it.each<[name: string, product: ShopProduct, button: [string, boolean]]>([
    ['isn’t sold', { ...burger, is_active: false }, ['Товар недоступен', false]],
    ['isn’t sold today', { ...burger, available_today: false }, ['Товар недоступен', false]],
    [
      'lacks something that is needed',
      {
        ...burger,
        modifiers: {
          groups: [{ id: 'g', name: 'Гарнир', minAmount: 1, maxAmount: 2, modifiers: [{ id: 'fries' }] }],
        },
      },
      ['В корзину за 300 ₽', false],
    ],
  ])('can’t be ordered when the dish %s', (_name, product, button) => {
    expect(open(product).button()).toEqual(button);
  });

  it('stays open, with nothing in the cart, when the guest settles no order type', async () => {
    setupOrderType.mockResolvedValue(false);
    await open(burger).tap(toCart);
    expect(cart.countProduct('burger')).toBe(0);
    expect(close).not.toHaveBeenCalled();
  });

  it('asks for a dish of a kit only what is added to it', async () => {
    const card = open(burger, { fromKit: true, chosenModifiers: { single: { cheese: 2 } } });
    await card.tap(`app-shop-product-modifiers ${more}`);
    await card.tap('button[footer]');
    expect(close).toHaveBeenCalledWith({ single: { cheese: 3 }, groups: {} });
    expect(cart.countProduct('burger')).toBe(0);
  });
});
