import { TestBed } from '@angular/core/testing';
import { cartTestBed } from '../../../testing/cart-test-bed';
import type { CalcedCart } from '../../core/records/cart';
import type { ShopProduct } from '../../core/records/catalog';
import { CartStateService } from '../cart-state/cart-state-service';
import { CartReadiness, type CartObstacle } from './cart-readiness';
import { ShopCartService } from './shop-cart-service';

const tea: ShopProduct = { id: 'tea', name: 'Чай', price: 90 };
const delivery: ShopProduct = { id: 'delivery', name: 'Доставка', price: 150, type: 3 };

describe('CartReadiness', () => {
  it.each<[CartObstacle | null, ShopProduct[], Partial<CalcedCart>, isSumFinal: boolean]>([
    [null, [tea, delivery], { canOrder: true }, true],
    ['empty', [delivery], { canOrder: false }, true],
    ['no answer', [tea], {}, false],
    ['inactive', [tea, { ...tea, id: 'cake', is_active: false }], { canOrder: true }, true],
    ['refused', [tea], { canOrder: false }, true],
  ])('%s', (obstacle, products, calculated, isSumFinal) => {
    cartTestBed();
    const state = TestBed.inject(CartStateService);
    const readiness = TestBed.inject(CartReadiness);
    products.forEach((product) => TestBed.inject(ShopCartService).add({ product }));
    state.setCalcedCart(calculated);
    expect([readiness.obstacle(), readiness.isSumFinal()]).toEqual([obstacle, isSumFinal]);

    state.setLoading(true);
    expect(readiness.isSumFinal()).toBe(false);
    if (obstacle === 'empty') return;
    expect(readiness.obstacle()).toBe('calculating');
    state.setLoadingOrder(true);
    expect(readiness.obstacle()).toBe('placing');
  });
});
