/*
 * Registers the guest's desk by a code, and closes the sheet once that has succeeded. A scan and a
 * typed code both go through the same BusyAction and end in register(). When the scanner throws,
 * hasCamera turns false and nothing here sets it back, so that state lasts as long as this
 * component.
 */
import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { PlatformService } from '../core/platform/platform-service';
import { BusyAction } from '../core/requests/guards';
import { SheetHandle } from '../core/sheets/sheet-handle';
import { VarTextPipe } from '../core/texts/var-text-pipe';
import { VariablesStateService } from '../core/texts/variables-state-service';
import { MobileOrderService } from '../order/table/mobile-order-service';
import { AppButton } from '../ui/button/app-button';
import { AppField } from '../ui/form/app-field';
import { SheetFrame } from '../ui/sheet/sheet-frame';
import { QrScanner } from './qr-scanner';

const inBrowser =
  'Наведите камеру телефона на QR-код и откройте ссылку. Или введите код, который указан на столе.';
const withoutCamera =
  'Приложению недоступна камера. Разрешите её в настройках телефона или введите код, который указан на столе.';

/**
 * Takes the code of the guest's table: from the phone's camera, or typed in where the app has no camera. Browsers have
 * none: there the guest can also open the link in the QR code with the phone's own camera.
 */
@Component({
  selector: 'app-registration-desk-modal',
  imports: [AppButton, AppField, SheetFrame, VarTextPipe],
  templateUrl: './registration-desk-modal-component.html',
  styleUrl: './registration-desk-modal-component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RegistrationDeskModalComponent {
  private readonly mobileOrderService = inject(MobileOrderService);
  private readonly scanner = inject(QrScanner);
  private readonly sheet = inject<SheetHandle<'RegistrationDeskModalComponent'>>(SheetHandle);
  private readonly texts = inject(VariablesStateService);

  protected readonly inBrowser = inBrowser;
  protected readonly withoutCamera = withoutCamera;
  protected readonly isNativeDevice = inject(PlatformService).isNativePlatform();
  protected readonly registration = new BusyAction();
  protected readonly hasCamera = signal(this.isNativeDevice);
  protected readonly code = signal('');

  protected scan() {
    return this.registration.run(async () => {
      const code = await this.readCode();
      // An empty scan and a failed one both end here: nothing is registered and the sheet stays
      // open.
      if (code) await this.register(code);
    });
  }

  protected enter() {
    // Spaces around the code are dropped, so " 12 " registers "12" and a field with nothing but
    // spaces does nothing.
    const code = this.code().trim();
    if (code) void this.registration.run(() => this.register(code));
  }

  private async readCode(): Promise<string | undefined> {
    try {
      // The await keeps a rejected scan inside this try. With a bare return the error would pass
      // the catch by, and hasCamera would stay true.
      return await this.scanner.scan(this.texts.getVariable('modal.registrationDesk.qrText'));
    } catch (error) {
      console.warn('The camera can’t be used', error);
      this.hasCamera.set(false);
      return undefined;
    }
  }

  private async register(code: string) {
    // A falsy answer leaves the sheet open, so the guest can try another code.
    if (await this.mobileOrderService.registerDesk(code)) await this.sheet.close();
  }
}
