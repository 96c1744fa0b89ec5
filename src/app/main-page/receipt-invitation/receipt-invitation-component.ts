import { ChangeDetectionStrategy, Component, effect, inject, input, signal, untracked } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { closeCircle } from 'ionicons/icons';
import { NavService } from '../../core/navigation/nav-service';
import { CLOCK } from '../../core/platform/clock';
import { GLOBAL_WINDOW } from '../../core/platform/global-window';
import type { MainPageContent } from '../../core/records/main-page';
import { BusyAction } from '../../core/requests/guards';
import { AuthService } from '../../core/session/auth-service';
import { StorageService } from '../../core/storage/storage-service';

const mostInvitations = 3;

/**
 * Invites a buyer who still gets receipts on paper to have them sent: once a day, on three days in all.
 */
@Component({
  selector: 'app-receipt-invitation',
  imports: [IonIcon],
  template: `
    @if (showReceiptPopup()) {
      <div class="cover">
        <button type="button" class="picture" (click)="goToProfile()">
          <img alt="Получать чеки в электронном виде" [src]="picture" />
        </button>
        <button type="button" class="close" aria-label="Закрыть" (click)="hideReceiptPopup()">
          <ion-icon aria-hidden="true" [icon]="closeIcon" />
        </button>
      </div>
    }
  `,
  styles: `
    .cover {
      position: fixed;
      z-index: 100;
      inset: 0;
      display: flex;
      align-items: center;
      background: rgb(0 0 0 / 80%);
    }

    button {
      padding: 0;
      background: transparent;
    }

    .picture,
    img {
      display: block;
      width: 100%;
    }

    .close {
      position: fixed;
      top: calc(var(--app-space-12) + var(--ion-safe-area-top, 0px));
      right: var(--app-space-12);
      width: var(--app-touch-size);
      height: var(--app-touch-size);
      color: #fff;
      font-size: 36px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ReceiptInvitationComponent {
  private readonly auth = inject(AuthService);
  private readonly clock = inject(CLOCK);
  private readonly nav = inject(NavService);
  private readonly storage = inject(StorageService);

  readonly content = input.required<MainPageContent>();

  protected readonly picture = inject(GLOBAL_WINDOW).DEPLOYMENT?.receiptPictureAddress;
  protected readonly closeIcon = closeCircle;
  protected readonly showReceiptPopup = signal(false);
  private readonly check = new BusyAction();

  constructor() {
    effect(() => {
      const isWanted = this.content().is_agreed_receive_electronic_receipt === false && this.auth.isLogged();
      if (isWanted && this.picture) {
        untracked(() => void this.check.run(() => this.checkLastVisitDate()));
      }
    });
  }

  protected hideReceiptPopup() {
    this.showReceiptPopup.set(false);
  }

  protected goToProfile() {
    this.hideReceiptPopup();
    void this.nav.profileEdit();
  }

  private async checkLastVisitDate() {
    const today = this.clock().getDate();
    if ((await this.storedNumber('dayOfMonth')) === today) return;
    await this.storage.set('dayOfMonth', today);
    await this.countingDaysReceipt();
  }

  private async countingDaysReceipt() {
    const shown = await this.storedNumber('countingDaysReceipt');
    if (shown >= mostInvitations) return;
    this.showReceiptPopup.set(true);
    await this.storage.set('countingDaysReceipt', shown + 1);
  }

  private async storedNumber(key: string): Promise<number> {
    return Number((await this.storage.get(key)).value ?? 0);
  }
}
