import { type ComponentFixture, TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { provideAppStores } from '../../../testing/app-stores';
import { ApiService } from '../../core/api/api-service';
import { AlertService } from '../../core/dialogs/alert-service';
import { NavService } from '../../core/navigation/nav-service';
import { VariablesStateService } from '../../core/texts/variables-state-service';
import { MobileOrderService } from '../../order/table/mobile-order-service';
import { OrderStateService } from '../../order/table/order-state-service';
import { RegisteredDeskButtonsComponent } from './registered-desk-buttons-component';

describe('The buttons of a table', () => {
  const openModal = vi.fn();
  const alert = vi.fn();
  const prepaymentBill = vi.fn();
  const leaveTable = vi.fn();
  // One object serves all the tests: showPreorder compares its url before and after the wait, so a
  // test moves the guest by assigning it, and beforeEach puts it back.
  const router = { url: '' };
  let table: OrderStateService;
  let buttons: ComponentFixture<RegisteredDeskButtonsComponent>;

  beforeEach(() => {
    openModal.mockReset().mockResolvedValue(undefined);
    alert.mockReset();
    prepaymentBill.mockReset().mockResolvedValue({ success: true, items: [] });
    leaveTable.mockReset().mockResolvedValue(undefined);
    const provide = (token: unknown, useValue: unknown) => ({ provide: token, useValue });
    TestBed.configureTestingModule({
      providers: [
        provideAppStores(),
        provide(AlertService, { alert }),
        provide(ApiService, { prepaymentBill }),
        provide(MobileOrderService, { leaveTable }),
        provide(NavService, { openModal }),
        provide(Router, router),
        provide(VariablesStateService, { getVariable: (key: string) => key }),
      ],
    });
    table = TestBed.inject(OrderStateService);
    table.setDeskNumber(7);
    // Without this the template leaves out the button for the bill, and a tap on it would find
    // nothing.
    table.setIsAddOrderAllow(true);
    router.url = '/shop/category-list';
    buttons = TestBed.createComponent(RegisteredDeskButtonsComponent);
  });

  // The first wait lets the button render, the second lets the handler's promises settle. The
  // result is the mock's own list of calls, which grows over a test: a second tap returns the
  // first call too. A label without a button clicks nothing.
  async function tap(label: string) {
    await buttons.whenStable();
    const element = buttons.nativeElement as HTMLElement;
    element.querySelector<HTMLButtonElement>(`[aria-label="${label}"]`)?.click();
    await buttons.whenStable();
    return openModal.mock.calls;
  }

  it('shows no bill before there is an order, nor when it can’t be had', async () => {
    expect(await tap('Предварительный счёт')).toEqual([['RegDeskPreorder']]);
    expect(prepaymentBill).not.toHaveBeenCalled();

    table.setOrderId(40);
    // The component turns the rejection into undefined, so a failed request ends in the same sheet
    // as no order.
    prepaymentBill.mockRejectedValue({ success: false });
    expect(await tap('Предварительный счёт')).toEqual([['RegDeskPreorder'], ['RegDeskPreorder']]);
  });

  // One case for each half of the check after the wait: a promise that never settles keeps the
  // leaving action busy, and a new url differs from the one noted at the tap.
  it.each([
    ['is leaving', () => leaveTable.mockReturnValue(new Promise(() => {}))],
    ['has left', () => leaveTable.mockImplementation(async () => void (router.url = '/main'))],
  ])(
    'keeps nobody at the table for a late bill, and opens none to a guest who %s',
    async (_case, prepare) => {
      prepare();
      table.setOrderId(40);
      let answer!: (bill: object) => void;
      prepaymentBill.mockReturnValue(new Promise((resolve) => (answer = resolve)));
      await tap('Предварительный счёт');
      await tap('Покинуть столик');
      expect(leaveTable).toHaveBeenCalledOnce();
      answer({ success: true, items: [] });
      // A timer runs after the promise callbacks that the answer has queued. Without it the check
      // would come before a sheet could open.
      await new Promise((resolve) => setTimeout(resolve));
      expect(openModal).not.toHaveBeenCalled();
    },
  );

  it.each([
    { answer: true, leaves: 1 },
    { answer: false, leaves: 0 },
    { answer: undefined, leaves: 0 },
  ])('asks a guest without an order first, and takes $answer for an answer', async ({ answer, leaves }) => {
    openModal.mockResolvedValue(answer);
    expect(await tap('Покинуть столик')).toEqual([['RegDeskExitSubmit']]);
    expect(leaveTable).toHaveBeenCalledTimes(leaves);
  });

  // Only the first text is recognised as an open bill. Another text and a missing one both end in
  // the general alert, which shows the bare key because getVariable returns its argument here.
  it.each([
    { refusal: 'Невозможно закрыть стол', sheets: [['RegDeskExitImpossible']], alerts: [] },
    { refusal: 'Нет связи', sheets: [], alerts: [['', 'global.baseErrorText']] },
    { refusal: undefined, sheets: [], alerts: [['', 'global.baseErrorText']] },
  ])('tells a guest with an order what "$refusal" means', async ({ refusal, sheets, alerts }) => {
    table.setOrderId(40);
    leaveTable.mockRejectedValue({ success: false, error_description: refusal });
    expect(await tap('Покинуть столик')).toEqual(sheets);
    expect(alert.mock.calls).toEqual(alerts);
  });
});
