import { inject, Injectable } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import { filter, firstValueFrom, map } from 'rxjs';
import { App } from '../../core/platform/phone-features';
import { AppLoadingStateService } from '../../core/app-state/app-loading-state-service';
import { PlatformService } from '../../core/platform/platform-service';
import { UrlParseService } from '../../core/platform/url-parse-service';
import { VkIdService } from '../../core/session/vk-id-service';
import { NavigationActionService } from '../../order/actions/navigation-action-service';

const tableParameter = 'qr-url-desk';

/**
 * Takes up links that lead into the app: the QR code of a table registers the guest there, any other link opens its
 * page. All of them wait until the main page has been shown once.
 */
@Injectable({ providedIn: 'root' })
export class LinksIntoApp {
  private readonly actions = inject(NavigationActionService);
  private readonly address = inject(UrlParseService);
  private readonly loading = inject(AppLoadingStateService);
  private readonly platform = inject(PlatformService);
  private readonly route = inject(ActivatedRoute);
  private readonly router = inject(Router);
  private readonly vkId = inject(VkIdService);

  start() {
    if (this.platform.isNativePlatform()) {
      void App.addListener('appUrlOpen', ({ url }) => void this.open(url));
    } else {
      void this.registerFromPageAddress();
    }
  }

  private async open(link: string) {
    await this.mainPageShown();
    try {
      const { pathname, searchParams } = new URL(link);
      const table = searchParams.get(tableParameter);
      if (table) this.registerAtTable(table);
      else await this.router.navigateByUrl(pathname);
    } catch (error) {
      console.error('appUrlOpen error', error);
    }
  }

  private async registerFromPageAddress() {
    await this.mainPageShown();
    const inPageAddress =
      this.address.getQueryParam(tableParameter) || this.vkId.getQueryParamBefore(tableParameter);
    const inRoute = this.route.queryParamMap.pipe(map((parameters) => parameters.get(tableParameter)));
    const table = inPageAddress || (await firstValueFrom(inRoute.pipe(filter(Boolean))));
    // A guest who is just logging in through the social network registers at the table afterwards.
    if (this.vkId.getPayload()) this.vkId.setAfterAuthAction(() => this.registerAtTable(table));
    else this.registerAtTable(table);
  }

  private registerAtTable(table: string) {
    this.actions.doAction({ action: 'register_desk_from_deeplink', action_param: table });
  }

  private async mainPageShown() {
    await firstValueFrom(this.loading.hasMainPageLoaded().pipe(filter(Boolean)));
  }
}
