import { inject, Injectable } from '@angular/core';
import { GLOBAL_WINDOW } from './global-window';

/**
 * Texts that live as long as this tab, or this run of the phone's app, and survive a restart of the page. Where the
 * browser keeps nothing for a site they last until the restart.
 */
@Injectable({ providedIn: 'root' })
export class TabStore {
  private readonly windowRef = inject(GLOBAL_WINDOW);
  private readonly texts = new Map<string, string>();
  /** False where nothing survives a restart. */
  readonly isLasting = this.attempt((storage) => {
    for (const [key, text] of Object.entries({ ...storage })) this.texts.set(key, String(text));
  });

  keys(): string[] {
    return [...this.texts.keys()];
  }

  get(key: string): string | null {
    return this.texts.get(key) ?? null;
  }

  set(key: string, text: string) {
    this.texts.set(key, text);
    this.attempt((storage) => storage.setItem(key, text));
  }

  remove(key: string) {
    this.texts.delete(key);
    this.attempt((storage) => storage.removeItem(key));
  }

  clear() {
    this.texts.clear();
    this.attempt((storage) => storage.clear());
  }

  private attempt(use: (storage: Storage) => void): boolean {
    try {
      use(this.windowRef.sessionStorage);
      return true;
    } catch {
      return false;
    }
  }
}
