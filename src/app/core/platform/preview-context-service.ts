import { inject, Injectable } from '@angular/core';
import { readJson } from '../outside/read-json';
import type { Organization } from '../records/start';
import { GLOBAL_WINDOW } from './global-window';
import { PreviewHosts } from './preview-hosts';
import { previewNames } from './preview-names';
import { TabStore } from './tab-store';
import { UrlParseService } from './url-parse-service';

const addressParts = ['p', 'h', 'port'] as const;

type Choices = Partial<Record<(typeof previewNames)[number], string>>;

const tabKey = 'preview';

/** Whether a request can carry the token. With any other the app could ask nothing at all. */
export const isUsableToken = (token: unknown): token is string =>
  typeof token === 'string' && /^[\x21-\x7e]+$/.test(token);

/**
 * Lets a link to a browser preview choose what this tab shows, reloads included. Token and platform belong together: a
 * link that names either begins another preview. The tab has a device store of its own then, and nothing of the preview
 * outlives it.
 */
@Injectable({ providedIn: 'root' })
export class PreviewContextService {
  private readonly windowRef = inject(GLOBAL_WINDOW);
  private readonly tab = inject(TabStore);
  private readonly urlParseService = inject(UrlParseService);
  private readonly previewHosts = inject(PreviewHosts);

  private readonly choices: Choices;
  readonly isOn: boolean;
  /** The token that the link lends. From the first reload on it is that of the tab's own device store. */
  readonly token: string | undefined;
  /** The base address of the preview's platform, if the deployment knows its host. */
  readonly apiUrl: string | undefined;

  constructor() {
    const { t, ...named } = this.readAddress();
    const { wasOn, ...former } = readJson<Choices & { wasOn?: boolean }>(this.tab.get(tabKey)) ?? {};
    const isAnother = !!t || addressParts.some((part) => part in named && named[part] !== former[part]);
    this.choices = isAnother ? named : { ...former, ...named };

    this.token = t;
    this.apiUrl = this.findApiUrl(this.choices);
    this.isOn = !!t || !!this.apiUrl || (!isAnother && !!wasOn);
    if (isAnother && (this.isOn || wasOn)) this.tab.clear();
    if (this.isOn || Object.keys(this.choices).length) {
      this.tab.set(tabKey, JSON.stringify({ ...this.choices, wasOn: this.isOn }));
    }
    this.hideToken();
  }

  /** Completes what the start page has settled. Before the first screen. */
  completeGlobals() {
    this.setMetaParams();
    this.setOrganizationId(this.choices.o);
    this.setOrvikApiUrl(this.choices.orvik_api_url);
  }

  private readAddress(): Choices {
    const named = previewNames.map((name) => [name, this.urlParseService.getQueryParam(name)] as const);
    // Elsewhere a link would put its reader into somebody else's account, without a sign.
    const mayLendToken = this.previewHosts.areThere();
    return Object.fromEntries(
      named.filter(([name, value]) => (name === 't' ? mayLendToken && isUsableToken(value) : value)),
    ) as Choices;
  }

  private findApiUrl({ p, h, port }: Choices): string | undefined {
    const { DEPLOYMENT, WEB_MO } = this.windowRef;
    const [protocol, host] = WEB_MO ? [] : [p, h];
    if (!protocol && !host && !port) return undefined;

    const isWebProtocol = protocol === 'http' || protocol === 'https';
    const address = `${isWebProtocol ? protocol : (DEPLOYMENT?.apiProtocol ?? 'https')}://${host || DEPLOYMENT?.apiHost}/`;
    if (!URL.canParse(address)) return undefined;
    const url = new URL(address);
    if (port) url.port = port;
    return this.previewHosts.accept(url.href) ? url.href : undefined;
  }

  private setMetaParams() {
    if (this.windowRef.ENV && this.windowRef.APP_VERSION) return;
    Object.assign(this.windowRef, { ENV: 'dev', APP_VERSION: 'xxx' });
  }

  /** Counts only where the start page names no organisation. */
  private setOrganizationId(id = '') {
    const { ORGANIZATION_ID, ORGANIZATIONS = '' } = this.windowRef;
    if (ORGANIZATION_ID && ORGANIZATIONS.length > '[]'.length) return;
    const organization: Organization = { id, name: 'Россия', countryCode: 'RU' };
    this.windowRef.ORGANIZATION_ID = id;
    this.windowRef.ORGANIZATIONS = JSON.stringify([organization]);
  }

  private setOrvikApiUrl(address: string | undefined) {
    if (address && this.previewHosts.accept(address)) this.windowRef.ORVIK_API_URL = address;
  }

  /** People share the page address, and services report it. */
  private hideToken() {
    const { location, history } = this.windowRef;
    const address = new URL(location.href);
    if (!address.searchParams.has('t')) return;
    address.searchParams.delete('t');
    history.replaceState(history.state, '', address);
    this.windowRef.ORIGINAL_HREF_LOCATION = address.href;
  }
}
