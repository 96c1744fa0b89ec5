/*
 * Checks the whole course of a logout, once with an open bill and once without. Each stub adds its
 * step to one list, so the comparison proves the order as well as the absence of further steps:
 * with a bill, not even the question is asked.
 */
import { TestBed } from '@angular/core/testing';
import { ApiService } from '../core/api/api-service';
import { AlertService } from '../core/dialogs/alert-service';
import { NavService } from '../core/navigation/nav-service';
import { AuthService } from '../core/session/auth-service';
import { CartStore } from '../order/params/cart-store';
import { OrderStateService } from '../order/table/order-state-service';
import { provideAppStores } from '../../testing/app-stores';
import { AccountExit } from './account-exit';

it.each([
  { orderId: 501, steps: ['RegDeskExitImpossible'] },
  { orderId: '', steps: ['asked', 'told', 'city', 'logged out'] },
])('whoever sits at a table with the order "$orderId" leaves by $steps', async ({ orderId, steps }) => {
  const taken: string[] = [];
  // The push gives the new length of the list, so the stubbed confirm answers with a truthy
  // number, which counts as a yes.
  const step = (name: string) => async () => taken.push(name);
  TestBed.configureTestingModule({
    providers: [
      provideAppStores(),
      { provide: AlertService, useValue: { confirm: step('asked') } },
      { provide: ApiService, useValue: { logout: step('told') } },
      { provide: AuthService, useValue: { logoutWithReload: step('logged out') } },
      { provide: CartStore, useValue: { clearCityId: step('city') } },
      { provide: NavService, useValue: { openModal: async (id: string) => taken.push(id) } },
    ],
  });
  const table = TestBed.inject(OrderStateService);
  // The desk is set in both cases; the empty order id alone makes the bill count as closed.
  table.setDeskNumber(7);
  table.setOrderId(orderId);
  await TestBed.inject(AccountExit).logout();
  expect(taken).toEqual(steps);
});
