/*
 * Checks which saved cards the store offers as loads succeed, fail or overlap, and as the shop's
 * bank or the buyer changes. The API is a single mock, so each test decides what the bank replies.
 */
import { TestBed } from '@angular/core/testing';
import { provideAppStores } from '../../../testing/app-stores';
import { ApiService } from '../../core/api/api-service';
import type { SavedCard } from '../../core/records/buyer';
import { ForgetService } from '../../core/storage/forget-service';
import { ShopSettingsStore } from '../settings/shop-settings-store';
import { AcquiringCardsStore } from './acquiring-cards-store';

const visa: SavedCard = { id: 'v', card_type: 'VISA', card_number: '411111******1111' };
/**
 * A numeric id on purpose: the tests below also look this card up as `'7'`.
 */
const mir: SavedCard = { id: 7, card_type: 'mir', card_number: '220070******4242' };

describe('AcquiringCardsStore', () => {
  const loadAcquiringCard = vi.fn();
  let store: AcquiringCardsStore;

  beforeEach(() => {
    loadAcquiringCard.mockReset().mockResolvedValue({ data: [visa, mir] });
    TestBed.configureTestingModule({
      providers: [provideAppStores(), { provide: ApiService, useValue: { loadAcquiringCard } }],
    });
    store = TestBed.inject(AcquiringCardsStore);
  });

  it('takes what banks leave out: the kind of a card, and the list of a buyer without any', async () => {
    loadAcquiringCard.mockResolvedValueOnce({ data: [{ ...visa, card_type: null }] });
    await store.load();
    // Without a kind, the title is trimmed so that it doesn't begin with a space.
    expect(store.getTitle('v')).toBe('•••• 1111');
    loadAcquiringCard.mockResolvedValueOnce({ data: null });
    // Forced, since a plain `load()` asks nothing once an answer is known. An answer without cards
    // still counts as known, which is not the same as having no answer.
    await store.load(true);
    expect([store.isKnown(), store.list()]).toEqual([true, []]);
  });

  it('loads once for all who ask, and keeps what it knows when another load fails', async () => {
    vi.spyOn(console, 'warn').mockImplementationOnce(() => {});
    // The two calls overlap and share one request; the third finds the answer there and sends
    // none.
    await Promise.all([store.load(), store.load()]);
    await store.load();
    expect(loadAcquiringCard).toHaveBeenCalledOnce();

    loadAcquiringCard.mockRejectedValueOnce(new Error('offline'));
    // The failure doesn't reject: `load` settles and the former list stays.
    await store.load(true);
    expect(store.list()).toEqual([visa, mir]);
    expect([store.getTitle('v'), store.getTitle('7'), store.getTitle('gone')]).toEqual([
      'Visa •••• 1111',
      'Мир •••• 4242',
      '',
    ]);
  });

  it('knows the card that was chosen last, until it is gone', async () => {
    await store.load();
    expect(store.lastUsedCard()).toBeUndefined();
    store.use('7');
    expect(store.lastUsedCard()).toEqual(mir);
    loadAcquiringCard.mockResolvedValue({ data: [visa] });
    await store.load(true);
    // The chosen id is still remembered, but it is looked up in the current list, where the card
    // no longer is.
    expect(store.lastUsedCard()).toBeUndefined();
    expect(store.has(7)).toBe(false);
  });

  it('knows the cards of the bank that the shop works with, also when that becomes another', async () => {
    const settings = TestBed.inject(ShopSettingsStore);
    // Puts the bank into the card's id, so the list shows which bank was asked.
    loadAcquiringCard.mockImplementation(async ({ acquiring_id }) => ({
      data: [{ ...mir, id: `card of ${acquiring_id}` }],
    }));
    for (const acquiring_id of ['old-bank', 'new-bank']) {
      settings.setData({ acquiring_id });
      // Runs the effect that compares the bank of the known answer with the one in the settings.
      // In the second round they differ, so the old cards are dropped and loaded anew.
      TestBed.tick();
      await store.load();
      expect(store.list()).toMatchObject([{ id: `card of ${acquiring_id}` }]);
    }

    loadAcquiringCard.mockRejectedValueOnce(new Error('offline'));
    settings.setData({ acquiring_id: 'newest-bank' });
    TestBed.tick();
    // Checked without waiting, while the request is still under way: the cards of the former bank
    // are already gone, before it is known whether new ones will come.
    expect([store.isAwaited(), store.list()]).toEqual([true, []]);
  });

  it('shows the next buyer no cards of this one', async () => {
    // The buyer is forgotten while the load is still running, so its late answer must not bring
    // the cards back.
    await Promise.all([store.load(), TestBed.inject(ForgetService).forgetBuyer()]);
    expect(store.isKnown()).toBe(false);
  });
});
