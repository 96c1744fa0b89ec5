/*
 * Checks how products are looked up by id in the platform's catalogue reply, and when the guest
 * hears of a failure. The API, the alert and the order parameters are replaced, so a test can
 * compare the exact request sent and the exact messages shown. The router is a plain object whose
 * url a test changes to play a guest who has left the page.
 */
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { ApiService } from '../../core/api/api-service';
import { AlertService } from '../../core/dialogs/alert-service';
import { VariablesStateService } from '../../core/texts/variables-state-service';
import { OrderService } from '../flow/order-service';
import { ShowcaseService } from '../params/showcase-service';
import { StatefullService } from '../state/statefull-service';
import { CatalogueService } from './catalogue-service';

/**
 * The price comes as a text; a product that is looked up has it as the number 500.
 */
const pizza = { id: '7', name: 'Пицца', price: '500' };
/**
 * Beside the one category with products stand a flag, a category without products and a null. The
 * lookup has to pass over all three without failing.
 */
const reply = {
  success: true,
  1: { id: '1', name: 'Пусто' },
  2: null,
  3: { id: '3', name: 'Пицца', products: { 7: pizza } },
};

describe('CatalogueService', () => {
  const productList = vi.fn();
  const error = vi.fn();
  const set = vi.fn();
  const router = { url: '/shop/cart' };
  let catalogue: CatalogueService;

  beforeEach(() => {
    vi.resetAllMocks();
    TestBed.configureTestingModule({
      providers: [
        { provide: ApiService, useValue: { productList } },
        { provide: AlertService, useValue: { error } },
        { provide: Router, useValue: router },
        { provide: StatefullService, useValue: { set } },
        { provide: ShowcaseService, useValue: { menuShowCaseId: 4 } },
        { provide: VariablesStateService, useValue: { getVariable: (key: string) => key } },
        {
          provide: OrderService,
          useValue: {
            // Without an argument the sale point is given. Were the service to pass false,
            // order_time would turn up in the request and the comparison below would fail.
            getOrderParams: (bySalePoint = true) =>
              bySalePoint ? { physical_sale_point_id: 12 } : { order_time: '2024-3-5 9:05' },
          },
        },
      ],
    });
    catalogue = TestBed.inject(CatalogueService);
  });

  it('finds a product in any showcase, or says nothing', async () => {
    productList.mockResolvedValue(reply);
    expect(await catalogue.getProductFromProductId('7', 5)).toMatchObject({ name: 'Пицца', price: 500 });
    // Without a showcase the request is empty, not one with an empty id. A missing product is no
    // error here, just undefined.
    expect(await catalogue.getProductFromProductId('8')).toBeUndefined();
    expect(productList.mock.calls).toEqual([[{ product_showcase_id: 5 }], [{}]]);
  });

  it('finds a product as the order can have it, and tells when it has none or can’t look', async () => {
    productList.mockResolvedValue(reply);
    expect(await catalogue.getProductForOrder(7)).toMatchObject({ id: '7' });
    expect(set).toHaveBeenCalledWith({ showcase_id: 4 });
    expect(productList).toHaveBeenCalledWith({
      physical_sale_point_id: 12,
      product_showcase_id: 4,
    });
    expect(error).not.toHaveBeenCalled();
    expect(await catalogue.getProductForOrder('8')).toBeUndefined();
    productList.mockRejectedValue({ error_description: 'Нет связи' });
    expect(await catalogue.getProductForOrder('7')).toBeUndefined();
    // getVariable gives back its key, so the first message is the key itself. The second is the
    // rejected value, passed on unchanged.
    const told = [['shop.product.notFoundError'], [{ error_description: 'Нет связи' }]];
    expect(error.mock.calls).toEqual(told);

    // This request is sent at once and still meets the rejection set above, while the next one
    // gets the reply without product 8. Both have noted '/shop/cart' before the url changes, so
    // neither the failure nor the missing product is told, and the messages stay at two.
    const names = catalogue.getNamesForOrder();
    productList.mockResolvedValue(reply);
    const missing = catalogue.getProductForOrder('8');
    router.url = '/shop/order';
    expect(await Promise.all([names, missing])).toEqual([undefined, undefined]);
    expect(error.mock.calls).toEqual(told);
  });
});
