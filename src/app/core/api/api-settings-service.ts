import { inject, Injectable } from '@angular/core';
import { GLOBAL_WINDOW } from '../platform/global-window';
import { PlatformService } from '../platform/platform-service';
import { PreviewHosts } from '../platform/preview-hosts';
import { UrlParseService } from '../platform/url-parse-service';

/**
 * Where the platform API stands. The deployment says so; a preview may name another address (`p` protocol, `h` host
 * and path, `port`), which counts as a whole, for this start, and only if the deployment knows its host.
 */
@Injectable({ providedIn: 'root' })
export class ApiSettingsService {
  private readonly windowRef = inject(GLOBAL_WINDOW);
  private readonly platformService = inject(PlatformService);
  private readonly urlParseService = inject(UrlParseService);
  private readonly previewHosts = inject(PreviewHosts);
  private readonly url = this.chooseUrl();

  /** The base address: the name of an endpoint follows it. */
  getUrl(): string {
    return this.url;
  }

  private chooseUrl(): string {
    const { API_URL, LIVERELOAD, DEPLOYMENT } = this.windowRef;
    if (API_URL && (this.platformService.isFromLocalWeb || LIVERELOAD)) return API_URL;
    const builtIn = { protocol: DEPLOYMENT?.apiProtocol ?? 'https', host: DEPLOYMENT?.apiHost ?? '' };
    return this.previewUrl(builtIn) ?? `${builtIn.protocol}://${builtIn.host}/`;
  }

  private previewUrl(builtIn: { protocol: string; host: string }): string | undefined {
    const isFixed = this.windowRef.WEB_MO;
    const protocol = isFixed ? '' : this.urlParseService.getQueryParam('p');
    const host = isFixed ? '' : this.urlParseService.getQueryParam('h');
    const port = this.urlParseService.getQueryParam('port');
    if (!protocol && !host && !port) return undefined;

    const isWebProtocol = protocol === 'http' || protocol === 'https';
    const address = `${isWebProtocol ? protocol : builtIn.protocol}://${host || builtIn.host}/`;
    if (!URL.canParse(address)) return undefined;
    const url = new URL(address);
    if (port) url.port = port;
    return this.previewHosts.accept(url.href) ? url.href : undefined;
  }
}
