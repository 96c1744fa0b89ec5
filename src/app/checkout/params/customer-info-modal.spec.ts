/*
 * Drives the rendered form as a guest would, through its inputs and its submit event, and then
 * checks what reached the order, the faked platform calls and the sheet. Each test starts from the
 * same stored name and phone; settings, phone mask or country are changed before the form is
 * opened, because the form reads the stored values and the mask while it is being created.
 */
import { TestBed } from '@angular/core/testing';
import { provideIonicAngular } from '@ionic/angular/provide';
import { cartTestBed } from '../../../testing/cart-test-bed';
import { PhoneCountryService } from '../../core/phone/phone-country-service';
import { ValidateService } from '../../core/phone/validate-service';
import { SheetHandle } from '../../core/sheets/sheet-handle';
import { OrderParamsUserInfoStateService } from '../../order/customer/order-params-user-info-state-service';
import { ShopSettingsStore } from '../../order/settings/shop-settings-store';
import { CustomerInfoModal } from './customer-info-modal';

describe('CustomerInfoModal', () => {
  const sheet = { close: vi.fn() };
  // The profile has a surname while the order has none, which lets the tests see whether an empty
  // field would wipe it.
  const profile = { id: 1, name: 'Аня', surname: 'Лисицына', phone: '79991234567', email: 'a@b.ru' };
  const api = { buyerInfo: vi.fn(async () => profile), buyerUpdate: vi.fn() };
  let customer: OrderParamsUserInfoStateService;

  beforeEach(() => {
    // The fakes are shared by all tests, so their recorded calls must go; buyerInfo keeps
    // answering with the profile.
    vi.clearAllMocks();
    Object.assign(cartTestBed().api, api);
    // Providers have to be complete before the first inject below, since that fixes the test
    // module.
    TestBed.configureTestingModule({
      providers: [provideIonicAngular(), { provide: SheetHandle, useValue: sheet }],
    });
    customer = TestBed.inject(OrderParamsUserInfoStateService);
    customer.setName('Аня');
    customer.setPhone('79991234567');
    // The surname is required here but not active. The first test expects a form that can be sent
    // without it.
    TestBed.inject(ShopSettingsStore).setData({
      customer_name_is_active: true,
      customer_name_is_required: true,
      customer_surname_is_required: true,
    });
  });

  async function open() {
    const modal = TestBed.createComponent(CustomerInfoModal);
    await modal.whenStable();
    // Looks the input up anew at each call, so it reads what is rendered at that moment. The index
    // counts only inputs of the same type.
    const field = (type: string, index = 0): HTMLInputElement =>
      modal.nativeElement.querySelectorAll(`input[type=${type}]`)[index];
    return {
      canApply: () => !modal.nativeElement.querySelector('button[type=submit]').disabled,
      phone: () => field('tel').value,
      phonePlaceholder: () => field('tel').placeholder,
      // Replaces the whole text at once. Setting a value by script fires no event, so the input
      // event is sent by hand.
      fill: async (type: string, text: string, index = 0) => {
        field(type, index).value = text;
        field(type, index).dispatchEvent(new Event('input'));
        await modal.whenStable();
      },
      /** One sign after the other, as a keyboard does. */
      type: async (text: string) => {
        const input = field('tel');
        input.focus();
        for (const data of text) {
          const event = { data, inputType: 'insertText', bubbles: true, cancelable: true };
          // A false result means that a listener cancelled the event, as a mask does when it
          // refuses the sign or writes the text itself. Inserting it here as well would then be
          // wrong.
          if (!input.dispatchEvent(new InputEvent('beforeinput', event))) continue;
          // Stands in for the browser's own insertion: it replaces the selection and leaves the
          // cursor behind the new sign, where the next one belongs.
          input.setRangeText(data, input.selectionStart!, input.selectionEnd!, 'end');
          input.dispatchEvent(new InputEvent('input', event));
        }
        await modal.whenStable();
      },
      apply: async () => {
        modal.nativeElement.querySelector('form').dispatchEvent(new Event('submit'));
        await modal.whenStable();
      },
    };
  }

  it('takes a new name over into the profile of this moment, of which a hidden field takes nothing away', async () => {
    const form = await open();
    expect([form.phone(), form.canApply()]).toEqual(['+7 (999) 123-45-67', true]);
    await form.fill('text', '');
    expect(form.canApply()).toBe(false);
    // The sign and the digit are gone before the name is saved: both the profile and the order are
    // expected to get Анна.
    await form.fill('text', 'Анна-1');
    await form.apply();

    expect(api.buyerInfo).toHaveBeenCalledWith(true);
    // The surname Лисицына from the profile survives, although the order's own surname is empty.
    expect(api.buyerUpdate).toHaveBeenCalledWith({ ...profile, name: 'Анна' });
    expect([customer.getName(), customer.getSurname(), customer.getPhone()]).toEqual([
      'Анна',
      '',
      '79991234567',
    ]);
    expect(sheet.close).toHaveBeenCalledWith(true);
  });

  it('saves no profile of which the platform tells nothing: that would be an empty one', async () => {
    // The failed update is caught and logged by the form, so the expected message is kept out of
    // the test output.
    vi.spyOn(console, 'error').mockImplementation(() => {});
    // Holds for one call only: an answer without a buyer in it.
    api.buyerInfo.mockResolvedValueOnce({ success: true } as never);
    const form = await open();
    await form.fill('text', 'Анна');
    await form.apply();
    expect(customer.getName()).toBe('Анна');
    expect(api.buyerUpdate).not.toHaveBeenCalled();
  });

  it('takes every part of the name over into the order', async () => {
    TestBed.inject(ShopSettingsStore).setData({
      customer_surname_is_active: true,
      customer_name_is_active: true,
      customer_middle_name_is_active: true,
    });
    const form = await open();
    // Fills the three fields by their place on the form; the full name is expected in the same
    // order.
    for (const [index, text] of ['Лисицына', 'Анна', 'Ильинична'].entries()) {
      await form.fill('text', text, index);
    }
    await form.apply();
    expect(customer.getFullName()).toBe('Лисицына Анна Ильинична');
  });

  it('takes a first 8 for the way into the number, and refuses one that nobody has', async () => {
    const form = await open();
    await form.fill('tel', '');
    // Eleven digits are typed, and the leading 8 gives way to the mask's +7, which leaves 999
    // 555-44-33.
    await form.type('89995554433');
    expect([form.phone(), form.canApply()]).toEqual(['+7 (999) 555-44-33', true]);
    // A stored number that fails validation isn't put into the field, so the second form opens
    // without a phone and can't be applied.
    customer.setPhone('78999555443');
    expect((await open()).canApply()).toBe(false);
  });

  it('asks the platform nothing when only the phone is another one', async () => {
    const form = await open();
    await form.fill('tel', '+7 (900) 765-43-21');
    await form.apply();
    expect(api.buyerInfo).not.toHaveBeenCalled();
    expect(customer.getPhone()).toBe('79007654321');
  });

  it("goes by the numbers of the guest's country", async () => {
    TestBed.inject(ValidateService).setPhoneMask('+375 (**) ***-**-**');
    const form = await open();
    // The stored number begins with 7 and doesn't fit the +375 mask, so the field starts empty.
    expect([form.phone(), form.canApply()]).toEqual(['', false]);
    // One digit short: 11 of the 12 that the mask asks for.
    await form.fill('tel', '+375 (29) 123-45-6');
    expect(form.canApply()).toBe(false);
    await form.fill('tel', '+375 (29) 123-45-67');
    expect(form.canApply()).toBe(true);
  });

  it('cuts no number to fit when the country has no mask', async () => {
    const uzbekistan = { code: 'UZ', name: 'Узбекистан', phone_code: '998', mask: '' };
    await TestBed.inject(PhoneCountryService).choose(uzbekistan);
    customer.setPhone('998907654321');
    const form = await open();
    expect([form.phone(), form.canApply()]).toEqual(['+998907654321', true]);
    await form.fill('tel', '');
    expect([form.phonePlaceholder(), form.canApply()]).toEqual(['Введите номер телефона', false]);
    // Without a mask the space stays and the hyphen is dropped. The order then gets the digits
    // alone, and these 8 are enough to be accepted.
    await form.type('+998 90-111');
    expect(form.phone()).toBe('+998 90111');
    await form.apply();
    expect(customer.getPhone()).toBe('99890111');
  });
});
