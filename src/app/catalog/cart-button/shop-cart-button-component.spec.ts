import { TestBed } from '@angular/core/testing';
import { provideAppStores } from '../../../testing/app-stores';
import { NavService } from '../../core/navigation/nav-service';
import { CartStateService } from '../../order/cart-state/cart-state-service';
import { OrderCartStateService } from '../../order/cart-state/order-cart-state-service';
import { OrderService } from '../../order/flow/order-service';
import { CartStore } from '../../order/params/cart-store';
import { MobileOrderService } from '../../order/table/mobile-order-service';
import { ShopCartButtonComponent } from './shop-cart-button-component';

describe('ShopCartButtonComponent', () => {
  const steps: string[] = [];
  let missing: string[];

  const holds = (sum: number) =>
    TestBed.inject(OrderCartStateService).setCart({ products: {}, count: sum, sum });

  function show(sum: number) {
    const step = (name: string, answer: unknown) => async () => {
      steps.push(name);
      missing = missing.filter((what) => what !== name);
      return answer;
    };
    TestBed.configureTestingModule({
      providers: [
        provideAppStores(),
        {
          provide: CartStore,
          useValue: {
            get isAddressEmpty() {
              return !!missing.length;
            },
          },
        },
        {
          provide: OrderService,
          useValue: { setupOrderType: step('type', true), setupAddress: step('address', 0) },
        },
        { provide: MobileOrderService, useValue: { isAllowToPay: step('table', true) } },
        { provide: NavService, useValue: { shopCart: step('cart', true) } },
      ],
    });
    holds(sum);
    const fixture = TestBed.createComponent(ShopCartButtonComponent);
    const button = () => (fixture.nativeElement as HTMLElement).querySelector('button');
    const sums = async (wait: number) => {
      await vi.advanceTimersByTimeAsync(wait);
      fixture.detectChanges();
      return button()?.querySelector('b')?.textContent.trim() ?? '';
    };
    return { button, sums };
  }

  beforeEach(() => {
    vi.useFakeTimers();
    steps.length = 0;
    missing = [];
  });
  afterEach(() => vi.useRealTimers());

  it('counts to each new sum, and goes when there is none', async () => {
    const { sums } = show(100);
    expect(await sums(0)).toMatch(/^100\s₽$/);
    holds(350.5);
    await sums(0);
    expect(await sums(100)).toMatch(/^125\s/);
    expect(await sums(1000)).toMatch(/^350.5\s/);
    TestBed.inject(CartStateService).setCalcedCart({ purchaseAmount: 347 });
    await sums(0);
    expect(await sums(400)).toMatch(/^347\s/);
    holds(0);
    await sums(0);
    expect(await sums(1000)).toBe('');
  });

  it('counts a sum of zero as none, however the platform writes it', async () => {
    const { sums } = show(100);
    const nothing = '0.00' as unknown as number;
    TestBed.inject(CartStateService).setCalcedCart({ purchaseAmount: nothing, paymentAmount: 90 });
    await sums(0);
    expect(await sums(1000)).toMatch(/^90\s/);
    TestBed.inject(CartStateService).setCalcedCart({ purchaseAmount: nothing, paymentAmount: nothing });
    await sums(0);
    expect(await sums(1000)).toMatch(/^100\s/);
  });

  it('asks for what the order lacks before it leads to the cart', async () => {
    missing = ['type', 'address'];
    const { button, sums } = show(100);
    await sums(0);
    button()!.click();
    button()!.click();
    await sums(0);
    expect(steps).toEqual(['table', 'type', 'address', 'cart']);
  });
});
