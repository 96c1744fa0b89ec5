import { Injectable } from '@angular/core';

/** What the plugin rejects with when the guest leaves its camera without a code. */
const scanningCancelled = 'OS-PLUG-BARC-0006';

/** The phone's own screen for scanning codes. It asks for the camera by itself. */
@Injectable({ providedIn: 'root' })
export class QrScanner {
  /** The text of the code. Nothing when the guest gives up; rejects when there is no camera for the app. */
  async scan(instructions: string): Promise<string | undefined> {
    const { CapacitorBarcodeScanner, CapacitorBarcodeScannerTypeHint } =
      await import('@capacitor/barcode-scanner');
    try {
      const { ScanResult } = await CapacitorBarcodeScanner.scanBarcode({
        hint: CapacitorBarcodeScannerTypeHint.QR_CODE,
        scanInstructions: instructions,
        cancelButtonAccessibilityLabel: 'Отмена',
      });
      return ScanResult;
    } catch (error) {
      if ((error as { code?: string }).code === scanningCancelled) return undefined;
      throw error;
    }
  }
}
