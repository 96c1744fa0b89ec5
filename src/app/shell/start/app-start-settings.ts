import { inject, Injectable } from '@angular/core';
import { firstValueFrom } from 'rxjs';
import { LangService } from '../../core/api/lang-service';
import { StyleService } from '../../core/api/style-service';
import { ApiService } from '../../core/api/api-service';
import { BootstrapService } from '../../core/app-state/bootstrap-service';
import { AlertService } from '../../core/dialogs/alert-service';
import { readJson } from '../../core/outside/read-json';
import { GLOBAL_WINDOW } from '../../core/platform/global-window';
import { PlatformService } from '../../core/platform/platform-service';
import { AppStartReply, AppStartRequest, StyleRecord } from '../../core/records/start';
import { NewestWins } from '../../core/requests/guards';
import { AuthService } from '../../core/session/auth-service';
import { AppSettingsStateService } from '../../core/settings/app-settings-state-service';
import { IntegrationSettingsStateService } from '../../core/settings/integration-settings-state-service';
import { SignupSettingsStateService } from '../../core/settings/signup-settings-state-service';
import { StyleStateService } from '../../core/settings/style-state-service';
import { ForgetService } from '../../core/storage/forget-service';
import { ReplyCache } from '../../core/storage/reply-cache';
import { StorageService } from '../../core/storage/storage-service';
import { STORAGE_PREFIX } from '../../core/storage/storage-prefix';
import { VariablesStateService } from '../../core/texts/variables-state-service';
import { ShopSettingsStore } from '../../order/settings/shop-settings-store';
import { appStartRequest } from './app-start-request';

/**
 * Loads the settings of the organisation ("app-start") and spreads them over the stores: first the stored copy,
 * then the platform's. Replies are applied one after the other, and one that is older than what has arrived since
 * is dropped, so the newest settings always stand at the end.
 */
@Injectable({ providedIn: 'root' })
export class AppStartSettings {
  private readonly api = inject(ApiService);
  private readonly alert = inject(AlertService);
  private readonly auth = inject(AuthService);
  private readonly bootstrap = inject(BootstrapService);
  private readonly platform = inject(PlatformService);
  private readonly windowRef = inject(GLOBAL_WINDOW);
  private readonly styleState = inject(StyleStateService);
  private readonly styles = inject(StyleService);
  private readonly texts = inject(VariablesStateService);
  private readonly brandTexts = inject(LangService);
  private readonly signupSettings = inject(SignupSettingsStateService);
  private readonly appSettings = inject(AppSettingsStateService);
  private readonly shopSettings = inject(ShopSettingsStore);
  private readonly integrationSettings = inject(IntegrationSettingsStateService);
  private readonly storage = inject(StorageService);
  private readonly stored = inject(ReplyCache);
  private readonly prefix = inject(STORAGE_PREFIX);
  /** Where the texts and the style that a brand publishes elsewhere are kept on the device. */
  private readonly keptTexts = `${this.prefix}brand-texts`;
  private readonly keptStyle = `${this.prefix}brand-style`;
  /** Without that place they come with the settings, as those of all other brands. */
  private readonly hasPublicApi = !!this.windowRef.DEPLOYMENT?.publicApiAddress;

  private readonly replies = new NewestWins();
  private applying: Promise<unknown> = Promise.resolve();

  constructor() {
    const kept = [this.keptTexts, this.keptStyle];
    inject(ForgetService).onForgetOrganization(() =>
      Promise.all(kept.map((key) => this.storage.remove(key))),
    );
  }

  /** The settings of the last run. False on a device that has none, or none that can be used. */
  async restore(): Promise<boolean> {
    const stored = await this.stored.readForStart<AppStartReply>('app-start', this.request());
    if (!stored) return false;
    this.bootstrap.setKnown();
    try {
      return await this.apply(stored.response, true);
    } catch (error) {
      console.error('The stored settings could not be used', error);
      return false;
    }
  }

  /** Those of today. */
  async load(): Promise<void> {
    const reply = await this.api.appStart(this.request(), true);
    this.bootstrap.setKnown();
    await this.apply(reply, false);
  }

  /** Resolves with false when a newer reply has come before this one's turn. */
  private apply(reply: AppStartReply, isOfLastRun: boolean): Promise<boolean> {
    const isNewest = this.replies.start();
    const applied = this.applying.then(async () => {
      if (!isNewest()) return false;
      await this.store(reply, isOfLastRun, isNewest);
      return true;
    });
    // What is wrong with one reply must not keep the next one out.
    this.applying = applied.catch(() => {});
    return applied;
  }

  private async store(reply: AppStartReply, isOfLastRun: boolean, isNewest: () => boolean) {
    if (!reply.app_settings && !reply.shop_settings) throw new Error('The reply holds no settings');
    const [style, storeTexts] = await Promise.all([
      this.styleOf(reply, isOfLastRun),
      this.textsOf(reply, isOfLastRun, isNewest),
    ]);
    this.styleState.setStyle(style);
    storeTexts();
    if (reply.signup_settings) this.signupSettings.setData(reply.signup_settings);
    this.appSettings.setData(reply.app_settings ?? {});
    this.shopSettings.setData(reply.shop_settings ?? {});
    this.integrationSettings.setSettings(reply.integration_settings);
  }

  private async styleOf({ app_variables, style }: AppStartReply, isOfLastRun: boolean): Promise<StyleRecord> {
    if (!this.hasPublicApi || app_variables?.['mobile.use-gql.styles'] !== 'true') return style;
    const published = await this.published(this.keptStyle, isOfLastRun, async () => {
      const reply = await firstValueFrom(this.styles.findOne(this.windowRef.ORGANIZATION_ID));
      return reply.data?.value ?? style;
    });
    return published ?? style;
  }

  /** A brand that words its app elsewhere can't do without those texts: the guest is asked until they are there. */
  private async textsOf(
    { app_settings, app_variables }: AppStartReply,
    isOfLastRun: boolean,
    isNewest: () => boolean,
  ): Promise<() => void> {
    if (!this.hasPublicApi || !app_settings?.use_brandapp_variables) {
      return () => this.texts.setVariables(app_variables ?? {});
    }
    while (isNewest()) {
      const texts = await this.published(this.keptTexts, isOfLastRun, async () => {
        const reply = await firstValueFrom(this.brandTexts.findOne(this.windowRef.ORGANIZATION_ID));
        if (!reply.data.data) throw new Error('The reply holds no texts');
        return reply.data.data;
      });
      if (texts) return () => this.texts.setBrandAppVariables(texts);
      await this.alert.alert('An error occurred while starting the application', 'Restart the application');
    }
    return () => {};
  }

  /**
   * With the settings of the last run, what was published then: no start waits for an answer that isn't needed. With
   * those of today, that of today, and the former only without an answer. Nothing on a new device.
   */
  private async published<Value>(
    key: string,
    isOfLastRun: boolean,
    load: () => Promise<Value>,
  ): Promise<Value | undefined> {
    const kept = readJson<Value>((await this.storage.get(key)).value);
    if (isOfLastRun && kept) return kept;
    try {
      const value = await load();
      this.storage
        .set(key, value)
        .catch((error: unknown) => console.warn('Texts or style are not kept', error));
      return value;
    } catch (error) {
      console.error('What the brand publishes elsewhere could not be loaded', error);
      return kept;
    }
  }

  private request(): AppStartRequest {
    return appStartRequest(this.auth.getToken(), this.windowRef.APP_VERSION, this.platform);
  }
}
