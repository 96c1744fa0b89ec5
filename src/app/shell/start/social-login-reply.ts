import { inject, Injectable } from '@angular/core';
import { NavService } from '../../core/navigation/nav-service';
import type { VkIdAuthPayload } from '../../core/records/login';
import { AuthService } from '../../core/session/auth-service';
import { VkIdService } from '../../core/session/vk-id-service';
import { IntegrationSettingsStateService } from '../../core/settings/integration-settings-state-service';

/** Finishes a login that the guest began at the social network, when its page sends them back to the app. */
@Injectable({ providedIn: 'root' })
export class SocialLoginReply {
  private readonly auth = inject(AuthService);
  private readonly integrationSettings = inject(IntegrationSettingsStateService);
  private readonly nav = inject(NavService);
  private readonly vkId = inject(VkIdService);

  /** Settles when it is known whether a login is under way. The guest finishes it behind that. */
  async handle(): Promise<void> {
    await this.vkId.checkSearchParams();
    void this.finishLogin();
  }

  private async finishLogin() {
    await this.confirm(this.vkId.getPayload());
    this.vkId.clearPayload();
    // The way to a table: where nobody has logged in it asks for that by itself.
    this.vkId.getAfterAuthAction()?.();
  }

  private async confirm(vkIdAuthPayload: VkIdAuthPayload | undefined) {
    if (!vkIdAuthPayload || !this.integrationSettings.vkidEnabled || this.auth.isLogged()) return;
    await this.nav.openModal('LoginConfirmPage', { vkIdAuthPayload }, { cssClass: 'small-height' });
  }
}
