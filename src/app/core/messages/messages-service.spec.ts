/*
 * Follows the count of unread messages through one long scenario: answers, a failed request,
 * forgetting the buyer, and a login. The real service and store run against a faked API, and the
 * steps build on each other, as the number of API calls is counted from the start.
 */
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideState, provideStore } from '@ngrx/store';
import { firstValueFrom } from 'rxjs';
import { ApiService } from '../api/api-service';
import { AuthService } from '../session/auth-service';
import { ForgetService } from '../storage/forget-service';
import { MessagesService } from './messages-service';
import { unreadMessagesState, UnreadMessagesStateService } from './unread-messages-state-service';

it('keeps the number of unread messages in step with the platform', async () => {
  const unreadMessages = vi.fn();
  const isLogged = signal(false);
  // Catches the callback that is registered for forgetting the buyer, so that the test can trigger
  // it.
  let forgetBuyer = () => {};
  const forgetService = { onForgetBuyer: (forget: () => void) => (forgetBuyer = forget) };
  TestBed.configureTestingModule({
    providers: [
      provideStore(),
      provideState(unreadMessagesState),
      { provide: ApiService, useValue: { unreadMessages } },
      { provide: AuthService, useValue: { isLogged } },
      { provide: ForgetService, useValue: forgetService },
    ],
  });
  const messages = TestBed.inject(MessagesService);
  const state = TestBed.inject(UnreadMessagesStateService);
  // Gives 1 when there is nothing to read and 0 otherwise.
  const nothingToRead = () => firstValueFrom(state.noUnreadMessages);
  expect([state.numOfUnreadMessages, await nothingToRead()]).toEqual([0, 1]);

  unreadMessages.mockResolvedValueOnce({ success: true, num_of_messages: 3 });
  await messages.setUnreadMessages();
  expect([state.numOfUnreadMessages, await nothingToRead()]).toEqual([3, 0]);

  const consoleError = vi.spyOn(console, 'error').mockImplementation(() => {});
  // A failed request must leave the last known count of 3 alone.
  unreadMessages.mockRejectedValueOnce({ error_description: 'Нет связи' });
  await messages.setUnreadMessages();
  expect(state.numOfUnreadMessages).toBe(3);
  expect(consoleError).toHaveBeenCalled();

  forgetBuyer();
  expect(state.numOfUnreadMessages).toBe(0);

  // A missing count and the text '0' both have to end as the number 0.
  for (const reply of [{}, { num_of_messages: '0' }]) {
    unreadMessages.mockResolvedValueOnce({ success: true, ...reply });
    await messages.setUnreadMessages();
    expect([state.numOfUnreadMessages, await nothingToRead()]).toEqual([0, 1]);
  }

  messages.startCounting();
  TestBed.tick();
  // Still the four calls made directly above: without a login, counting asks for nothing.
  expect(unreadMessages).toHaveBeenCalledTimes(4);
  let answer = (_reply: object) => {};
  // Holds the answer back, so that the list can be opened while the request is under way.
  unreadMessages.mockReturnValueOnce(new Promise((resolve) => (answer = resolve)));
  isLogged.set(true);
  TestBed.tick();
  expect(unreadMessages).toHaveBeenCalledTimes(5);
  // The guest has opened the list meanwhile.
  messages.setUnreadToZero();
  // This answer is older than the opening of the list, so its 2 must not replace the zero.
  answer({ success: true, num_of_messages: 2 });
  // Lets the promise callbacks of the late answer run before the count is checked.
  await new Promise((resolve) => setTimeout(resolve));
  expect(state.numOfUnreadMessages).toBe(0);
});
