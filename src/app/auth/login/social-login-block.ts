/*
 * Asks the platform for a login state and uses it in one of two ways. On the web the state goes to
 * the network's kit together with the container element, and signedIn stays silent. Elsewhere it
 * waits in vkIdState until the button runs authVkId, whose payload leaves through signedIn. A
 * failure during preparation hides the whole block, while a failure during the login itself shows
 * an error and leaves the block in place.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  ElementRef,
  inject,
  OnInit,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { logoVk } from 'ionicons/icons';
import { ApiService } from '../../core/api/api-service';
import { PlatformService } from '../../core/platform/platform-service';
import type { VkIdAuthPayload, VkIdStateReply } from '../../core/records/login';
import { BusyAction } from '../../core/requests/guards';
import { late } from '../../core/requests/late';
import { VkIdService } from '../../core/session/vk-id-service';
import { IntegrationSettingsStateService } from '../../core/settings/integration-settings-state-service';

/**
 * The way in through a social network. In a browser its kit draws the button, which leaves the app; in the phone shell
 * its reply comes back here. When the network can't be reached the block goes away, and nothing else suffers.
 */
@Component({
  selector: 'app-social-login-block',
  imports: [IonIcon],
  template: `
    @if (isShown()) {
      <p>или</p>
      <div class="way" [class.loading]="isLoading()">
        @if (isWeb) {
          <div #container id="VkIdSdkOneTap"></div>
        } @else {
          <button type="button" [disabled]="signIn.busy()" (click)="signIn.run(authVkId)">
            <ion-icon aria-hidden="true" [icon]="logoVk" />
            Войти с VK ID
          </button>
        }
      </div>
    }
  `,
  styleUrl: './social-login-block.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SocialLoginBlock implements OnInit {
  private readonly api = inject(ApiService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly integrationSettings = inject(IntegrationSettingsStateService);
  private readonly platform = inject(PlatformService);
  private readonly vkId = inject(VkIdService);
  /**
   * Undefined where the button stands instead of the container, and while the block is hidden.
   */
  private readonly container = viewChild<ElementRef<HTMLElement>>('container');

  /** The network vouches for the guest: the platform has to confirm it. */
  readonly signedIn = output<VkIdAuthPayload>();

  protected readonly logoVk = logoVk;
  protected readonly isWeb = this.platform.isWeb;
  protected readonly signIn = new BusyAction();
  private readonly isAvailable = signal(true);
  private readonly isPreparing = signal(true);
  protected readonly isLoading = late(this.isPreparing);
  /**
   * On Android the block stays away even when the settings enable the network.
   */
  protected readonly isShown = computed(
    () => this.integrationSettings.vkidEnabled && !this.platform.isAndroid && this.isAvailable(),
  );
  /**
   * Empty until the platform has replied; a tap before that does nothing.
   */
  private vkIdState?: VkIdStateReply;

  async ngOnInit() {
    try {
      this.vkIdState = await this.api.vkIdState();
      const container = this.container()?.nativeElement;
      // The container can be found only after the await above: when ngOnInit starts, the
      // template's conditional part has not been rendered yet.
      if (container) await this.vkId.initSdk(this.vkIdState, container);
      this.isPreparing.set(false);
    } catch (error) {
      console.warn('There is no social login now', error);
      this.isAvailable.set(false);
    }
  }

  /**
   * An arrow function, because the template hands it to signIn.run without calling it, and it
   * still needs this component as its "this".
   */
  protected readonly authVkId = async () => {
    if (!this.vkIdState) return;
    try {
      const payload = await this.vkId.auth(this.vkIdState);
      // The guest may have closed the page during the login, and a destroyed output throws when it
      // emits. A reply without a payload ends quietly, with no error shown.
      if (payload && !this.destroyRef.destroyed) this.signedIn.emit(payload);
    } catch (error) {
      console.error('The social login failed', error);
      if (!this.destroyRef.destroyed) await this.vkId.showError();
    }
  };
}
