/*
 * Checks what the customer service derives from its stored fields: the full name, the phone as
 * shown, and whether the name meets the shop's settings. Values go in through the setters and the
 * settings store, and the results are read back from the same service.
 */
import { TestBed } from '@angular/core/testing';
import { provideAppStores } from '../../../testing/app-stores';
import { ShopSettingsStore } from '../settings/shop-settings-store';
import { OrderParamsUserInfoStateService } from './order-params-user-info-state-service';

describe('OrderParamsUserInfoStateService', () => {
  let customer: OrderParamsUserInfoStateService;

  beforeEach(() => {
    TestBed.configureTestingModule({ providers: [provideAppStores()] });
    customer = TestBed.inject(OrderParamsUserInfoStateService);
  });

  it('joins the parts of the name that are there', () => {
    customer.setName('Анна');
    expect(customer.getFullName()).toBe('Анна');
    customer.setSurname('Орлова');
    customer.setMiddleName('Ильинична');
    expect(customer.getFullName()).toBe('Орлова Анна Ильинична');
  });

  // Eleven digits are split 1-3-3-2-2; the ten digits and the empty string don't fit that pattern
  // and come back unchanged.
  it.each([
    ['79123456789', '+7 (912) 345-67-89'],
    ['9123456789', '9123456789'],
    ['', ''],
  ])('shows the phone %j as %j', (phone, shown) => {
    customer.setPhone(phone);
    expect(customer.getFormattedPhone()).toBe(shown);
  });

  it('misses only what the shop requires', () => {
    customer.setName('Анна');
    TestBed.inject(ShopSettingsStore).setData({ customer_name_is_required: true });
    expect(customer.checkValidFullName()).toBe(true);
    const surname = { customer_surname_is_required: true, customer_surname_is_active: true };
    TestBed.inject(ShopSettingsStore).setData(surname);
    expect(customer.checkValidFullName()).toBe(false);
    const middleName = { customer_middle_name_is_required: true, customer_middle_name_is_active: true };
    TestBed.inject(ShopSettingsStore).setData(middleName);
    expect(customer.checkValidFullName()).toBe(false);
    // The surname is still empty here, so the result also relies on setData replacing the earlier
    // record. The service reads the required flag alone; that an inactive field isn't required has
    // to come from the settings store.
    TestBed.inject(ShopSettingsStore).setData({ ...middleName, customer_middle_name_is_active: false });
    expect(customer.checkValidFullName()).toBe(true);
  });
});
