import { TestBed } from '@angular/core/testing';
import { provideAppStores } from '../../../testing/app-stores';
import { ShopCartService } from '../../order/cart/shop-cart-service';
import { OrderService } from '../../order/flow/order-service';
import { ShopSettingsStore } from '../../order/settings/shop-settings-store';
import { productRows } from './product-rows';

it.each([
  [false, ['Суп', 'Борщ', 'Уха']],
  [true, ['Суп', 'Борщ']],
])('what is not on sale is hidden: %s', (hide_inactive_products, names) => {
  TestBed.configureTestingModule({
    providers: [
      provideAppStores(),
      { provide: ShopCartService, useValue: {} },
      { provide: OrderService, useValue: {} },
    ],
  });
  TestBed.inject(ShopSettingsStore).setData({ hide_inactive_products });
  const toRows = TestBed.runInInjectionContext(productRows);
  const soup = { id: '1', name: 'Суп', price: 300 };
  const rows = toRows([
    soup,
    { ...soup, name: 'Борщ', active: true },
    { ...soup, name: 'Уха', active: false },
  ]);
  expect(rows.map(({ name }) => name)).toEqual(names);
});
