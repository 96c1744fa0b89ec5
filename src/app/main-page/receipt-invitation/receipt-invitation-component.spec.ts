import { inputBinding, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { NavService } from '../../core/navigation/nav-service';
import { CLOCK } from '../../core/platform/clock';
import { GLOBAL_WINDOW } from '../../core/platform/global-window';
import { AuthService } from '../../core/session/auth-service';
import { StorageService } from '../../core/storage/storage-service';
import { ReceiptInvitationComponent } from './receipt-invitation-component';

it('invites a buyer to electronic receipts once a day, on three days', async () => {
  const kept = new Map<string, unknown>();
  let today = 1;
  TestBed.configureTestingModule({
    providers: [
      { provide: AuthService, useValue: { isLogged: () => true } },
      { provide: CLOCK, useValue: () => new Date(2024, 4, today) },
      { provide: GLOBAL_WINDOW, useValue: { DEPLOYMENT: { receiptPictureAddress: 'receipt.png' } } },
      { provide: NavService, useValue: {} },
      {
        provide: StorageService,
        useValue: {
          get: async (key: string) => ({ value: kept.get(key) ?? null }),
          set: async (key: string, value: unknown) => void kept.set(key, String(value)),
        },
      },
    ],
  });

  const isInvited = async (agreed?: boolean) => {
    const content = signal({ is_agreed_receive_electronic_receipt: agreed });
    const fixture = TestBed.createComponent(ReceiptInvitationComponent, {
      bindings: [inputBinding('content', content)],
    });
    fixture.detectChanges();
    // The phone's store has answered by then.
    await new Promise((resolve) => setTimeout(resolve));
    fixture.detectChanges();
    return fixture.nativeElement.querySelector('img') !== null;
  };

  expect(await isInvited(undefined)).toBe(false);
  expect(await isInvited(true)).toBe(false);
  const invitations = [];
  for (today of [1, 1, 2, 3, 4]) invitations.push(await isInvited(false));
  expect(invitations).toEqual([true, false, true, true, false]);
});
