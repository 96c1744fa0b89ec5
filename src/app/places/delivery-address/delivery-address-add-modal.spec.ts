import { CUSTOM_ELEMENTS_SCHEMA } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideAppStores } from '../../../testing/app-stores';
import { ApiService } from '../../core/api/api-service';
import { AlertService } from '../../core/dialogs/alert-service';
import { SheetHandle } from '../../core/sheets/sheet-handle';
import { DeliveryAddressesStore } from '../../order/place/delivery-addresses-store';
import { SheetFrame } from '../../ui/sheet/sheet-frame';
import { DeliveryAddressAddModal } from './delivery-address-add-modal';

describe('DeliveryAddressAddModal', () => {
  const close = vi.fn();
  const error = vi.fn();
  const load = vi.fn();
  const shippingAddressAdd = vi.fn();

  beforeEach(() => [close, error, load, shippingAddressAdd].forEach((mock) => mock.mockReset()));

  async function open() {
    TestBed.configureTestingModule({
      providers: [
        provideAppStores(),
        { provide: AlertService, useValue: { error } },
        { provide: ApiService, useValue: { shippingAddressAdd } },
        { provide: DeliveryAddressesStore, useValue: { load } },
        { provide: SheetHandle, useValue: { close } },
      ],
    });
    // The phone UI kit's elements need a real browser.
    TestBed.overrideComponent(SheetFrame, { set: { imports: [], schemas: [CUSTOM_ELEMENTS_SCHEMA] } });
    const fixture = TestBed.createComponent(DeliveryAddressAddModal);
    await fixture.whenStable();
    const element = fixture.nativeElement as HTMLElement;
    return {
      async fill(fields: Record<string, string>) {
        for (const [name, value] of Object.entries(fields)) {
          const field = element.querySelector<HTMLInputElement>(`#address-${name}`)!;
          field.value = value;
          field.dispatchEvent(new Event('input'));
        }
        await fixture.whenStable();
      },
      async save() {
        element.querySelector('button')!.click();
        await fixture.whenStable();
      },
    };
  }

  it('sends every field, once, and tells that there is an address more', async () => {
    const form = await open();
    let answer!: () => void;
    shippingAddressAdd.mockReturnValue(new Promise<void>((resolve) => (answer = resolve)));
    await form.fill({ city: 'тУЛА', street: 'ЛЕНИНА', house: '5', bld: '2', str: '1' });
    await form.fill({ apartment: '10', porch: '3', level: '4', 'door-phone': '10К' });
    await form.save();
    await form.save();
    expect(close).not.toHaveBeenCalled();
    answer();
    await vi.waitFor(() => expect(close).toHaveBeenCalledExactlyOnceWith(true));
    expect(load).toHaveBeenCalledExactlyOnceWith(true);
    expect(shippingAddressAdd).toHaveBeenCalledExactlyOnceWith({
      ...{ city: 'Тула', street: 'Ленина', house: '5', bld: '2', str: '1' },
      ...{ apartment: '10', porch: '3', level: '4', door_phone: '10К' },
      address_for_geocode: 'Тула, Ленина 5к2с1',
    });
  });

  it('asks for what is missing, and stays open when the platform refuses', async () => {
    const form = await open();
    await form.fill({ city: 'Тула', street: 'Ленина' });
    await form.save();
    expect(error).toHaveBeenLastCalledWith(expect.stringContaining('"Дом"'));
    expect(shippingAddressAdd).not.toHaveBeenCalled();

    const refusal = { success: false, error_description: 'Нет такого дома' };
    shippingAddressAdd.mockRejectedValue(refusal);
    await form.fill({ house: '500' });
    await form.save();
    await vi.waitFor(() => expect(error).toHaveBeenLastCalledWith(refusal));
    expect(close).not.toHaveBeenCalled();
  });
});
