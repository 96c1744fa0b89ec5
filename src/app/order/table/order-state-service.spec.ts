/*
 * Follows a registration through the real store, from a saved state that is loaded to the moment
 * the guest leaves the table.
 */
import { TestBed } from '@angular/core/testing';
import { Store } from '@ngrx/store';
import { provideAppStores } from '../../../testing/app-stores';
import { OrderStateService } from './order-state-service';

describe('OrderStateService', () => {
  it('takes the registration of the last run, and drops it when the guest leaves the table', () => {
    TestBed.configureTestingModule({ providers: [provideAppStores()] });
    const table = TestBed.inject(OrderStateService);
    // Incomplete on purpose: the missing title has to come from the defaults.
    const state = {
      deskNumber: 7,
      orderId: 40,
      isAddOrderAllow: true,
      physicalSalePoint: { id: 5, name: 'Кафе' },
    };
    expect(table.getIsMobileOrderActive()).toBe(false);

    // The type is written out as createActionGroup builds it, from the source and the name of the
    // event.
    TestBed.inject(Store).dispatch({ type: '[Order] Load state', state });
    expect(table.getIsMobileOrderActive()).toBe(true);
    expect(table.getOrderState()).toMatchObject({ ...state, deskTitle: '' });

    table.clearRegisteredDesk();
    expect(table.getIsMobileOrderActive()).toBe(false);
    expect(table.getOrderId()).toBe('');
    expect(table.getPhysicalSalePoint()).toBeNull();
    // The one field that leaving a table doesn't reset.
    expect(table.getOrderState().isAddOrderAllow).toBe(true);
  });
});
