import { inject, Injectable } from '@angular/core';
import { ApiService } from '../api/api-service';
import { UnreadMessagesStateService } from './unread-messages-state-service';

/** Keeps the number of unread push messages in step with the platform. */
@Injectable({ providedIn: 'root' })
export class MessagesService {
  private readonly api = inject(ApiService);
  private readonly unreadMessages = inject(UnreadMessagesStateService);

  /** Always resolves; after a failure the number stays as it was. */
  async setUnreadMessages(): Promise<void> {
    try {
      const reply = await this.api.unreadMessages();
      this.unreadMessages.setNumOfUnreadMessages(reply.num_of_messages);
    } catch (error) {
      console.error('The number of unread messages is not known', error);
    }
  }

  setUnreadToZero(): void {
    this.unreadMessages.setNumOfUnreadMessages(0);
  }
}
