/*
 * Checks which cashier code `cacheOfflineData` requests, depending on the saved cards, and what it
 * does when one of its requests fails.
 */
import { TestBed } from '@angular/core/testing';
import { provideAppStores } from '../../../testing/app-stores';
import { ApiService } from '../../core/api/api-service';
import { OfflineStageService } from './offline-stage-service';

describe('OfflineStageService', () => {
  // `ready` is a plain function, so resetting the mocks leaves it working; the others return
  // undefined until a test says otherwise.
  const api = {
    ready: async () => {},
    buyerInfo: vi.fn(),
    loadAcquiringCard: vi.fn(),
    generateCode: vi.fn(),
  };

  beforeEach(() => {
    vi.resetAllMocks();
    TestBed.configureTestingModule({
      providers: [provideAppStores(), { provide: ApiService, useValue: api }],
    });
  });

  // With cards 7 and 8 the code is asked for with 7. A failed load leaves the card list empty, so
  // it leads to the same request as having no card.
  it.each([
    [
      'the first saved card',
      async () => ({ data: [{ id: 7 }, { id: 8 }] }),
      { card_payment: true, card_id: 7 },
    ],
    ['no card', async () => ({ data: [] }), { card_payment: false }],
    ['cards that cannot be loaded', () => Promise.reject(new Error('broken')), { card_payment: false }],
  ])('asks for a cashier code with %s', async (_, cards, request) => {
    vi.spyOn(console, 'warn').mockImplementation(() => {});
    api.loadAcquiringCard.mockImplementation(cards);
    await TestBed.inject(OfflineStageService).cacheOfflineData();
    expect(api.generateCode).toHaveBeenCalledWith(request);
  });

  it('fails with the first request that fails, and the others go on', async () => {
    api.buyerInfo.mockRejectedValue('refused');
    api.loadAcquiringCard.mockResolvedValue({ data: [] });
    await expect(TestBed.inject(OfflineStageService).cacheOfflineData()).rejects.toBe('refused');
    // The rejection can arrive before the code is requested, as that request first needs the
    // cards; hence the waiting.
    await vi.waitFor(() => expect(api.generateCode).toHaveBeenCalled());
  });
});
