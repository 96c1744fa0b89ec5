import { DOCUMENT, inject, Injectable } from '@angular/core';
import { PlatformService } from '../../core/platform/platform-service';

/** On iOS the keyboard covers the page instead of shrinking it: the app gives way by itself. */
@Injectable({ providedIn: 'root' })
export class KeyboardHeight {
  private readonly document = inject(DOCUMENT);
  private readonly platform = inject(PlatformService);

  async start(): Promise<void> {
    if (!this.platform.isIos || !this.platform.isNativePlatform()) return;
    const { Keyboard } = await import('@capacitor/keyboard');
    await Keyboard.addListener('keyboardWillShow', ({ keyboardHeight }) => {
      this.setHeight(`${this.platform.height - keyboardHeight}px`);
      this.document.activeElement?.scrollIntoView({ block: 'nearest' });
    });
    // Without a height of its own the page follows the phone when that is turned.
    await Keyboard.addListener('keyboardWillHide', () => this.setHeight(''));
  }

  private setHeight(height: string) {
    const frame = this.document.querySelector<HTMLElement>('ion-app');
    for (const element of [this.document.documentElement, this.document.body, frame]) {
      element?.style.setProperty('height', height);
    }
  }
}
