import { DOCUMENT, inject, Injectable } from '@angular/core';
import { waitAtMost } from '../requests/guards';

/** A slow line may take long. After that the guest is told, and can try again. */
const patience = 30_000;

/** Fetches the scripts of other services, each once and only when it is needed. One that failed is tried again. */
@Injectable({ providedIn: 'root' })
export class ScriptLoader {
  private readonly document = inject(DOCUMENT);
  private readonly scripts = new Map<string, Promise<void>>();
  private readonly failures = new Map<string, number>();

  load(address: string | undefined): Promise<void> {
    if (!address) return Promise.reject(new Error('This deployment names no address for the script'));
    const known = this.scripts.get(address);
    if (known) return known;

    const loading = this.fetch(address);
    this.scripts.set(address, loading);
    return loading;
  }

  private async fetch(address: string) {
    const failures = this.failures.get(address) ?? 0;
    const script = this.document.createElement('script');
    const isLoaded = new Promise<boolean>((resolve) => {
      script.onload = () => resolve(true);
      script.onerror = () => resolve(false);
    });
    // Under the same address the browser would go on waiting for an answer that was lost.
    script.src = failures ? `${address}${address.includes('?') ? '&' : '?'}try=${failures}` : address;
    this.document.head.append(script);
    if (await waitAtMost(patience, isLoaded)) return;

    script.remove();
    this.scripts.delete(address);
    this.failures.set(address, failures + 1);
    throw new Error(`${address} could not be loaded`);
  }
}
