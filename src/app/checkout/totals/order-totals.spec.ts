/*
 * Fills a cart, lets a mocked platform calculate it, and reads the rows of OrderTotals before and
 * after. The same state is read as the cart shows it and as the checkout does, since they differ
 * in the charges and in the sign of progress.
 */
import { TestBed } from '@angular/core/testing';
import { cartTestBed } from '../../../testing/cart-test-bed';
import { ShopCartService } from '../../order/cart/shop-cart-service';
import { OrderTotals } from './order-totals';

const tea = { id: 'tea', name: 'Чай', price: 300 };
/**
 * This has to count as a charge, not as a dish: with it among the items, two teas are still 2
 * positions.
 */
const delivery = { id: 'delivery', name: 'Доставка', price: 200, type: 3 };

describe('OrderTotals', () => {
  // Creates the component anew for each call, so one test can look at both pages.
  async function rows(page: 'cart' | 'order') {
    const totals = TestBed.createComponent(OrderTotals);
    totals.componentRef.setInput('page', page);
    await totals.whenStable();
    const element = totals.nativeElement as HTMLElement;
    return Array.from(element.querySelectorAll('dl > div'), (row) =>
      row.textContent.replaceAll('\u00a0', ' ').trim(),
    );
  }

  it('says what is taken off and what is added, and what is left to pay', async () => {
    const { api } = cartTestBed();
    const cart = TestBed.inject(ShopCartService);
    cart.add({ product: tea, count: 2 });
    // Nothing is calculated yet: 2 × 300 = 600 comes from the cart itself, and the payment is
    // still a '…'.
    expect(await rows('cart')).toEqual(['Позиций: 2', 'Сумма заказа: 600 ₽', 'Итого к оплате: … ₽']);
    // A sign of progress stands in place of the first sum.
    expect(await rows('order')).toEqual(['Позиций:', 'Сумма заказа: 600 ₽', 'Итого к оплате: … ₽']);

    // 601 is no sum the cart would reach by itself, so seeing it proves that the platform's figure
    // wins. It also adds up: 601 - 60 - 80 + 149 = 610.
    api.shopCalcCart.mockResolvedValue({
      items: [
        { product: tea, count: 2, amount: 540 },
        { product: delivery, count: 1, amount: 149 },
      ],
      ...{ canOrder: true, purchaseAmount: 601, discountTesmaro: 60, writeOffBonus: 80, paymentAmount: 610 },
    });
    await cart.remoteCalcCart();
    const first = ['Позиций: 2', 'Сумма заказа: 601 ₽', 'Скидка: -60 ₽', 'Оплата бонусами: -80 ₽'];
    expect(await rows('cart')).toEqual([...first, 'Итого к оплате: 610 ₽']);
    expect(await rows('order')).toEqual([...first, 'Доставка: 149 ₽', 'Итого к оплате: 610 ₽']);
  });

  it('counts goods by their weight, and no sum of "0.00" or null', async () => {
    const { api } = cartTestBed();
    const cart = TestBed.inject(ShopCartService);
    cart.add({ product: tea, count: 1.2 });
    api.shopCalcCart.mockResolvedValue({
      items: [
        { product: tea, count: 1.2, amount: 360 },
        { product: delivery, count: 1, amount: 149 },
      ],
      ...{
        canOrder: true,
        purchaseAmount: null,
        paymentAmount: null,
        discountTesmaro: '0.00',
        writeOffBonus: '0.00',
      },
    });
    await cart.remoteCalcCart();
    // With null for the purchase, the dishes are summed up without the delivery, which leaves 360.
    // A payment of null remains '…', as nothing here can stand in for it.
    expect(await rows('cart')).toEqual(['Позиций: 1.2', 'Сумма заказа: 360 ₽', 'Итого к оплате: … ₽']);
  });
});
