/*
 * Checks the inbox against the real store of unread messages, with the platform, the network and
 * navigation faked. The tests cover a message that arrives while the list is open, the return from
 * the review form, and another try after a failed load. They work through a small template of
 * their own, so they see the rows and buttons but not the real layout.
 */
import { TestBed } from '@angular/core/testing';
import { provideState, provideStore } from '@ngrx/store';
import { ApiService } from '../../core/api/api-service';
import { MetricaService } from '../../core/marketing/metrica-service';
import {
  unreadMessagesState,
  UnreadMessagesStateService,
} from '../../core/messages/unread-messages-state-service';
import { NavService } from '../../core/navigation/nav-service';
import { DeviceNetworkService } from '../../core/platform/device-network-service';
import { AuthService } from '../../core/session/auth-service';
import { SheetHandle } from '../../core/sheets/sheet-handle';
import { ForgetService } from '../../core/storage/forget-service';
import { MessagesListModal } from './messages-list-modal';

describe('MessagesListModal', () => {
  const event = vi.fn();
  const isConnected = vi.fn();
  const openModal = vi.fn();
  const pushNotificationList = vi.fn();
  const pushNotificationsRead = vi.fn(async () => ({ success: true }));
  const suggestLoginIfUnlogged = vi.fn();

  beforeEach(() => {
    vi.resetAllMocks();
    TestBed.configureTestingModule({
      providers: [
        provideStore(),
        provideState(unreadMessagesState),
        { provide: ApiService, useValue: { pushNotificationList, pushNotificationsRead } },
        { provide: AuthService, useValue: { suggestLoginIfUnlogged } },
        { provide: DeviceNetworkService, useValue: { isConnected } },
        { provide: ForgetService, useValue: { onForgetBuyer: vi.fn() } },
        { provide: MetricaService, useValue: { event } },
        { provide: NavService, useValue: { openModal } },
        { provide: SheetHandle, useValue: {} },
      ],
    });
    // A row is its number.
    const template = `
      @for (message of shown(); track message.id) {<p>{{ message.id }}</p>}
      <button (click)="leaveFeedback()"></button>
      @if (messages.failure()) {<a (click)="loadAgain()"></a>}`;
    // With the template replaced and the imports emptied, none of the real child components has to
    // be provided for.
    TestBed.overrideComponent(MessagesListModal, { set: { template, imports: [] } });
  });

  const message = (id: number, read = true) => ({ id, read, created_at: '2027-01-01 10:00:00' });
  const older = [message(3), message(2), message(1)];

  // Covers the full round: a raised count triggers a load, the load marks the new message as read,
  // and the count drops back to zero.
  it('a message that arrives while the guest reads joins the others, and counts as read', async () => {
    const unread = TestBed.inject(UnreadMessagesStateService);
    unread.setNumOfUnreadMessages(1);
    pushNotificationList.mockResolvedValueOnce({ list: [message(4, false), ...older] });
    const sheet = TestBed.createComponent(MessagesListModal);
    // Waits for the rows and the zero together, since the count is reset only after the platform
    // has been told.
    const shows = (text: string) =>
      vi.waitFor(async () => {
        await sheet.whenStable();
        expect([sheet.nativeElement.textContent.trim(), unread.numOfUnreadMessages]).toEqual([text, 0]);
      });
    // Four messages have come, but only the first three are shown.
    await shows('432');

    pushNotificationList.mockResolvedValueOnce({ list: [message(5, false), message(4), ...older] });
    unread.setNumOfUnreadMessages(1);
    // One arrival raises the number of rows from three to four, so message 2 keeps its place.
    await shows('5432');
    // The first load reports 4 and the second only 5, as 4 comes back already read.
    expect(pushNotificationsRead.mock.calls).toEqual([[[4]], [[5]]]);
    // Resetting the count wakes the effect again, and this makes sure that it doesn't load a third
    // time.
    expect(pushNotificationList).toHaveBeenCalledTimes(2);
  });

  it.each([
    ['success', 2],
    [undefined, 1],
  ])('after a form that closes with %s the list has been opened %i times', async (result, times) => {
    pushNotificationList.mockResolvedValue({ list: older });
    openModal.mockResolvedValue(result);
    const sheet = TestBed.createComponent(MessagesListModal);
    // Has to be set before the first change detection, because ngOnInit() already reads it.
    sheet.componentRef.setInput('fromPush', true);
    await sheet.whenStable();
    sheet.nativeElement.querySelector('button').click();
    await sheet.whenStable();
    expect(pushNotificationList).toHaveBeenCalledTimes(times);
    const opening = [['messages-list-modal'], ['message-push-click']];
    // Each opening reports two events, so two openings make four calls in the same order.
    expect(event.mock.calls).toEqual(Array(times).fill(opening).flat());
  });

  it.each([
    { connected: true, logins: 1 },
    { connected: false, logins: 0 },
  ])('another try begins with a login, if there can be one: %o', async ({ connected, logins }) => {
    isConnected.mockResolvedValue(connected);
    pushNotificationList.mockRejectedValueOnce({}).mockResolvedValueOnce({ list: older });
    const sheet = TestBed.createComponent(MessagesListModal);
    // Until the failed load has brought up the link, the click throws on null and waitFor() tries
    // again.
    await vi.waitFor(async () => {
      await sheet.whenStable();
      sheet.nativeElement.querySelector('a').click();
    });
    await vi.waitFor(() => expect(pushNotificationList).toHaveBeenCalledTimes(2));
    // Without a connection the list is still asked for a second time, just without the login.
    expect(suggestLoginIfUnlogged).toHaveBeenCalledTimes(logins);
  });
});
