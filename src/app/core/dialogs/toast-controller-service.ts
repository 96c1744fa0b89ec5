import { inject, Injectable } from '@angular/core';
import type { ToastOptions } from '@ionic/angular';
import { filter, groupBy, mergeMap, Subject, throttleTime } from 'rxjs';
import type { NetworkStatus } from '../api/network-state-service';
import { DeviceNetworkService } from '../platform/device-network-service';
import { Overlays } from '../sheets/overlays';
import { VariablesStateService } from '../texts/variables-state-service';

const noticeDuration = 3_000;
/** One notice tells enough about a minute in which many requests are slow. */
const quietTime = 60_000;
/** Whoever has asked for what failed may open a dialog about it. Then there is nothing to add. */
const timeForDialog = 500;

const networkTexts: Partial<Record<NetworkStatus, string>> = {
  Slow: 'messages.slowInternetConnection',
  Error: 'messages.noInternetConnection',
};

/** Within the last seconds, as the browser counts them. */
const hasJustTapped = () => navigator.userActivation?.isActive ?? true;

/** Short notices at the edge of the screen, which go away by themselves. Their messages are text. */
@Injectable({ providedIn: 'root' })
export class ToastControllerService {
  private readonly device = inject(DeviceNetworkService);
  private readonly overlays = inject(Overlays);
  private readonly variables = inject(VariablesStateService);

  /** Takes the network status of a request that didn't go well. */
  readonly apiErrMessage$ = new Subject<NetworkStatus>();

  constructor() {
    this.apiErrMessage$
      .pipe(
        // Whoever just looks at the screen waits for nothing, however long a reply takes that nobody has asked for.
        filter((status) => status !== 'Slow' || hasJustTapped()),
        groupBy((status) => status),
        mergeMap((sameStatus) => sameStatus.pipe(throttleTime(quietTime))),
      )
      .subscribe((status) => {
        this.showNetworkNotice(status).catch(() => console.warn('A notice could not be shown:', status));
      });
  }

  /** Announces a new push message. Gives "info" when the guest wants to read it. */
  async showPushToast(): Promise<string> {
    const readLabel = this.variables.getVariable('messages.readLabel');
    const { role = '' } = await this.show({
      message: this.variables.getVariable('messages.newMessageTitle'),
      duration: 2 * noticeDuration,
      buttons: [{ text: readLabel, role: 'info' }],
    });
    return role;
  }

  /** Confirms what can't be seen where the guest is. */
  showNotice(message: string) {
    void this.show({ message, duration: noticeDuration, cssClass: ['app-notice', 'app-notice-only'] });
  }

  private async showNetworkNotice(status: NetworkStatus) {
    const textKey = networkTexts[status];
    if (!textKey) return;
    await new Promise((resolve) => setTimeout(resolve, timeForDialog));
    if (await (await this.overlays.dialogs()).getTop()) return;
    // The status is as bad while the platform is down, and then the guest's internet isn't to blame.
    if (status === 'Error' && (await this.device.isConnected())) return;
    await this.show({
      message: this.variables.getVariable(textKey),
      duration: noticeDuration,
      cssClass: ['app-notice', 'app-notice-only'],
    });
  }

  private async show({ message, ...options }: ToastOptions & { message: string }) {
    const [notices, html] = await Promise.all([this.overlays.notices(), import('../outside/clean-html')]);
    const previous = await notices.getTop();
    await previous?.dismiss();

    const toast = await notices.create({
      position: 'top',
      swipeGesture: 'vertical',
      cssClass: 'app-notice',
      message: html.escapeHtml(message),
      ...options,
    });
    const dismissal = toast.onWillDismiss();
    await toast.present();
    return dismissal;
  }
}
