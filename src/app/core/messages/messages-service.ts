import { effect, inject, Injectable, Injector, untracked } from '@angular/core';
import { ApiService } from '../api/api-service';
import { NewestWins } from '../requests/guards';
import { AuthService } from '../session/auth-service';
import { UnreadMessagesStateService } from './unread-messages-state-service';

/** Keeps the number of unread push messages in step with the platform. */
@Injectable({ providedIn: 'root' })
export class MessagesService {
  private readonly api = inject(ApiService);
  private readonly auth = inject(AuthService);
  private readonly counts = new NewestWins();
  private readonly injector = inject(Injector);
  private readonly unreadMessages = inject(UnreadMessagesStateService);

  /** Asks once for whoever is logged in, and again after each login. */
  startCounting() {
    const count = () => {
      if (this.auth.isLogged()) untracked(() => void this.setUnreadMessages());
    };
    effect(count, { injector: this.injector });
  }

  /** Always resolves; after a failure the number stays as it was. */
  async setUnreadMessages(): Promise<void> {
    const isNewest = this.counts.start();
    try {
      const reply = await this.api.unreadMessages();
      // It may come as a text, and "0" would count as something to read.
      if (isNewest()) this.unreadMessages.setNumOfUnreadMessages(Number(reply.num_of_messages ?? 0));
    } catch (error) {
      console.error('The number of unread messages is not known', error);
    }
  }

  /** The guest has read everything, whatever was counted before. */
  setUnreadToZero(): void {
    this.counts.start();
    this.unreadMessages.setNumOfUnreadMessages(0);
  }
}
