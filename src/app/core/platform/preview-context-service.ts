import { inject, Injectable } from '@angular/core';
import type { Organization } from '../records/start';
import { StorageService } from '../storage/storage-service';
import { GLOBAL_WINDOW } from './global-window';
import { InitializableService } from './initializable-service';
import { PreviewHosts } from './preview-hosts';
import { UrlParseService } from './url-parse-service';

/** What the page address of a preview may settle: the organisation, an access token, where marketing events go. */
type EnvParam = 'o' | 't' | 'orvik_api_url';

/**
 * Lets a browser preview choose what it shows. The choice is remembered, so that a reload without the query keeps it.
 * A device store that can't be read leaves the values of the page address.
 */
@Injectable({ providedIn: 'root' })
export class PreviewContextService extends InitializableService {
  private readonly windowRef = inject(GLOBAL_WINDOW);
  private readonly storageService = inject(StorageService);
  private readonly urlParseService = inject(UrlParseService);
  private readonly previewHosts = inject(PreviewHosts);
  private readonly prefix = 'mobile_zirk_';
  private settling?: Promise<void>;

  readonly envParams: Partial<Record<EnvParam, string>> = {};

  constructor() {
    super();
  }

  /** The app's start calls this before the first screen, the base class once more. */
  override doInit(): Promise<void> {
    return (this.settling ??= this.setEnvParams());
  }

  /** Ends the preview's login; the device's own token counts from the next start on. */
  async removeToken(): Promise<void> {
    delete this.envParams.t;
    try {
      await this.storageService.remove(`${this.prefix}t`);
    } catch (error) {
      console.warn('The token of the preview is still remembered', error);
    }
  }

  private async setEnvParams() {
    this.setMetaParams();
    await this.setOrganizationId();
    await this.setOrvikApiUrl();
    await this.setEnvParam('t');
    this.hideToken();
    this.initResolve();
  }

  private setMetaParams() {
    if (this.windowRef.ENV && this.windowRef.APP_VERSION) return;
    Object.assign(this.windowRef, { ENV: 'dev', APP_VERSION: 'xxx' });
  }

  private async setOrganizationId() {
    const { ORGANIZATION_ID, ORGANIZATIONS = '' } = this.windowRef;
    if (ORGANIZATION_ID && ORGANIZATIONS.length > '[]'.length) return;
    const id = (await this.setEnvParam('o')) ?? '';
    const organization: Organization = { id, name: 'Россия', countryCode: 'RU' };
    this.windowRef.ORGANIZATION_ID = id;
    this.windowRef.ORGANIZATIONS = JSON.stringify([organization]);
  }

  private async setOrvikApiUrl() {
    const address = await this.setEnvParam('orvik_api_url');
    if (address && this.previewHosts.accept(address)) this.windowRef.ORVIK_API_URL = address;
  }

  private async setEnvParam(name: EnvParam): Promise<string | undefined> {
    const value = await this.readEnvParam(name);
    if (value) this.envParams[name] = value;
    return value;
  }

  /** With a query only what it names counts, without one whatever an earlier query left. */
  private async readEnvParam(name: EnvParam): Promise<string | undefined> {
    if (!this.urlParseService.getParamsList().length) return this.getFromStorage(name);
    const value = this.urlParseService.getQueryParam(name);
    if (value) await this.setToStorage(name, value);
    return value;
  }

  private async getFromStorage(name: EnvParam): Promise<string | undefined> {
    try {
      const { value } = await this.storageService.get(this.prefix + name);
      return typeof value === 'string' ? value : undefined;
    } catch (error) {
      console.warn('What a preview chose earlier is not known', error);
      return undefined;
    }
  }

  private async setToStorage(name: EnvParam, value: string) {
    try {
      await this.storageService.set(this.prefix + name, value);
    } catch (error) {
      console.warn('What the preview chose lasts until the next start only', error);
    }
  }

  /** People share the page address, and services report it. After a reload the remembered token counts. */
  private hideToken() {
    const { location, history } = this.windowRef;
    if (!this.urlParseService.getQueryParam('t')) return;
    history.replaceState(history.state, '', location.pathname + location.hash);
    this.windowRef.ORIGINAL_HREF_LOCATION = location.href;
  }
}
