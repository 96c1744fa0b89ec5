import { DOCUMENT, inject, Injectable } from '@angular/core';

/** Fetches the scripts of other services, each once and only when it is needed. One that failed is tried again. */
@Injectable({ providedIn: 'root' })
export class ScriptLoader {
  private readonly document = inject(DOCUMENT);
  private readonly scripts = new Map<string, Promise<void>>();

  load(address: string | undefined): Promise<void> {
    if (!address) return Promise.reject(new Error('This deployment names no address for the script'));
    const known = this.scripts.get(address);
    if (known) return known;

    const script = this.document.createElement('script');
    const loading = new Promise<void>((resolve, reject) => {
      script.onload = () => resolve();
      script.onerror = () => {
        script.remove();
        this.scripts.delete(address);
        reject(new Error(`${address} could not be loaded`));
      };
    });
    this.scripts.set(address, loading);
    script.src = address;
    this.document.head.append(script);
    return loading;
  }
}
