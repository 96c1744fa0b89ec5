import { TestBed } from '@angular/core/testing';
import { cartTestBed } from '../../../testing/cart-test-bed';
import type { SavedCard } from '../../core/records/buyer';
import { SheetHandle } from '../../core/sheets/sheet-handle';
import { CartStateService } from '../../order/cart-state/cart-state-service';
import { ShopSettingsStore } from '../../order/settings/shop-settings-store';
import { AcquiringCardListModal } from './acquiring-card-list-modal';

const card: SavedCard = { id: 'm', card_type: 'MIR', card_number: '2200701234564242777' };
const another = 'Оплатить другой картой';

interface Case {
  name: string;
  bank?: 'sber';
  taps?: string;
  savesIt?: false;
  fromOrderPage?: true;
  registers?: true;
  closesWith: unknown[][];
}

describe('AcquiringCardListModal', () => {
  it.each<Case>([
    { name: 'a saved card', taps: '2200 7012 3456 4242777', closesWith: [[true]] },
    { name: 'another card for once', savesIt: false, closesWith: [[true]] },
    { name: 'another card that the bank saves with the payment', bank: 'sber', closesWith: [[true]] },
    { name: 'another card, which is registered first', registers: true, closesWith: [] },
    {
      name: 'another card, for a code at the counter',
      fromOrderPage: true,
      registers: true,
      closesWith: [[]],
    },
  ])(
    'lets the guest pay with $name',
    async ({ bank, taps, savesIt, fromOrderPage, registers, closesWith }) => {
      const around = cartTestBed();
      const close = vi.fn();
      TestBed.overrideProvider(SheetHandle, { useValue: { close } });
      around.api.loadAcquiringCard.mockResolvedValue({ data: [card] });
      TestBed.inject(ShopSettingsStore).setData({
        acquiring_id: 'bank-1',
        acquiring_type: bank ?? 'other',
      });

      const sheet = TestBed.createComponent(AcquiringCardListModal);
      const inputs = { selectMode: true, onlyRecurrent: true, fromOrderPage: !!fromOrderPage };
      for (const [name, value] of Object.entries(inputs)) sheet.componentRef.setInput(name, value);
      await sheet.whenStable();
      const element = sheet.nativeElement as HTMLElement;
      const buttons = [...element.querySelectorAll('button')];
      const button = (name: string) => buttons.find(({ textContent }) => textContent.trim() === name)!;
      expect(button(another).ariaPressed).toBe('true');
      if (taps) button(taps).click();
      if (savesIt === false) element.querySelector('input')!.click();
      button('Применить').click();
      await sheet.whenStable();

      expect(close.mock.calls).toEqual(closesWith);
      expect(around.api.loadAcquiringCard).toHaveBeenCalledWith(
        { acquiring_id: 'bank-1', only_recurrent: true },
        true,
      );
      expect(around.nav.openModal.mock.calls.map(([id, inputs]) => [id, inputs])).toEqual(
        registers ? [['AcquiringCardAddModal', { acquiringId: 'bank-1' }]] : [],
      );
      const { acquiringCardId, newCardPayment } = TestBed.inject(CartStateService);
      expect([acquiringCardId, newCardPayment]).toEqual([
        taps ? 'm' : null,
        { isActive: !taps, isBind: savesIt !== false },
      ]);
    },
  );
});
