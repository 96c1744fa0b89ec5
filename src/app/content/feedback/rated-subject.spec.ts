/*
 * Checks what a review is about when it is opened from purchase 2, depending on how the purchase
 * list arrives and what the guest does meanwhile. The list request and the modals are fakes, and
 * each test reads the outcome from ids(), which is what gets sent.
 */
import { TestBed } from '@angular/core/testing';
import { ApiService } from '../../core/api/api-service';
import { NavService } from '../../core/navigation/nav-service';
import type { PurchaseHistoryItem } from '../../core/records/history';
import { VariablesStateService } from '../../core/texts/variables-state-service';
import { ShopSettingsStore } from '../../order/settings/shop-settings-store';
import { RatedSubject } from './rated-subject';

describe('a review that begins at a purchase', () => {
  const visit = { id: 1, order_type: null, physical_sale_point_id: 5 } as PurchaseHistoryItem;
  const delivery = { id: 2, order_type: 10 } as PurchaseHistoryItem;
  const purchaseList = vi.fn();
  const openModal = vi.fn();
  let subject: RatedSubject;

  beforeEach(() => {
    purchaseList.mockReset();
    vi.spyOn(console, 'error').mockImplementation(() => {});
    // Without individual payments the two flags decide, so both kinds of order are offered.
    const shop = { is_delivery_enabled: true, is_take_away_enabled: true, delivery_payment_groups: [] };
    TestBed.configureTestingModule({
      providers: [
        RatedSubject,
        { provide: ApiService, useValue: { purchaseList } },
        { provide: NavService, useValue: { openModal } },
        { provide: ShopSettingsStore, useValue: shop },
        { provide: VariablesStateService, useValue: { getVariable: (key: string) => key } },
      ],
    });
    subject = TestBed.inject(RatedSubject);
  });

  // Each reply answers one try, and undefined stands for a failed one. Where the list lacks
  // purchase 2 or never comes, the type stays 'restaurant' while the order id still comes from the
  // origin.
  it.each([
    ['is about it', [{ list: [visit, delivery] }], 'delivery'],
    ['is about it when the list comes with the second try', [undefined, { list: [delivery] }], 'delivery'],
    ['is about it when the list comes without it', [{ list: [visit] }], 'restaurant'],
    ['is about it when the list doesn’t come', [undefined, undefined], 'restaurant'],
  ])('%s', async (_, replies, type) => {
    for (const reply of replies) {
      if (reply) purchaseList.mockResolvedValueOnce(reply);
      else purchaseList.mockRejectedValueOnce(new Error('lost'));
    }
    await subject.suggest(2);
    expect(subject.ids()).toEqual({ type, salePointId: null, orderId: 2 });
  });

  it('keeps the type that the guest has tapped while the list was on its way', async () => {
    purchaseList.mockResolvedValue({ list: [visit, delivery] });
    const suggested = subject.suggest(2);
    // suggest() has already noted 'restaurant' as the type before its first await, so it sees this
    // change and leaves the type alone.
    subject.type.set('takeAway');
    await suggested;
    expect(subject.ids()).toEqual({ type: 'takeAway', salePointId: null, orderId: 2 });
  });

  it('is about the café that the guest has chosen while the list was on its way', async () => {
    // Keeps the answer back until the café is chosen, which fixes the order of the two events.
    let answer!: (reply: object) => void;
    purchaseList.mockReturnValue(new Promise((resolve) => (answer = resolve)));
    const suggested = subject.suggest(2);
    openModal.mockResolvedValue({ id: 9, name: 'Кафе' });
    await subject.choose();
    answer({ list: [visit, delivery] });
    await suggested;
    // A chosen sale point rules out an order id, so purchase 2 is no longer named.
    expect(subject.ids()).toEqual({ type: 'restaurant', salePointId: 9, orderId: null });
  });
});
