import { TestBed } from '@angular/core/testing';
import { provideAppStores } from '../../testing/app-stores';
import { ApiService } from '../core/api/api-service';
import type { BuyerInfo } from '../core/records/buyer';
import { ReplyCache } from '../core/storage/reply-cache';
import { ProfileStateService } from './profile-state-service';

const anna: BuyerInfo = { success: true, phone: '79991234567', name: 'Анна' };
const lost = { error_description: 'Нет связи' };

it('changes the record as it is by now, and none that only the phone knows', async () => {
  const buyerInfo = vi.fn().mockRejectedValue(lost);
  const buyerUpdate = vi.fn(async (told: Partial<BuyerInfo>) => ({ ...anna, ...told, bonus_amount: '50' }));
  const ofNobody = async () => ({});
  TestBed.configureTestingModule({
    providers: [
      provideAppStores(),
      { provide: ApiService, useValue: { buyerInfo, buyerUpdate, mainPage: ofNobody, statusData: ofNobody } },
      { provide: ReplyCache, useValue: { read: async () => ({ response: anna }) } },
    ],
  });
  const state = TestBed.inject(ProfileStateService);
  await state.load();
  expect(state.data()).toEqual(anna);
  const save = () => state.buyerUpdate(() => ({ name: state.data()?.name, email: 'anna@example.com' }));
  await expect(save()).rejects.toEqual(lost);

  for (const name of ['Ольга', 'Мария']) {
    buyerInfo.mockResolvedValue({ ...anna, name });
    expect(await save()).toBe(50);
    expect(buyerUpdate).toHaveBeenLastCalledWith({ name, email: 'anna@example.com' });
  }
  expect(buyerUpdate).toHaveBeenCalledTimes(2);
});
