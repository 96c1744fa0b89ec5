import { inject, Injectable } from '@angular/core';
import { AlertService } from '../dialogs/alert-service';
import { readJson } from '../outside/read-json';
import { ScriptLoader } from '../outside/script-loader';
import { GLOBAL_WINDOW } from '../platform/global-window';
import { UrlParseService } from '../platform/url-parse-service';
import type { VkIdAuthPayload, VkIdStateReply } from '../records/login';
import { StorageService } from '../storage/storage-service';
import type { VkIdKit, VkIdSettings } from './vk-id-kit';

/** What the kit reports when the guest closes the network's window. */
const windowClosed = 102;
const storageKey = 'vkIdState';
const replyType = 'code_v2';

/** What the device remembers while the guest is on the network's page. */
interface Departure {
  state: string;
}

/**
 * The login through a social network. In a browser the network's page sends the guest back to the app, with its reply
 * in the page address; the reply counts only on the device that began the login, and only once.
 */
@Injectable({ providedIn: 'root' })
export class VkIdService {
  private readonly alert = inject(AlertService);
  private readonly scripts = inject(ScriptLoader);
  private readonly storage = inject(StorageService);
  private readonly url = inject(UrlParseService);
  private readonly windowRef = inject(GLOBAL_WINDOW);

  /** Taken at once: services that report the page address start soon. */
  private reply = this.takeReplyFromAddress();
  private payload?: VkIdAuthPayload;
  private afterAuthAction?: () => void;

  /** Draws the kit's own sign-in button into the container. */
  async initSdk(state: VkIdStateReply, container: HTMLElement): Promise<void> {
    const kit = await this.prepareKit(state);
    // The page is left with a tap on that button.
    const departure: Departure = { state: state.state };
    await this.storage.set(storageKey, departure);
    new kit.OneTap().render({ container });
  }

  /** Has the guest sign in beside the app. Resolves with nothing when they give up. */
  async auth(state: VkIdStateReply): Promise<VkIdAuthPayload | undefined> {
    const kit = await this.prepareKit(state, { mode: 'new_tab', responseMode: 'callback' });
    try {
      const { code, state: returned, device_id } = await kit.Auth.login();
      if (returned !== state.state) throw new Error('The reply belongs to another login');
      return { code, state: returned, device_id, type: replyType, redirectURI: this.ownAddress };
    } catch (error) {
      if ((error as { code?: number }).code === windowClosed) return undefined;
      throw error;
    }
  }

  async showError(): Promise<void> {
    await this.alert.error('Не удалось авторизоваться. Попробуйте еще раз.');
  }

  /** Makes the reply with which the page was opened the pending one, if this device has asked for it. */
  async checkSearchParams(): Promise<void> {
    const { reply } = this;
    this.reply = undefined;
    if (!reply) return;
    const { value } = await this.storage.get(storageKey);
    await this.storage.remove(storageKey);
    const departure = readJson<Departure>(value);
    if (departure?.state !== reply.state) {
      console.warn('A social login that did not begin on this device was refused');
      return;
    }
    this.payload = reply;
  }

  /** The reply with which a login is under way. */
  getPayload(): VkIdAuthPayload | undefined {
    return this.payload;
  }

  /** The login is over, whatever became of it. */
  clearPayload() {
    this.payload = undefined;
  }

  setAfterAuthAction(action: () => void) {
    this.afterAuthAction = action;
  }

  getAfterAuthAction() {
    return this.afterAuthAction;
  }

  private async prepareKit(
    state: VkIdStateReply,
    ways: Pick<VkIdSettings, 'mode' | 'responseMode'> = {},
  ): Promise<VkIdKit> {
    await this.scripts.load(this.windowRef.DEPLOYMENT?.socialLoginScriptAddress);
    const kit = this.windowRef.VKIDSDK;
    if (!kit) throw new Error('The kit of the social login is missing');
    kit.Config.init({
      app: state.app_id,
      state: state.state,
      codeChallenge: state.code_challenge,
      redirectUrl: this.ownAddress,
      ...ways,
    });
    return kit;
  }

  /** Where the network's page sends the guest back to. */
  private get ownAddress(): string {
    const { origin, pathname } = this.windowRef.location;
    return origin + pathname;
  }

  private takeReplyFromAddress(): VkIdAuthPayload | undefined {
    const [code, state, device_id] = ['code', 'state', 'device_id'].map((name) =>
      this.url.getQueryParam(name),
    );
    if (!code || !state || !device_id) return undefined;
    const address = new URL(this.windowRef.location.href);
    for (const name of ['code', 'state', 'device_id', 'type', 'expires_in', 'ext_id']) {
      address.searchParams.delete(name);
    }
    this.windowRef.history.replaceState(this.windowRef.history.state, '', address);
    this.windowRef.ORIGINAL_HREF_LOCATION = address.href;
    return { code, state, device_id, type: replyType, redirectURI: this.ownAddress };
  }
}
