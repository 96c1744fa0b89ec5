/*
 * Sends window messages to a rendered BankPage and checks which of them it takes for the bank's
 * answer. A row of the table gives the sender, the raw message and the answer to expect, with
 * undefined where the page must stay quiet. The payment's watch is a second witness: it starts
 * with the payment id and must have stopped once an answer came.
 */
import { TestBed } from '@angular/core/testing';
import { ModalController } from '@ionic/angular/modal-controller';
import { provideAppStores } from '../../../testing/app-stores';
import { ApiService } from '../../core/api/api-service';
import { SheetHandle } from '../../core/sheets/sheet-handle';
import { AcquiringCardPaymentService } from './acquiring-card-payment-service';
import { BankPage } from './bank-page';

type Sender = 'bank' | 'frame inside the bank’s' | 'app' | 'other frame' | 'nobody';

describe('BankPage', () => {
  // Functions, not windows: the bank's frame can't be found until the page has rendered.
  const windows: Record<Sender, () => Window | null> = {
    bank: () => document.querySelector<HTMLIFrameElement>('.page iframe')!.contentWindow,
    'frame inside the bank’s': () => {
      // The bank's url has the test's own origin, so its document can be reached and given a
      // frame. From there isInside has to climb one parent to find the bank's frame.
      const { document } = windows.bank()!;
      const frame = document.createElement('iframe');
      document.replaceChildren(frame);
      return frame.contentWindow;
    },
    app: () => window,
    'other frame': () => document.body.appendChild(document.createElement('iframe')).contentWindow,
    nobody: () => null,
  };
  const refusal = { success: false, error_description: 'Отказ банка' };

  // The rejected messages fail in different ways: a sender outside the frame, JSON with neither
  // key, JSON that is no object, plain text, and an object that never was text.
  it.each<[sender: Sender, message: unknown, answer: object | undefined]>([
    ['bank', JSON.stringify({ success: true }), { success: true }],
    ['bank', JSON.stringify(refusal), refusal],
    ['bank', '{"error_description":"Отказ банка"}', { error_description: 'Отказ банка' }],
    ['frame inside the bank’s', JSON.stringify(refusal), refusal],
    ['app', JSON.stringify(refusal), refusal],
    ['other frame', '{"success":true}', undefined],
    ['nobody', '{"success":true}', undefined],
    ['bank', '{"height":640}', undefined],
    ['bank', '"success"', undefined],
    ['bank', '7', undefined],
    ['bank', 'null', undefined],
    ['bank', 'success', undefined],
    ['bank', { success: true }, undefined],
  ])('%s: %j', async (sender, data, answer) => {
    TestBed.configureTestingModule({
      providers: [
        provideAppStores(),
        { provide: ApiService, useValue: {} },
        { provide: ModalController, useValue: {} },
        { provide: SheetHandle, useValue: {} },
      ],
    });
    const page = TestBed.createComponent(BankPage);
    const answered = vi.fn();
    page.componentInstance.answered.subscribe(answered);
    page.componentRef.setInput('heading', 'Оплата');
    page.componentRef.setInput('url', `${location.origin}/bank`);
    page.componentRef.setInput('paymentId', 'p1');
    await page.whenStable();

    // Sent twice, as a page may repeat itself: a second answer must not be emitted.
    const message = { data, source: windows[sender]() };
    window.dispatchEvent(new MessageEvent('message', message));
    window.dispatchEvent(new MessageEvent('message', message));
    expect(answered.mock.calls).toEqual(answer ? [[answer]] : []);
    expect(TestBed.inject(AcquiringCardPaymentService).isSubscriptionActive).toBe(!answer);
  });
});
