import { Injectable, signal } from '@angular/core';
import { Capacitor } from '@capacitor/core';

/** The phone's on-screen keyboard. In a browser it never shows. */
@Injectable({ providedIn: 'root' })
export class KeyboardService {
  private readonly showing = signal(false);
  /** True from the moment when the keyboard begins to rise until it begins to sink. */
  readonly isShowing = this.showing.asReadonly();

  constructor() {
    if (Capacitor.isNativePlatform()) this.follow();
  }

  async hide(): Promise<void> {
    if (!Capacitor.isNativePlatform()) return;
    const { Keyboard } = await import('@capacitor/keyboard');
    await Keyboard.hide();
  }

  private async follow() {
    const { Keyboard } = await import('@capacitor/keyboard');
    Keyboard.addListener('keyboardWillShow', () => this.showing.set(true));
    Keyboard.addListener('keyboardWillHide', () => this.showing.set(false));
  }
}
