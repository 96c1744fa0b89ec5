import { inject, Injectable } from '@angular/core';
import { createAction, createFeature, createReducer, on, props, Store } from '@ngrx/store';
import { map } from 'rxjs';
import { ForgetService } from '../storage/forget-service';

export const UnreadMessagesActions = {
  setNumOfUnreadMessages: createAction('[UnreadMessages] Set NumOfUnreadMessages', props<{ num: number }>()),
};

const noMessages = { numOfUnreadMessages: 0 };

export const unreadMessagesState = createFeature({
  name: 'UnreadMessagesState',
  reducer: createReducer(
    noMessages,
    on(UnreadMessagesActions.setNumOfUnreadMessages, (state, { num }) => ({
      ...state,
      numOfUnreadMessages: num,
    })),
  ),
});

/** How many push messages the guest has not read yet. */
@Injectable({ providedIn: 'root' })
export class UnreadMessagesStateService {
  private readonly store = inject(Store);
  private readonly count = this.store.selectSignal(unreadMessagesState.selectNumOfUnreadMessages);

  readonly showUnreadMessages = this.store.select(unreadMessagesState.selectNumOfUnreadMessages);
  /** 1 when there is nothing to read, else 0. */
  readonly noUnreadMessages = this.showUnreadMessages.pipe(map((count) => (count > 0 ? 0 : 1)));

  constructor() {
    inject(ForgetService).onForgetBuyer(() => this.setNumOfUnreadMessages(0));
  }

  get numOfUnreadMessages(): number {
    return this.count();
  }

  setNumOfUnreadMessages(num: number): void {
    this.store.dispatch(UnreadMessagesActions.setNumOfUnreadMessages({ num }));
  }
}
