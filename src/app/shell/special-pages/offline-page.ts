import { Component, DestroyRef, inject, OnInit, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { wifi } from 'ionicons/icons';
import { filter } from 'rxjs';
import { NetworkStateService } from '../../core/api/network-state-service';
import { OrderCodeService } from '../../core/cashier-code/order-code-service';
import { AlertService } from '../../core/dialogs/alert-service';
import { NavService } from '../../core/navigation/nav-service';
import { readJson } from '../../core/outside/read-json';
import { CLOCK } from '../../core/platform/clock';
import { DeviceNetworkService } from '../../core/platform/device-network-service';
import type { OrderCode } from '../../core/records/buyer';
import { ModalCtrlService } from '../../core/sheets/modal-ctrl-service';
import { StorageService } from '../../core/storage/storage-service';
import { VarTextPipe } from '../../core/texts/var-text-pipe';
import { SafeHtmlPipe } from '../../ui/html/safe-html-pipe';

/** For a guest without a connection: the codes that the device has kept, and a way to start anew when it is back. */
@Component({
  selector: 'app-offline-page',
  imports: [IonButton, IonContent, IonIcon, SafeHtmlPipe, VarTextPipe],
  template: `
    <ion-content>
      <div class="notice">
        <ion-icon class="notice-sign" aria-hidden="true" [icon]="wifi" />
        <h1>{{ 'offlinePage.title' | var_text }}</h1>
        <ion-button expand="block" (click)="refreshConnectionInfo()">
          {{ 'global.refreshLabel' | var_text }}
        </ion-button>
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
  private readonly clock = inject(CLOCK);
  private readonly ctrl = inject(ModalCtrlService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly device = inject(DeviceNetworkService);
  private readonly nav = inject(NavService);
  private readonly networkStateService = inject(NetworkStateService);
  private readonly orderCodeService = inject(OrderCodeService);
  private readonly storage = inject(StorageService);

  protected readonly wifi = wifi;
  protected readonly codeTemplateHtml = signal<string[]>([]);
  private hasNetworkConnection = false;

  async ngOnInit() {
    await this.ctrl.removeAllModals();
    await this.alert.removeAllAlerts();
    this.checkOffline();
    await this.loadCode();
  }

  /** Seen once is enough: a connection that comes and goes must not lock the guest in. */
  private checkOffline() {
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
    const { value } = await this.storage.get('codeTemplateHtml');
    const codes = readJson<OrderCode[]>(value) ?? [];
    const valid = codes.filter(({ expired_at }) => expired_at && timeOf(expired_at) > this.clock());
    const snippets = valid.map((code) => this.orderCodeService.getCodeHtmlByType(code.type, code.order_code));
    this.codeTemplateHtml.set(await Promise.all(snippets));
  }

  protected refreshConnectionInfo() {
    if (this.hasNetworkConnection) void this.nav.mainWithReload();
  }

  protected isNumberCodeTemplate(code: string): boolean {
    return !Number.isNaN(Number(code));
  }
}

/** The platform writes "2024-05-03 10:00:00", in local time, as well as ISO texts. */
function timeOf(text: string): Date {
  return new Date(text.replace(' ', 'T'));
}
