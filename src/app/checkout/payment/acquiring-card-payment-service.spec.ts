/*
 * Drives the watch over a card payment with fake timers and a mocked status request. The tests
 * start a watch, move the clock past the first question at 2500 ms and look at two results:
 * whether the sheet may be dismissed and whether the page counts as silent. They also cover a page
 * that answers in time and a reply that arrives after its watch has ended.
 */
import { TestBed } from '@angular/core/testing';
import { ModalController } from '@ionic/angular/modal-controller';
import { provideAppStores } from '../../../testing/app-stores';
import { ApiService } from '../../core/api/api-service';
import { ModalCtrlService } from '../../core/sheets/modal-ctrl-service';
import { AcquiringCardPaymentService } from './acquiring-card-payment-service';

describe('AcquiringCardPaymentService', () => {
  const acquiringStatus = vi.fn();
  let watch: AcquiringCardPaymentService;
  let sheets: ModalCtrlService;

  beforeEach(() => {
    // Installed before the service is created, so that its timers run on the mocked clock.
    vi.useFakeTimers();
    vi.spyOn(console, 'warn').mockImplementation(() => {});
    // Status 1 is the answer once the queued ones are used up. It keeps the watch asking, so a
    // watch that fails to stop shows up as extra calls.
    acquiringStatus.mockReset().mockResolvedValue({ status: 1 });
    TestBed.configureTestingModule({
      providers: [
        provideAppStores(),
        { provide: ApiService, useValue: { acquiringStatus } },
        { provide: ModalController, useValue: {} },
      ],
    });
    watch = TestBed.inject(AcquiringCardPaymentService);
    sheets = TestBed.inject(ModalCtrlService);
  });

  afterEach(() => vi.useRealTimers());

  // In the first case 1, a failed request, the string '2' and a missing status each lead to
  // another question, and only the number 2 ends the asking: five in all. A 3 ends it at the
  // first.
  it.each([
    { answers: [1, new Error('offline'), '2', undefined, 2], questions: 5 },
    { answers: [3], questions: 1 },
  ])('asks until the bank is done: $answers', async ({ answers, questions }) => {
    for (const status of answers) {
      if (status instanceof Error) acquiringStatus.mockRejectedValueOnce(status);
      else acquiringStatus.mockResolvedValueOnce({ status });
    }
    watch.createSuccessPaymentSubscription('first');
    // A second watch started while the first one runs is ignored: the calls below carry the first
    // id alone.
    watch.createSuccessPaymentSubscription('second');
    // One millisecond short of the first question.
    await vi.advanceTimersByTimeAsync(2499);
    expect(acquiringStatus).not.toHaveBeenCalled();

    await vi.advanceTimersByTimeAsync(20_000);
    expect(acquiringStatus.mock.calls).toEqual(Array(questions).fill([{ payment_id: 'first' }]));
    // The final status locks the sheet and marks the page as silent; the lock gives way later even
    // if nothing more happens.
    expect([sheets.getIsCanDismissValue(), watch.isPageSilent()]).toEqual([false, true]);
    // The page may never say a word.
    await vi.advanceTimersByTimeAsync(30_000);
    expect(sheets.getIsCanDismissValue()).toBe(true);
  });

  it('lets the page close as soon as it has answered', async () => {
    acquiringStatus.mockResolvedValue({ status: 2 });
    watch.createSuccessPaymentSubscription('paid');
    await vi.advanceTimersByTimeAsync(2500);
    // Called after the final status has locked the sheet, so it has to release the lock and clear
    // the silence.
    watch.stopWatchAndUnsubscribe();
    await vi.advanceTimersByTimeAsync(20_000);
    expect([sheets.getIsCanDismissValue(), watch.isPageSilent()]).toEqual([true, false]);
  });

  it('does not lock the next page with an answer about the last one', async () => {
    // The promise runs its callback at once, so answer is set before the test uses it, though the
    // type checker cannot see that.
    let answer!: (reply: object) => void;
    acquiringStatus.mockReturnValueOnce(new Promise((resolve) => (answer = resolve)));
    watch.createSuccessPaymentSubscription('first');
    await vi.advanceTimersByTimeAsync(2500);
    watch.stopWatchAndUnsubscribe();

    watch.createSuccessPaymentSubscription('second');
    // The reply to the first question arrives while the second watch is running. Taken for its
    // own, status 2 would lock the sheet.
    answer({ status: 2 });
    await vi.advanceTimersByTimeAsync(2500);
    expect(sheets.getIsCanDismissValue()).toBe(true);
    // Shows that the second watch is alive and asks for its own payment, so the open sheet is not
    // merely the result of a stopped watch.
    expect(acquiringStatus).toHaveBeenLastCalledWith({ payment_id: 'second' });
  });
});
