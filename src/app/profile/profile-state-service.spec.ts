import { TestBed } from '@angular/core/testing';
import { provideAppStores } from '../../testing/app-stores';
import { ApiService } from '../core/api/api-service';
import type { BuyerInfo } from '../core/records/buyer';
import { ReplyCache } from '../core/storage/reply-cache';
import { ProfileStateService } from './profile-state-service';

const anna: BuyerInfo = { success: true, phone: '79991234567', name: 'Анна' };
const lost = { error_description: 'Нет связи' };

it('changes no record that has only been kept on the phone', async () => {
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

  buyerInfo.mockResolvedValue({ ...anna, name: 'Ольга' });
  expect(await save()).toBe(50);
  expect(buyerUpdate).toHaveBeenCalledExactlyOnceWith({ name: 'Ольга', email: 'anna@example.com' });
});
