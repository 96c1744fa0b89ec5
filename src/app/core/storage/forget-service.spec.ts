/*
 * Fills the browser's store with entries of a buyer, an organisation and the device, forgets one
 * group, and compares all that is left. The settings are loaded before the first step, so that
 * memory is checked as well as the device. Callbacks registered by others run in the same pass,
 * and one that fails must not stop the rest.
 */
import { TestBed } from '@angular/core/testing';
import { ForgetService } from './forget-service';
import { SettingsService } from './settings-service';

describe('ForgetService', () => {
  // Includes replies under the bare endpoint name, and codeTemplateHtml, which has no prefix and
  // is therefore removed by a step of its own.
  const ofBuyer = {
    'org_buyer-info_{}': '{}',
    'org_buyer-info': '{}',
    'org_order-code-generate': '{}',
    'org_purchase-info_{"purchase_id":1}': '{}',
    'org_main-page_{}': '{}',
    org_cart: '{"products":[]}',
    org_lastDeliveryAddresses: '{}',
    org_lastSalePoints: '{}',
    codeTemplateHtml: '[]',
  };
  const ofOrganization = { 'org_app-start_{}': '{}', 'org_app-start': '{}', 'org_main-menu_{}': '{}' };
  const ofDevice = { org_token: 'abc', org_isClientBuyerLogin: 'true', country: 'RU', AppState: '{}' };

  let forget: ForgetService;
  let settings: SettingsService;

  beforeEach(async () => {
    localStorage.clear();
    window.ORGANIZATION_ID = 'org';
    Object.assign(localStorage, { ...ofBuyer, ...ofOrganization, ...ofDevice });
    TestBed.resetTestingModule();
    settings = TestBed.inject(SettingsService);
    // Without this the cart would never have been in memory, and finding it undefined later would
    // prove nothing.
    await settings.ready();
    forget = TestBed.inject(ForgetService);
  });

  it('forgets a buyer', async () => {
    await forget.forgetBuyer();
    expect({ ...localStorage }).toEqual({ ...ofOrganization, ...ofDevice });
    expect(settings.get('cart')).toBeUndefined();
  });

  it('forgets an organisation with its buyer', async () => {
    await forget.forgetOrganization();
    expect({ ...localStorage }).toEqual(ofDevice);
  });

  it('runs what others registered, and goes on when something of it fails', async () => {
    const error = vi.spyOn(console, 'error').mockImplementation(() => {});
    const buyer = vi.fn(() => Promise.reject(new Error('broken')));
    const organization = vi.fn();
    forget.onForgetBuyer(buyer);
    forget.onForgetOrganization(organization);

    await forget.forgetBuyer();
    expect(buyer).toHaveBeenCalledOnce();
    expect(organization).not.toHaveBeenCalled();
    expect(localStorage.getItem('org_cart')).toBeNull();

    await forget.forgetOrganization();
    // Forgetting the organisation runs the buyer's callbacks too, so the broken one runs and is
    // logged a second time.
    expect(buyer).toHaveBeenCalledTimes(2);
    expect(organization).toHaveBeenCalledOnce();
    expect(error).toHaveBeenCalledTimes(2);
    error.mockRestore();
  });
});
