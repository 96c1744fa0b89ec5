import { TestBed } from '@angular/core/testing';
import { provideState, provideStore } from '@ngrx/store';
import { ApiService } from '../../core/api/api-service';
import { MetricaService } from '../../core/marketing/metrica-service';
import {
  unreadMessagesState,
  UnreadMessagesStateService,
} from '../../core/messages/unread-messages-state-service';
import { NavService } from '../../core/navigation/nav-service';
import { SheetHandle } from '../../core/sheets/sheet-handle';
import { ForgetService } from '../../core/storage/forget-service';
import { MessagesListModal } from './messages-list-modal';

it('a message that arrives while the guest reads joins the others, and counts as read', async () => {
  const pushNotificationList = vi.fn();
  const pushNotificationsRead = vi.fn(async () => ({ success: true }));
  TestBed.configureTestingModule({
    providers: [
      provideStore(),
      provideState(unreadMessagesState),
      { provide: ApiService, useValue: { pushNotificationList, pushNotificationsRead } },
      { provide: ForgetService, useValue: { onForgetBuyer: vi.fn() } },
      { provide: MetricaService, useValue: { event: vi.fn() } },
      { provide: NavService, useValue: {} },
      { provide: SheetHandle, useValue: {} },
    ],
  });
  TestBed.overrideComponent(MessagesListModal, { set: { template: '', imports: [] } });
  const unread = TestBed.inject(UnreadMessagesStateService);
  const old = { id: 1, read: true, created_at: '2027-01-01 10:00:00' };

  unread.setNumOfUnreadMessages(1);
  pushNotificationList.mockResolvedValueOnce({ list: [{ ...old, read: false }] });
  const sheet = TestBed.createComponent(MessagesListModal);
  sheet.detectChanges();
  await vi.waitFor(() => expect(unread.numOfUnreadMessages).toBe(0));

  pushNotificationList.mockResolvedValueOnce({ list: [{ ...old, id: 2, read: false }, old] });
  unread.setNumOfUnreadMessages(1);
  sheet.detectChanges();
  await vi.waitFor(() => expect(unread.numOfUnreadMessages).toBe(0));
  await sheet.whenStable();
  expect(pushNotificationsRead.mock.calls).toEqual([[[1]], [[2]]]);
  expect(pushNotificationList).toHaveBeenCalledTimes(2);
});
