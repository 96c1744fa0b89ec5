/*
 * Clears away open sheets and alerts, then watches for a connection and fills in the kept codes.
 * Two sources feed one flag, the network status and a single question to the device, and the
 * button restarts the app only once that flag is set. The codes arrive in a signal, so the page is
 * drawn without them first and completed when they are there.
 */
import { Component, DestroyRef, inject, OnInit, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { wifi } from 'ionicons/icons';
import { filter } from 'rxjs';
import { NetworkStateService } from '../../core/api/network-state-service';
import { OrderCodeService } from '../../core/cashier-code/order-code-service';
import { AlertService } from '../../core/dialogs/alert-service';
import { NavService } from '../../core/navigation/nav-service';
import { DeviceNetworkService } from '../../core/platform/device-network-service';
import { ModalCtrlService } from '../../core/sheets/modal-ctrl-service';
import { VarTextPipe } from '../../core/texts/var-text-pipe';
import { AppButton } from '../../ui/button/app-button';
import { SafeHtmlPipe } from '../../ui/html/safe-html-pipe';

/** For a guest without a connection: the codes that the device has kept, and a way to start anew when it is back. */
@Component({
  selector: 'app-offline-page',
  imports: [AppButton, IonContent, IonIcon, SafeHtmlPipe, VarTextPipe],
  template: `
    <ion-content>
      <div class="notice">
        <ion-icon class="notice-sign" aria-hidden="true" [icon]="wifi" />
        <h1>{{ 'offlinePage.title' | var_text }}</h1>
        <button type="button" appButton (click)="refreshConnectionInfo()">
          {{ 'global.refreshLabel' | var_text }}
        </button>
        @if (codeTemplateHtml().length) {
          <p class="hint">{{ 'offlinePage.text' | var_text }}</p>
        }
        @for (code of codeTemplateHtml(); track $index) {
          <div
            class="code"
            [class.offline__code_number]="isNumberCodeTemplate(code)"
            [innerHTML]="code | safeHtml"
          ></div>
        }
      </div>
    </ion-content>
  `,
  styleUrls: ['./notice.scss', './offline-page.scss'],
})
export class OfflinePage implements OnInit {
  private readonly alert = inject(AlertService);
  private readonly ctrl = inject(ModalCtrlService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly device = inject(DeviceNetworkService);
  private readonly nav = inject(NavService);
  private readonly networkStateService = inject(NetworkStateService);
  private readonly orderCodeService = inject(OrderCodeService);

  protected readonly wifi = wifi;
  /**
   * Empty until the codes are read, and also when none are kept; the hint and the list then stay
   * out of the page.
   */
  protected readonly codeTemplateHtml = signal<string[]>([]);
  /**
   * Goes from false to true and never back within one life of the page.
   */
  private hasNetworkConnection = false;

  async ngOnInit() {
    // Both are awaited first, so the connection is watched and the codes are read only when sheets
    // and alerts have been dealt with.
    await this.ctrl.removeAllModals();
    await this.alert.removeAllAlerts();
    this.checkOffline();
    await this.loadCode();
  }

  /** Seen once is enough: a connection that comes and goes must not lock the guest in. */
  private checkOffline() {
    // `takeUntilDestroyed` gets the reference by hand, because this runs after awaits, outside the
    // injection context where it could find one itself.
    this.networkStateService
      .networkStatus()
      .pipe(
        filter((status) => status !== 'Error'),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe(() => (this.hasNetworkConnection = true));
    // The status is bad as well while the platform is down, and no request of this page would tell that it is back.
    void this.device.isConnected().then((isConnected) => (this.hasNetworkConnection ||= isConnected));
  }

  private async loadCode() {
    this.codeTemplateHtml.set(await this.orderCodeService.getKeptCodeHtml());
  }

  /**
   * A tap before any connection was seen does nothing, and the button does not look different
   * then.
   */
  protected refreshConnectionInfo() {
    if (this.hasNetworkConnection) void this.nav.mainWithReload();
  }

  /**
   * Decides by conversion: '111' gives 111 and counts as a number, 'ABC' gives NaN and does not. A
   * space inside, as in '12 34', also gives NaN, so such a code is drawn like a picture.
   */
  protected isNumberCodeTemplate(code: string): boolean {
    return !Number.isNaN(Number(code));
  }
}
