/*
 * Checks how deleting a card ends when the delete request itself fails. The same call is made
 * twice, and only the list that is loaded afterwards decides whether it rejects or resolves.
 */
import { TestBed } from '@angular/core/testing';
import { provideAppStores } from '../../../testing/app-stores';
import { ApiService } from '../../core/api/api-service';
import type { SavedCard } from '../../core/records/buyer';
import { AcquiringCardsStore } from '../../order/customer/acquiring-cards-store';
import { ShopSettingsStore } from '../../order/settings/shop-settings-store';
import { SavedCardsStore } from './saved-cards-store';

const visa: SavedCard = { id: 'v', card_type: 'VISA', card_number: '411111******1111' };
/**
 * A numeric id beside a textual one, so both kinds pass through the comparison.
 */
const mir: SavedCard = { id: 7, card_type: 'mir', card_number: '220070******4242' };

it('takes a card away, from orders as well, once the platform no longer has it', async () => {
  // Read anew by the fake API at each call: assigning other lists later changes what the platform
  // answers.
  let [all, ofBank] = [[visa, mir], [visa]];
  const lost = new Error('offline');
  const api = {
    loadAcquiringCard: async (request: object) => ({ data: 'acquiring_id' in request ? ofBank : all }),
    // Fails in both halves of the test, so the second delete can succeed only through the reloaded
    // list.
    deleteAcquiringCard: () => Promise.reject(lost),
  };
  TestBed.configureTestingModule({
    providers: [provideAppStores(), { provide: ApiService, useValue: api }],
  });
  TestBed.inject(ShopSettingsStore).setData({ acquiring_id: 'bank' });
  const cards = TestBed.inject(SavedCardsStore);
  const forOrders = TestBed.inject(AcquiringCardsStore);
  await Promise.all([cards.load(), forOrders.load()]);
  await expect(cards.delete('v')).rejects.toBe(lost);
  expect([cards.list(), forOrders.list()]).toEqual([[visa, mir], [visa]]);

  // From here on the platform no longer has the card, though the delete request still reports an
  // error.
  [all, ofBank] = [[mir], []];
  await cards.delete('v');
  // `delete` does not wait for the orders' list, so the test loads it before looking.
  await forOrders.load();
  expect([cards.list(), forOrders.list()]).toEqual([[mir], []]);
});
