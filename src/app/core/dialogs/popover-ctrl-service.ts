import { inject, Injectable, Type } from '@angular/core';
import { PopoverController } from '@ionic/angular';

/** Small pop-ups with a picture, a text and one or two buttons, in the middle of the screen. */
@Injectable({ providedIn: 'root' })
export class PopoverCtrlService {
  private readonly popovers = inject(PopoverController);

  /** Settles when the pop-up is closed; `data` is missing when it was closed without a value. */
  async createPopover<Value = unknown>(
    component: Type<unknown>,
    inputs: Record<string, unknown> = {},
  ): Promise<{ data?: Value }> {
    const popover = await this.popovers.create({
      component,
      componentProps: { ...inputs },
      cssClass: 'app-popover',
    });
    const dismissal = popover.onWillDismiss<Value>();
    await popover.present();
    return dismissal;
  }

  async closePopover(value?: unknown): Promise<void> {
    const popover = await this.popovers.getTop();
    await popover?.dismiss(value);
  }
}
