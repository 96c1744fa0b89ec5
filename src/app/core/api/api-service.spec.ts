/*
 * Checks which requests the service makes, with a stub in place of `ApiHelperService`, so that no
 * test needs a network. The stub is shared by all tests and reset before each, while `api` is
 * built anew every time, beside a real `BalanceChanges`. Some tests reject or hold back the stub's
 * answers to see what happens around a call; the others read the endpoint and the body that
 * reached it.
 */
import { TestBed } from '@angular/core/testing';
import { BalanceChanges } from '../buyer/balance-changes';
import { PlatformService } from '../platform/platform-service';
import type { AuthRegisterRequest } from '../records/login';
import { ApiHelperService } from './api-helper-service';
import { ApiService } from './api-service';

describe('ApiService', () => {
  // A plain function and not a mock, so `vi.resetAllMocks()` leaves it alone.
  const ready = async () => {};
  const helper = { ready, get: vi.fn(), post: vi.fn(), postCached: vi.fn(), forgetReplies: vi.fn() };
  let api: ApiService;

  beforeEach(() => {
    // Calls and answers of the test before would otherwise remain, since `helper` outlives each
    // test.
    vi.resetAllMocks();
    TestBed.configureTestingModule({
      providers: [
        { provide: ApiHelperService, useValue: helper },
        { provide: PlatformService, useValue: { ready, width: 390, height: 844 } },
      ],
    });
    api = TestBed.inject(ApiService);
  });

  // Each row pairs the endpoint whose stored replies must go with a change that is sent to another
  // endpoint. The change is rejected, so a row passes only if forgetting doesn't depend on
  // success.
  it.each([
    ['buyer-info', () => api.buyerUpdate({ name: 'Анна' })],
    ['acquiring-client-buyer-card-list', () => api.deleteAcquiringCard({ card_id: 7 })],
    ['get-brand-rating-list', () => api.sendBrandRating({ rating: 5 })],
  ])('forgets "%s" with every change, even one that seems to have failed', async (endpoint, change) => {
    helper.post.mockRejectedValueOnce({ error_description: 'Нет связи' });
    await expect(change()).rejects.toEqual({ error_description: 'Нет связи' });
    expect(helper.forgetReplies).toHaveBeenCalledWith(endpoint);
  });

  // The rejected present makes the count 1, reading the messages adds nothing, and the update
  // makes it 2.
  it('counts what may have changed the balance, even when nobody knows how it went', async () => {
    helper.post.mockRejectedValueOnce({ error_description: 'Нет связи' });
    await expect(api.presentBonus('79990000000', 50)).rejects.toBeDefined();
    await api.unreadMessages();
    expect(TestBed.inject(BalanceChanges).count).toBe(1);
    await api.buyerUpdate({ name: 'Анна' });
    expect(TestBed.inject(BalanceChanges).count).toBe(2);
  });

  it('asks once who the buyer is for all who want to know, and anew after a change', async () => {
    const answers: ((name: string) => void)[] = [];
    // The resolvers are kept, so the first request is still under way when the update has ended
    // and the third question comes.
    helper.postCached.mockImplementation(() => new Promise((resolve) => answers.push(resolve)));
    const asked = [api.buyerInfo(true), api.buyerInfo(true)];
    await api.buyerUpdate({ name: 'Ольга' });
    asked.push(api.buyerInfo(true));
    // `answers[0]` belongs to the request that the first two share, `answers[1]` to the one
    // started after the update raised the count.
    ['Анна', 'Ольга'].forEach((name, index) => answers[index](name));
    expect(await Promise.all(asked)).toEqual(['Анна', 'Анна', 'Ольга']);
    expect(answers).toHaveLength(2);
  });

  // The stub is reached before `productList` returns, so nothing is awaited. 390 and 844 come from
  // the `PlatformService` stub.
  it('asks for the catalogue with pictures for this screen', () => {
    api.productList({ product_showcase_id: 3 });
    expect(helper.postCached).toHaveBeenCalledWith({
      url: 'product-list-no-auth-hierarchical',
      requestData: { product_showcase_id: 3, device_screen_width: 390, device_screen_height: 844 },
      force: false,
    });
  });

  it('sends everything that a new buyer has told under the names of the platform', () => {
    // Each value says where it belongs.
    const told: Record<keyof AuthRegisterRequest, string> = {
      phone: 'phone',
      code: 'code',
      name: 'name',
      surname: 'surname',
      gender: 'gender',
      email: 'email',
      birthDate: 'birth_date',
      referralCode: 'referral_code',
      isElectronicReceipt: 'is_agreed_receive_electronic_receipt',
      cityId: 'city_id',
      firstChildName: 'child1_name',
      firstChildBirthDate: 'child1_birth_date',
      firstChildGender: 'child1_gender',
      secondChildName: 'child2_name',
      secondChildBirthDate: 'child2_birth_date',
      secondChildGender: 'child2_gender',
      thirdChildName: 'child3_name',
      thirdChildBirthDate: 'child3_birth_date',
      thirdChildGender: 'child3_gender',
      fourthChildName: 'child4_name',
      fourthChildBirthDate: 'child4_birth_date',
      fourthChildGender: 'child4_gender',
    };
    api.authRegister(told as object as AuthRegisterRequest);
    const names = Object.values(told);
    // Each platform name must carry itself: were `secondChildName` sent as `child1_name`, that
    // field would hold "child2_name" and fail the comparison.
    const expected = Object.fromEntries(names.map((name) => [name, name]));
    expect(helper.post).toHaveBeenCalledWith('auth-register', expected);
  });

  it('sends the social login back to this page unless it says otherwise', () => {
    const payload = { code: 'c', type: 't', state: 's', device_id: 'd' };
    api.authSocial(payload);
    api.authSocial({ ...payload, redirectURI: 'https://elsewhere.example' });
    const addresses = helper.post.mock.calls.map(([, body]) => body.redirectURI);
    expect(addresses).toEqual([location.origin, 'https://elsewhere.example']);
  });
});
