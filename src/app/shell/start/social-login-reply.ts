import { inject, Injectable } from '@angular/core';
import { NavService } from '../../core/navigation/nav-service';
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

  async handle(): Promise<void> {
    if (!this.integrationSettings.vkidEnabled) return;
    await this.vkId.checkSearchParams();
    const payload = this.vkId.getPayload();
    if (!payload || this.auth.isLogged()) return;

    const loggedIn = await this.nav.openModal('LoginConfirmPage', { vkIdAuthPayload: payload });
    if (loggedIn) await this.vkId.getAfterAuthAction()?.();
  }
}
