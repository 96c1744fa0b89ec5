import { inject, Injectable } from '@angular/core';
import { filter, skip, type Subscription } from 'rxjs';
import { ToastControllerService } from '../dialogs/toast-controller-service';
import { CLOCK } from '../platform/clock';
import { DeviceNetworkService } from '../platform/device-network-service';
import { GLOBAL_WINDOW } from '../platform/global-window';
import { InitializableService } from '../platform/initializable-service';
import { PlatformService } from '../platform/platform-service';
import type { ApiError, ApiReply } from '../records/common';
import { AppRestart } from '../session/app-restart';
import { AuthService } from '../session/auth-service';
import { AppSettingsStateService } from '../settings/app-settings-state-service';
import { ReplyCache, type ApiCacheEntry } from '../storage/reply-cache';
import { VariablesStateService } from '../texts/variables-state-service';
import { ApiSettingsService } from './api-settings-service';
import { isAskedByItself, rulesOf, type Endpoint } from './endpoints';
import { HttpService } from './http-service';
import { isReplyLost } from './is-reply-lost';
import { NetworkStateService } from './network-state-service';
import { platformHeaders } from './platform-request';
import { tidyReply } from './tidy-reply';

export interface CachedPost {
  url: Endpoint;
  requestData?: unknown;
  /**
   * Ask the platform even when a young reply is there. That one still serves without a network, and when the platform
   * fails once more; an old one serves only who didn't insist, and only with what everybody may see.
   */
  force?: boolean;
}

/**
 * The way to the platform. A call resolves with a reply whose `success` is true. It rejects with the reply that says
 * otherwise, or with a record whose `error_description` tells the guest that the connection failed.
 *
 * Some refusals mean that the app can't go on as it is: then it restarts, and the call stays open.
 */
@Injectable({ providedIn: 'root' })
export class ApiHelperService extends InitializableService {
  private readonly httpService = inject(HttpService);
  private readonly replyCache = inject(ReplyCache);
  private readonly authService = inject(AuthService);
  private readonly device = inject(DeviceNetworkService);
  private readonly platform = inject(PlatformService);
  private readonly apiSettingsService = inject(ApiSettingsService);
  private readonly appSettingsStateService = inject(AppSettingsStateService);
  private readonly networkStateService = inject(NetworkStateService);
  private readonly windowRef = inject(GLOBAL_WINDOW);
  private readonly toastControllerService = inject(ToastControllerService);
  private readonly restart = inject(AppRestart);
  private readonly variablesStateService = inject(VariablesStateService);
  private readonly now = inject(CLOCK);
  private networkWatch?: Subscription;

  constructor() {
    super([inject(AuthService), inject(PlatformService)]);
  }

  getApiUrl(): string {
    return this.apiSettingsService.getUrl();
  }

  async post<Reply extends ApiReply>(endpoint: Endpoint, body?: unknown): Promise<Reply> {
    await this.ready();
    const { timeoutSeconds } = rulesOf(endpoint);
    const request = {
      url: this.getApiUrl() + endpoint,
      data: body,
      headers: this.getHttpHeaders(),
      timeoutSeconds,
    };
    const reply = await this.receive(endpoint, this.httpService.post<Reply>(request));
    if (reply.success === true) return reply;
    if (this.restart.beginAfter(reply.error_description)) return staysOpen();
    throw reply;
  }

  async get<Reply extends ApiReply>(endpoint: Endpoint): Promise<Reply> {
    await this.ready();
    const request = { url: this.getApiUrl() + endpoint, headers: this.getHttpHeaders() };
    const reply = await this.receive(endpoint, this.httpService.get<Reply>(request));
    if (reply.success === true) return reply;
    throw reply;
  }

  async postCached<Reply extends ApiReply>({ url, requestData, force }: CachedPost): Promise<Reply> {
    // The device is offline, or the platform has just failed: whether it is back, only a request tells.
    const isBad = this.networkStateService.status === 'Error';
    const entry = !force || isBad ? await this.replyCache.read<Reply>(url, requestData) : undefined;
    const isYoung = !!entry && !this.isCacheTimedOut(entry, url);
    if (isYoung && !(force && (await this.device.isConnected()))) return entry.response;

    const isExpected = this.replyCache.expect(url);
    try {
      const reply = await this.post<Reply>(url, requestData);
      if (isExpected()) this.keep(url, requestData, reply);
      return reply;
    } catch (error) {
      const serves = force ? isYoung : rulesOf(url).cached === 'for everybody';
      if (entry && serves && isReplyLost(error) && isExpected()) return entry.response;
      throw error;
    }
  }

  /** Takes the cached replies of an endpoint away, for instance when the guest has changed what they tell. */
  async forgetReplies(endpoint: Endpoint): Promise<void> {
    try {
      await this.replyCache.forget((other) => other === endpoint);
    } catch (error) {
      console.warn(`The cached replies of "${endpoint}" are still there`, error);
    }
  }

  /**
   * Replies of "app-start" never time out: the next start shows them until the new one is there. One from the future was
   * stored while the device's clock was ahead: nobody knows how old it is.
   */
  isCacheTimedOut({ cacheStart }: ApiCacheEntry, endpoint: Endpoint): boolean {
    if (endpoint === 'app-start') return false;
    const age = this.now().getTime() - cacheStart;
    return age < 0 || age >= this.appSettingsStateService.cache_ttl * 1000;
  }

  private getHttpHeaders(): Record<string, string> {
    return platformHeaders(this.authService.getToken(), this.windowRef, this.platform);
  }

  private async receive<Reply>(endpoint: Endpoint, request: Promise<Reply>): Promise<Reply> {
    const wasConnected = this.device.isConnected();
    let isAnswered = true;
    try {
      const reply = await request;
      if (reply && typeof reply === 'object' && !Array.isArray(reply)) return tidyReply(endpoint, reply);
    } catch (error) {
      const { status } = error as { status?: number };
      if (status === 401 && this.authService.isLogged()) {
        void this.restart.logoutReloadApp();
        return staysOpen();
      }
      isAnswered = !!status;
    } finally {
      if (!isAskedByItself(endpoint)) this.sendToastByBadNetworkStatus();
    }
    const failure: ApiError = {
      error_description: this.variablesStateService.getVariable('apiHelper.checkConnectionWarning'),
      url: this.getApiUrl() + endpoint,
      isUnsent: !isAnswered && !(await wasConnected),
    };
    throw failure;
  }

  private keep(endpoint: Endpoint, request: unknown, reply: ApiReply) {
    if (rulesOf(endpoint).cached === 'for this buyer' && this.authService.isLoggingOut) return;
    this.replyCache
      .write(endpoint, request, reply, this.appSettingsStateService.cache_ttl)
      // The browser's message about a full device names the key, which holds the request.
      .catch(({ name }: Error) => console.warn(`"${endpoint}" is not cached: ${name}`));
  }

  /** Tells the guest about a bad network: after each request, and from the first one on whenever it gets bad. */
  private sendToastByBadNetworkStatus() {
    const { apiErrMessage$ } = this.toastControllerService;
    const { status } = this.networkStateService;
    if (status !== 'Ok') apiErrMessage$.next(status);
    this.networkWatch ??= this.networkStateService
      .networkStatus()
      .pipe(
        skip(1),
        filter((status) => status !== 'Ok'),
      )
      .subscribe((status) => apiErrMessage$.next(status));
  }
}

/** For calls during which the app restarts: nobody should go on after them. */
function staysOpen(): Promise<never> {
  return new Promise(() => {});
}
