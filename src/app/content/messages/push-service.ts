import { inject, Injectable } from '@angular/core';
import { Capacitor } from '@capacitor/core';
import type { Channel, PushNotificationsPlugin } from '@capacitor/push-notifications';
import { ApiService } from '../../core/api/api-service';
import { ToastControllerService } from '../../core/dialogs/toast-controller-service';
import { MessagesService } from '../../core/messages/messages-service';
import { NavService } from '../../core/navigation/nav-service';
import { PlatformService } from '../../core/platform/platform-service';
import { VersionCheck } from '../../core/settings/version-check';

/** Android shows its name in the settings of the phone. The platform sends every notification through it. */
const channel: Channel = {
  id: 'ru.tesmaro.zirk.default',
  name: 'FCM Channel',
  description: 'FCM Channel',
  importance: 5,
  visibility: 1,
};

/**
 * Joins the app to the phone's notifications. What one says doesn't matter here: each leads to the list of messages,
 * which the platform fills. Without the guest's permission the list is all there is. Whoever has to update the app first
 * is led nowhere.
 */
@Injectable({ providedIn: 'root' })
export class PushService {
  private readonly api = inject(ApiService);
  private readonly messages = inject(MessagesService);
  private readonly nav = inject(NavService);
  private readonly notices = inject(ToastControllerService);
  private readonly platform = inject(PlatformService);
  private readonly version = inject(VersionCheck);

  /** Once a launch. Neither a browser has them, nor a shell that was built without the brand's account for them. */
  async init(): Promise<void> {
    await this.platform.ready();
    if (!Capacitor.isPluginAvailable('PushNotifications')) return;
    try {
      const { PushNotifications } = await import('@capacitor/push-notifications');
      if (await this.isPermitted(PushNotifications)) await this.listen(PushNotifications);
    } catch (error) {
      this.onError({ error });
    }
  }

  async onRegistration(token: string): Promise<void> {
    const { platform, version, browserName, browserVersion } = this.platform;
    try {
      await this.api.addPushDevice({ id: token, platform, version, browserName, browserVersion });
    } catch (error) {
      this.onError({ error });
    }
  }

  onError({ error }: { error: unknown }) {
    console.error('[PushService]', error);
  }

  private async isPermitted(phone: PushNotificationsPlugin): Promise<boolean> {
    const { receive } = await phone.checkPermissions();
    const answer = receive === 'prompt' ? (await phone.requestPermissions()).receive : receive;
    return answer === 'granted';
  }

  private async listen(phone: PushNotificationsPlugin) {
    if (this.platform.isAndroid) await phone.createChannel(channel);
    await phone.addListener('registration', ({ value }) => void this.onRegistration(value));
    await phone.addListener('registrationError', (error) => this.onError(error));
    await phone.addListener('pushNotificationReceived', () => void this.announce(phone));
    await phone.addListener('pushNotificationActionPerformed', () => void this.openMessages());
    await phone.register();
  }

  /** The guest is in the app: a notice there takes the place of the phone's. */
  private async announce(phone: PushNotificationsPlugin) {
    await phone.removeAllDeliveredNotifications().catch((error: unknown) => this.onError({ error }));
    void this.messages.setUnreadMessages();
    if (this.version.isOutdated()) return;
    // A list that is open already stays as it is.
    if ((await this.notices.showPushToast()) === 'info') await this.nav.openModal('MessagesListModal');
  }

  private async openMessages() {
    if (this.version.isOutdated()) return;
    await this.nav.openModal('MessagesListModal', { fromPush: true });
    await this.messages.setUnreadMessages();
  }
}
