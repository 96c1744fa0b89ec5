import { createEnvironmentInjector, EnvironmentInjector, inject, Injectable, type Type } from '@angular/core';

/**
 * The kit's controllers of sheets, dialogs and notices. No start needs them, so their code comes with the first of
 * them, or once the main page stands.
 */
@Injectable({ providedIn: 'root' })
export class Overlays {
  private readonly environment = inject(EnvironmentInjector);
  private readonly made = new Map<Type<unknown>, unknown>();

  async sheets() {
    return this.controller((await import('@ionic/angular/modal-controller')).ModalController);
  }

  async dialogs() {
    return this.controller((await import('@ionic/angular/alert-controller')).AlertController);
  }

  async notices() {
    return this.controller((await import('@ionic/angular/toast-controller')).ToastController);
  }

  private controller<Controller>(type: Type<Controller>): Controller {
    const known = (this.made.get(type) as Controller | undefined) ?? this.environment.get(type, null);
    if (known) return known;
    // The one for sheets is provided by nobody: the kit's own set of providers would bring its code along.
    const made = createEnvironmentInjector([type], this.environment).get(type);
    this.made.set(type, made);
    return made;
  }
}
