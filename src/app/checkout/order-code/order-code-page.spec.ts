import { TestBed } from '@angular/core/testing';
import { provideAppStores } from '../../../testing/app-stores';
import { AcquiringCardsStore } from '../../core/api/acquiring-cards-store';
import { OrderCodeService } from '../../core/cashier-code/order-code-service';
import { NavService } from '../../core/navigation/nav-service';
import { SheetHandle } from '../../core/sheets/sheet-handle';
import { CartStateService } from '../../order/cart-state/cart-state-service';
import { OrderCodePage } from './order-code-page';

describe('OrderCodePage', () => {
  it.each([
    { cardPaymentSelected: false, asked: [1] },
    { cardPaymentSelected: true, asked: [3, 'card-7'] },
  ])('draws each kind of code in its own way: $asked', async ({ cardPaymentSelected, asked }) => {
    const getCodeHtml = vi.fn(async () => ['1234']);
    TestBed.configureTestingModule({
      providers: [
        provideAppStores(),
        { provide: AcquiringCardsStore, useValue: { load: async () => {}, getTitle: () => '' } },
        { provide: OrderCodeService, useValue: { getCodeHtml } },
        { provide: NavService, useValue: {} },
        { provide: SheetHandle, useValue: {} },
      ],
    });
    TestBed.inject(CartStateService).setAcquiringCardId('card-7');
    const fixture = TestBed.createComponent(OrderCodePage);
    const inputs = { cardPaymentEnabled: true, cardPaymentSelected, codeTypeCommon: 1, codeTypePayment: 3 };
    for (const [name, value] of Object.entries(inputs)) fixture.componentRef.setInput(name, value);
    await fixture.whenStable();
    expect(getCodeHtml.mock.calls).toEqual([asked]);
  });
});
