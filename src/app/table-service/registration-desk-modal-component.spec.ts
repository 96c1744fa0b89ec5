/*
 * Drives the registration sheet through its real template, with scanner, registration and sheet
 * handle replaced by mocks. One test follows repeated scans until the desk is registered, the
 * other the typed code after the camera has failed. Both start from open(), which hands back the
 * element and a way to tap.
 */
import { TestBed } from '@angular/core/testing';
import { PlatformService } from '../core/platform/platform-service';
import { SheetHandle } from '../core/sheets/sheet-handle';
import { VariablesStateService } from '../core/texts/variables-state-service';
import { MobileOrderService } from '../order/table/mobile-order-service';
import { QrScanner } from './qr-scanner';
import { RegistrationDeskModalComponent } from './registration-desk-modal-component';

describe('RegistrationDeskModalComponent', () => {
  const registerDesk = vi.fn();
  const scan = vi.fn();
  const close = vi.fn();

  async function open() {
    // The platform claims to be native, and texts come back as their own keys, so no brand texts
    // have to be loaded.
    TestBed.configureTestingModule({
      providers: [
        { provide: MobileOrderService, useValue: { registerDesk } },
        { provide: PlatformService, useValue: { isNativePlatform: () => true } },
        { provide: QrScanner, useValue: { scan } },
        { provide: SheetHandle, useValue: { close } },
        { provide: VariablesStateService, useValue: { getVariable: (key: string) => key } },
      ],
    });
    const sheet = TestBed.createComponent(RegistrationDeskModalComponent);
    await sheet.whenStable();
    const element = sheet.nativeElement as HTMLElement;
    return {
      element,
      // Clicks the first app button in the sheet and waits until the promises and the rendering it
      // set off have settled.
      tapButton: async () => {
        element.querySelector<HTMLElement>('[appButton]')?.click();
        await sheet.whenStable();
      },
    };
  }

  // The mocks are shared by the tests; a reset also drops answers that are queued but unused.
  beforeEach(() => [registerDesk, scan, close].forEach((mock) => mock.mockReset()));

  it('stays open for another try until the guest is registered', async () => {
    const { tapButton } = await open();
    // Three taps are planned: the first scan yields no code, the second a code that is refused,
    // the third the same code accepted. Only the last may close the sheet.
    scan.mockResolvedValueOnce(undefined).mockResolvedValue('table-7');
    registerDesk.mockResolvedValueOnce(false).mockResolvedValue(true);

    await tapButton();
    expect(registerDesk).not.toHaveBeenCalled();
    await tapButton();
    expect(close).not.toHaveBeenCalled();
    await tapButton();
    expect(close).toHaveBeenCalledOnce();
  });

  it('takes the code from the keyboard when the app may not use the camera', async () => {
    // Keeps the expected warning out of the test's output.
    vi.spyOn(console, 'warn').mockImplementationOnce(() => {});
    const { element, tapButton } = await open();
    // QrScanner turns only the code ending in 0006 into undefined and passes other failures on, so
    // this one stands for a real refusal.
    scan.mockRejectedValue({ code: 'OS-PLUG-BARC-0007' });
    await tapButton();
    expect(element.textContent).toContain('недоступна камера');

    const field = element.querySelector('input')!;
    // The spaces check that the code is trimmed. Setting the value fires no event, so the input
    // event has to be sent by hand.
    field.value = ' table-7 ';
    field.dispatchEvent(new Event('input'));
    field.dispatchEvent(new KeyboardEvent('keydown', { key: 'Enter' }));
    // Nothing is awaited after the Enter key, so the call has to happen within the key's handler.
    expect(registerDesk).toHaveBeenCalledWith('table-7');
  });
});
