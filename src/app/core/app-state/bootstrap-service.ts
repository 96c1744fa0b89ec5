import { Injectable } from '@angular/core';

/** Tells how far the start has come. The start-up (in the shell) says so, each once. */
@Injectable({ providedIn: 'root' })
export class BootstrapService {
  private introduce!: () => void;
  private readonly introduced = new Promise<void>((resolve) => (this.introduce = resolve));
  private settle!: () => void;
  private readonly settings = new Promise<void>((resolve) => (this.settle = resolve));
  private finish!: () => void;
  private readonly finished = new Promise<void>((resolve) => (this.finish = resolve));

  /** The platform knows the device: it may be asked for the first page, while the settings are still being applied. */
  known(): Promise<void> {
    return this.introduced;
  }

  /** The organisation is settled, and the first settings are applied: the main page may open. */
  settled(): Promise<void> {
    return this.settings;
  }

  /** The cart and the order choices are back as well: any page may open, and an order may be changed. */
  ready(): Promise<void> {
    return this.finished;
  }

  setKnown() {
    this.introduce();
  }

  setSettled() {
    this.introduce();
    this.settle();
  }

  setReady() {
    this.setSettled();
    this.finish();
  }
}
