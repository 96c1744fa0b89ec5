import { Injectable, Type } from '@angular/core';

/** Small pop-ups with a picture, a text and one or two buttons, in the middle of the screen. */
@Injectable({ providedIn: 'root' })
export class PopoverCtrlService {
  /** Settles when the pop-up is closed; `data` is missing when it was closed without a value. */
  async createPopover<Value = unknown>(
    component: Type<unknown>,
    inputs: Record<string, unknown> = {},
  ): Promise<{ data?: Value }> {
    return {};
  }

  async closePopover(value?: unknown): Promise<void> {}
}
