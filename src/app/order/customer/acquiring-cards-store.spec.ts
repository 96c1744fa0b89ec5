import { TestBed } from '@angular/core/testing';
import { ApiService } from '../../core/api/api-service';
import type { SavedCard } from '../../core/records/buyer';
import { ForgetService } from '../../core/storage/forget-service';
import { AcquiringCardsStore } from './acquiring-cards-store';

const visa: SavedCard = { id: 'v', card_type: 'VISA', card_number: '411111******1111' };
const mir: SavedCard = { id: 7, card_type: 'mir', card_number: '220070******4242' };

describe('AcquiringCardsStore', () => {
  const loadAcquiringCard = vi.fn();
  const deleteAcquiringCard = vi.fn();
  let logOut: () => void;
  let store: AcquiringCardsStore;

  beforeEach(() => {
    loadAcquiringCard.mockReset().mockResolvedValue({ data: [visa, mir] });
    TestBed.configureTestingModule({
      providers: [
        { provide: ApiService, useValue: { loadAcquiringCard, deleteAcquiringCard } },
        { provide: ForgetService, useValue: { onForgetBuyer: (forget: () => void) => (logOut = forget) } },
      ],
    });
    store = TestBed.inject(AcquiringCardsStore);
  });

  it('takes what banks leave out: the kind of a card, and the list of a buyer without any', async () => {
    loadAcquiringCard.mockResolvedValueOnce({ data: [{ ...visa, card_type: null }] });
    await store.load();
    expect(store.getTitle('v')).toBe('•••• 1111');
    loadAcquiringCard.mockResolvedValueOnce({ data: null });
    await store.load(true);
    expect([store.isKnown(), store.list()]).toEqual([true, []]);
  });

  it('loads once for all who ask, and keeps what it knows when another load fails', async () => {
    vi.spyOn(console, 'warn').mockImplementationOnce(() => {});
    await Promise.all([store.load(), store.load()]);
    await store.load();
    expect(loadAcquiringCard).toHaveBeenCalledOnce();

    loadAcquiringCard.mockRejectedValueOnce(new Error('offline'));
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
    expect(store.lastUsedCard()).toBeUndefined();
    expect(store.has(7)).toBe(false);
  });

  it('is told by the list whether a card whose deletion seems to have failed is still there', async () => {
    const lost = new Error('offline');
    deleteAcquiringCard.mockRejectedValue(lost);
    await store.load();
    await expect(store.delete('v')).rejects.toBe(lost);
    loadAcquiringCard.mockResolvedValue({ data: [mir] });
    await store.delete('v');
    expect(store.list()).toEqual([mir]);
  });

  it('shows the next buyer no cards of this one', async () => {
    const loading = store.load();
    logOut();
    await loading;
    expect(store.isKnown()).toBe(false);
  });
});
