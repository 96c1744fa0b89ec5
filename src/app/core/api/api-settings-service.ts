import { inject, Injectable } from '@angular/core';
import { GLOBAL_WINDOW } from '../platform/global-window';
import { PlatformService } from '../platform/platform-service';
import { PreviewContextService } from '../platform/preview-context-service';
import { platformAddress } from './platform-request';

/** Where the platform API stands: the deployment says so, or the link to a preview. */
@Injectable({ providedIn: 'root' })
export class ApiSettingsService {
  private readonly windowRef = inject(GLOBAL_WINDOW);
  private readonly platformService = inject(PlatformService);
  private readonly preview = inject(PreviewContextService);
  private readonly url = this.chooseUrl();

  /** The base address: the name of an endpoint follows it. */
  getUrl(): string {
    return this.url;
  }

  private chooseUrl(): string {
    const { API_URL, LIVERELOAD, DEPLOYMENT } = this.windowRef;
    if (API_URL && (this.platformService.isFromLocalWeb || LIVERELOAD)) return API_URL;
    return this.preview.apiUrl ?? (DEPLOYMENT ? platformAddress(DEPLOYMENT) : '');
  }
}
