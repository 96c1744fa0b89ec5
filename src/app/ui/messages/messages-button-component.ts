/*
 * Shows a logged-in user a button with the number of unread messages, and nothing to anyone else.
 * Login state and count come from their services through computed values, which choose the icon,
 * the visible number and the spoken label. A tap opens the list of messages as a modal.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { mailOutline, mailUnreadOutline } from 'ionicons/icons';
import { UnreadMessagesStateService } from '../../core/messages/unread-messages-state-service';
import { NavService } from '../../core/navigation/nav-service';
import { AuthService } from '../../core/session/auth-service';

/** Stands in the title bar: leads a buyer to the messages and tells how many are new. */
@Component({
  selector: 'app-messages-button',
  imports: [IonIcon],
  template: `
    @if (isLogged()) {
      <button type="button" [attr.aria-label]="label()" (click)="onClick()">
        @if (unread(); as count) {
          <b>{{ count }}</b>
          <ion-icon aria-hidden="true" [icon]="icons.unread" />
        } @else {
          <ion-icon aria-hidden="true" [icon]="icons.read" />
        }
      </button>
    }
  `,
  styles: `
    button {
      display: flex;
      align-items: center;
      justify-content: center;
      gap: var(--app-space-4);
      min-width: var(--app-touch-size);
      height: var(--app-touch-size);
      padding: 0 var(--app-space-8);
      background: transparent;
      color: inherit;
      font-size: min(var(--app-text-body), 20px);

      &:active {
        opacity: 0.5;
      }
    }

    ion-icon {
      font-size: 24px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MessagesButtonComponent {
  private readonly auth = inject(AuthService);
  private readonly nav = inject(NavService);
  private readonly unreadMessages = inject(UnreadMessagesStateService);

  protected readonly icons = { read: mailOutline, unread: mailUnreadOutline };
  protected readonly isLogged = computed(() => this.auth.isLogged());
  /**
   * A computed value is renewed only when a signal read inside it changes, so the count has to be
   * read in here and not once into a field. At 0 the template takes its other branch: no number,
   * and the icon for read mail.
   */
  protected readonly unread = computed(() => this.unreadMessages.numOfUnreadMessages);
  /**
   * The label replaces the button's content for a screen reader, so the number has to be in it: 3
   * gives `Сообщения, новых: 3`, 0 just `Сообщения`.
   */
  protected readonly label = computed(() => {
    const count = this.unread();
    return count ? `Сообщения, новых: ${count}` : 'Сообщения';
  });

  protected onClick() {
    void this.nav.openModal('MessagesListModal', { fromPush: false });
  }
}
