/*
 * Checks when the profile's three requests go out, and what a change of the buyer's data sends and
 * keeps. Both tests run the real ProfileStateService over a faked ApiService and ReplyCache, and
 * the first one also moves the clock by hand. Each test is one continuous story: later steps rest
 * on the ages, city and failures that earlier ones left behind, so their order matters.
 */
import { TestBed } from '@angular/core/testing';
import { provideAppStores } from '../../testing/app-stores';
import { ApiService } from '../core/api/api-service';
import { BalanceChanges } from '../core/buyer/balance-changes';
import { CLOCK } from '../core/platform/clock';
import type { BuyerInfo } from '../core/records/buyer';
import { ReplyCache } from '../core/storage/reply-cache';
import { OrderSalePointStateService } from '../order/place/order-sale-point-state-service';
import { ProfileStateService } from './profile-state-service';

const anna: BuyerInfo = { success: true, phone: '79991234567', name: 'Анна' };
const lost = { error_description: 'Нет связи' };

it('asks anew for what is older than five minutes, has not come from the platform, or may have changed', async () => {
  let now = new Date('2027-05-14T12:00:00').getTime();
  const buyerInfo = vi.fn(async () => anna);
  const mainPage = vi.fn(async () => ({}));
  const statusData = vi.fn<() => Promise<object>>(async () => ({}));
  TestBed.configureTestingModule({
    providers: [
      provideAppStores(),
      { provide: ApiService, useValue: { buyerInfo, mainPage, statusData } },
      { provide: CLOCK, useValue: () => new Date(now) },
      { provide: ReplyCache, useValue: { read: async () => undefined } },
    ],
  });
  const state = TestBed.inject(ProfileStateService);
  // Clears the mocks before the step, so only requests of this step and its load count. The names
  // come in the order of `requests`, not of the calls.
  const asked = async (step: () => unknown, load = () => state.load()) => {
    const requests = { buyerInfo, mainPage, statusData };
    Object.values(requests).forEach((request) => request.mockClear());
    await step();
    await load();
    return Object.entries(requests).flatMap(([name, { mock }]) => (mock.calls.length ? [name] : []));
  };

  const everything = ['buyerInfo', 'mainPage', 'statusData'];
  expect(await asked(() => statusData.mockRejectedValueOnce(lost))).toEqual(everything);
  // The status failed a step earlier, so it alone is asked for again; the other two answers are
  // 200 seconds old.
  expect(await asked(() => (now += 200_000))).toEqual(['statusData']);
  expect(await asked(() => {})).toEqual([]);
  // 200 + 100 seconds make exactly five minutes, which is already too old. The status came only
  // 100 seconds ago.
  expect(await asked(() => (now += 100_000))).toEqual(['buyerInfo', 'mainPage']);
  // The city is part of the main page's request, so a young reply for another city doesn't do.
  expect(await asked(() => TestBed.inject(OrderSalePointStateService).setCityId(2))).toEqual(['mainPage']);
  expect(await asked(() => TestBed.inject(BalanceChanges).mayHaveChanged())).toEqual(everything);
  expect(
    await asked(
      () => {},
      () => state.refresh(),
    ),
  ).toEqual(['buyerInfo', 'statusData']);

  const connection = vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(false);
  await state.refresh();
  connection.mockRestore();
  // What was asked for offline still needs an answer, though an earlier one is young. The main
  // page was young then and stays so.
  expect(await asked(() => {})).toEqual(['buyerInfo', 'statusData']);

  const waitingForStatus = () => {
    now += 300_000;
    // Never settles: if refresh() waited for the status, the test would hang here.
    statusData.mockReturnValueOnce(new Promise(() => {}));
  };
  expect(await asked(waitingForStatus, () => state.refresh())).toEqual(everything);
});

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
  // A record from the phone can be shown, but no change is built on it: the failed load ends the
  // save before anything is sent.
  await expect(save()).rejects.toEqual(lost);

  // The name changes between the rounds, so a save that read `data` before loading would send the
  // former one.
  for (const name of ['Ольга', 'Мария']) {
    buyerInfo.mockResolvedValue({ ...anna, name });
    expect(await save()).toBe(50);
    expect(buyerUpdate).toHaveBeenLastCalledWith({ name, email: 'anna@example.com' });
  }
  expect(buyerUpdate).toHaveBeenCalledTimes(2);

  buyerInfo.mockResolvedValue({ success: true });
  await expect(save()).rejects.toThrow();
  expect(buyerUpdate).toHaveBeenCalledTimes(2);
  buyerInfo.mockResolvedValue({ success: true, id: 7, name: 'Ася' });
  buyerUpdate.mockResolvedValue({ success: true } as never);
  await save();
  // The reply held only `success`: the email stays from what was sent, the id from the record
  // loaded just before.
  expect(state.data()).toEqual({ success: true, id: 7, name: 'Ася', email: 'anna@example.com' });
});
