import { inject, Injectable, signal } from '@angular/core';
import { ApiService } from '../../core/api/api-service';
import { ApiSettingsService } from '../../core/api/api-settings-service';
import { AlertService } from '../../core/dialogs/alert-service';
import { GLOBAL_WINDOW } from '../../core/platform/global-window';
import { UnderWay } from '../../core/requests/under-way';
import { AuthService } from '../../core/session/auth-service';
import type { SocialEarnBonusItem } from '../../core/records/pages';
import { FollowedBrowser } from './followed-browser';

/** What the guest is to do: join a group, or publish a post. */
export interface SocialTask extends SocialEarnBonusItem {
  kind: 'group' | 'post';
  id: string;
}

/** When there is nothing left to publish, the share dialog shows its button to close: then it leads to the end. */
const leaveWhenPublished = (end: string) =>
  end &&
  `if (!document.querySelector('.button-pro') && document.querySelector('.js-confirm-widget-cancel')) {
    location.href = ${JSON.stringify(end)};
  }`;

/**
 * Whether a login has ended where its page says that it does, if it says so. Any other page could hand in the key of
 * somebody else.
 */
function isReturn(address: string, loginPage: string): boolean {
  const named = new URLSearchParams(loginPage.split(/[?#]/)[1]).get('redirect_uri');
  if (!named) return true;
  if (!URL.canParse(named) || !URL.canParse(address)) return false;
  const [end, place] = [new URL(named), new URL(address)];
  return place.host === end.host && place.pathname === end.pathname;
}

/**
 * The steps of a task in a social network. The guest logs in on the network's own pages; the keys that they give stay
 * here, and are gone with the page.
 */
@Injectable()
export class SocialTaskFlows {
  private readonly alert = inject(AlertService);
  private readonly api = inject(ApiService);
  private readonly apiSettings = inject(ApiSettingsService);
  private readonly auth = inject(AuthService);
  private readonly browser = inject(FollowedBrowser);
  private readonly underWay = inject(UnderWay);
  /** Nobody lives there: the platform's pages lead to it when the guest has finished. */
  private readonly end = inject(GLOBAL_WINDOW).DEPLOYMENT?.socialTaskEndAddress ?? '';

  readonly vkToken = signal('');
  readonly odToken = signal('');

  authVk({ login_url }: SocialTask) {
    return this.browser.open(login_url, {
      arrivesAt: (address) => {
        if (/error_description=./.test(address)) return true;
        const [, code] = /#code=(.+)/.exec(address) ?? [];
        if (code) void this.exchangeVkCode(code);
        return !!code;
      },
    });
  }

  authOd({ login_url }: SocialTask) {
    return this.browser.open(login_url, {
      arrivesAt: (address) => {
        const [, token] = (isReturn(address, login_url) && /#access_token=([^&]+)&/.exec(address)) || [];
        if (token) this.odToken.set(token);
        return !!token || address.includes('#error=access_denied');
      },
    });
  }

  openGroup({ group_url }: SocialTask) {
    return this.browser.open(group_url);
  }

  /** Settles when the guest has published the post. */
  postOd({ wall_post_url }: SocialTask) {
    return this.visit(wall_post_url, (address) => this.isEnd(address), leaveWhenPublished(this.end));
  }

  /** Settles when the guest has joined. */
  joinFb({ id }: SocialTask) {
    return this.visit(
      this.platformPage('social-facebook-group-join', { social_id: id }),
      (address) => this.isEnd(address) || address.includes('close_popup.php?reload='),
    );
  }

  /** Settles when the guest has published the post. */
  postFb({ id }: SocialTask) {
    return this.visit(this.platformPage('social-facebook-post', { post_id: id }), (address) =>
      address.endsWith('dialog/share/submit'),
    );
  }

  rewardVk({ kind, id }: SocialTask) {
    const token = this.vkToken();
    return kind === 'group'
      ? this.api.socialVkGroupJoin({ social_id: id, token })
      : this.api.socialVkPost({ post_id: id, token });
  }

  rewardOd({ kind, id }: SocialTask) {
    const token = this.odToken();
    return kind === 'group'
      ? this.api.socialOdGroupJoin({ social_id: id, token })
      : this.api.socialOdPost({ post_id: id, token });
  }

  rewardFb({ kind, id }: SocialTask) {
    return kind === 'group'
      ? this.api.socialFbGroupJoinApprove({ social_id: id })
      : this.api.socialFbPostApprove({ post_id: id });
  }

  private isEnd(address: string): boolean {
    return !!this.end && address.includes(this.end);
  }

  private visit(address: string, isDone: (address: string) => boolean, script?: string) {
    return new Promise<true>((resolve) => {
      const arrivesAt = (place: string) => {
        const done = isDone(place);
        if (done) resolve(true);
        return done;
      };
      void this.browser.open(address, { arrivesAt, script });
    });
  }

  private async exchangeVkCode(code: string) {
    try {
      const { token } = await this.underWay.until(this.api.socialVkGetToken({ code }));
      this.vkToken.set(token);
    } catch (error) {
      void this.alert.error(error);
    }
  }

  private platformPage(path: string, query: Record<string, string>): string {
    const parameters = new URLSearchParams({ token: this.auth.getToken(), ...query });
    return `${this.apiSettings.getUrl()}${path}?${parameters}`;
  }
}
