/*
 * Runs the showcase decision with real settings and cart stores, while login, sheets, questions
 * and the order are fakes. Each test presses a button through the press helper and then checks the
 * answer, the order of side effects and what the stores hold. The starting point is a filled cart
 * of showcase 2, and showcase 3 stands for a preorder.
 */
import { TestBed } from '@angular/core/testing';
import { provideAppStores } from '../../../testing/app-stores';
import { OrgService } from '../../core/brands/org-service';
import { AlertService } from '../../core/dialogs/alert-service';
import { NavService } from '../../core/navigation/nav-service';
import type { Id } from '../../core/records/common';
import { AuthService } from '../../core/session/auth-service';
import { CartStateService } from '../cart-state/cart-state-service';
import { OrderReset } from '../params/order-reset';
import { ShopSettingsStore } from '../settings/shop-settings-store';
import { DeliveryOverrideService } from './delivery-override-service';
import { OrderService } from './order-service';

describe('DeliveryOverrideService', () => {
  // The service gets this same object and reads the flag on each press, so a test can switch it
  // after the service has been created.
  const rules = { showcaseDecidesOrderType: true };
  const suggestLoginIfUnlogged = vi.fn();
  const openModal = vi.fn();
  const askUser = vi.fn();
  const alert = vi.fn();
  const steps: string[] = [];
  const order = {
    isCartEmpty: vi.fn(),
    setBrandIdByShowCaseId: (id: number) => steps.push(`brand of ${id}`),
  };
  const reset = { clear: () => steps.push('clear') };

  let service: DeliveryOverrideService;
  let settings: ShopSettingsStore;
  let choices: CartStateService;

  beforeEach(() => {
    // The fakes close over this array, so it is emptied in place and not replaced.
    steps.length = 0;
    rules.showcaseDecidesOrderType = true;
    suggestLoginIfUnlogged.mockReset().mockResolvedValue(true);
    openModal.mockReset().mockResolvedValue(true);
    askUser.mockReset();
    alert.mockReset();
    // A filled cart is the default, so a change of type leads to the question unless a test says
    // otherwise.
    order.isCartEmpty.mockReset().mockReturnValue(false);
    TestBed.configureTestingModule({
      providers: [
        provideAppStores(),
        { provide: OrgService, useValue: { rules } },
        { provide: AuthService, useValue: { suggestLoginIfUnlogged } },
        { provide: NavService, useValue: { openModal } },
        { provide: AlertService, useValue: { askUser, alert } },
        { provide: OrderService, useValue: order },
        { provide: OrderReset, useValue: reset },
      ],
    });
    service = TestBed.inject(DeliveryOverrideService);
    settings = TestBed.inject(ShopSettingsStore);
    choices = TestBed.inject(CartStateService);
    const none = { showcases: [], type: 'time' } as const;
    const delivery_override = {
      delivery: none,
      takeaway: none,
      preorder: { showcases: [3], type: 'interval' },
    } as const;
    settings.setData({
      delivery_type: 'time',
      delivery_payment_groups: [
        { sale_point_ids: [], delivery_override: structuredClone(delivery_override) as never },
      ],
    });
    choices.setShowCaseIdFromBtn(2);
  });

  // With the defaults, the press goes from showcase 2 to 3 and from type 20 to 30, which needs the
  // question about the cart.
  const press = (showCaseId: Id | null = 3, currentType = 20, action = 'shop') =>
    service.findDeliveryType(showCaseId, action, currentType);

  it('lets other brands, other actions, the same showcase and buttons without one pass', async () => {
    expect(await press(3, 20, 'content_item')).toBe(true);
    // The text "2" and the stored number 2 count as the same id, so the button passes without a
    // login.
    expect(await press('2')).toBe(true);
    expect(await press(null)).toBe(true);
    rules.showcaseDecidesOrderType = false;
    expect(await press()).toBe(true);
    expect(suggestLoginIfUnlogged).not.toHaveBeenCalled();
  });

  it('changes nothing when the guest keeps the current cart', async () => {
    askUser.mockResolvedValue('cancel');
    expect(await press()).toBe(false);
    expect(steps).toEqual([]);
    expect(choices.showCaseIdFromBtn).toBe(2);
    expect(settings.delivery_type).toBe('time');
  });

  it('asks once, however often the button is pressed', async () => {
    askUser.mockResolvedValue('new');
    // Both presses start before the question is answered. The second finds the action busy, gets
    // no result, and that becomes false.
    expect(await Promise.all([press(), press()])).toEqual([true, false]);
    expect(askUser).toHaveBeenCalledOnce();
  });

  it('begins a new order in an empty cart, and with the brand of the new showcase', async () => {
    askUser.mockResolvedValue('new');
    expect(await press()).toBe(true);
    // The cart is cleared before the new showcase's brand is set; the recorded order guards that
    // sequence.
    expect(steps).toEqual(['clear', 'brand of 3']);
    expect(choices.showCaseIdFromBtn).toBe(3);
    expect(settings.delivery_type).toBe('interval');
    const inputs = { isSmall: true, orderType: expect.objectContaining({ code: 30, name: 'Предзаказ' }) };
    expect(openModal).toHaveBeenCalledWith('OrderParamsModal', inputs);
  });

  it('asks no question about a cart of the same type, and opens the sheet until it is confirmed', async () => {
    openModal.mockResolvedValueOnce(undefined);
    // The first sheet closes without a confirmation, so showcase 3 isn't remembered and the second
    // press opens it again. Once confirmed, the third press meets a known showcase and passes with
    // no sheet, hence two openings for three presses.
    expect([await press('3', 30), await press('3', 30), await press('3', 30)]).toEqual([false, true, true]);
    expect(openModal).toHaveBeenCalledTimes(2);
    expect(askUser).not.toHaveBeenCalled();
  });

  it('tells why a showcase sells nothing', async () => {
    // No list holds showcase 9. The lookup throws, its message goes to the alert, and the press
    // ends before any sheet.
    expect(await press(9)).toBe(false);
    expect(alert).toHaveBeenCalledWith('Ошибка', 'Данная витрина не подключена ни к одному типу доставки');
    expect(openModal).not.toHaveBeenCalled();
  });
});
