import { TestBed } from '@angular/core/testing';
import { PlatformService } from '../platform/platform-service';
import { ApiHelperService } from './api-helper-service';
import { ApiService } from './api-service';

describe('ApiService', () => {
  const ready = async () => {};
  const helper = { ready, get: vi.fn(), post: vi.fn(), postCached: vi.fn(), forgetReplies: vi.fn() };
  let api: ApiService;

  beforeEach(() => {
    vi.resetAllMocks();
    TestBed.configureTestingModule({
      providers: [
        { provide: ApiHelperService, useValue: helper },
        { provide: PlatformService, useValue: { ready, width: 390, height: 844 } },
      ],
    });
    api = TestBed.inject(ApiService);
  });

  it('forgets what it knew of the buyer with every change, even one that seems to have failed', async () => {
    helper.post.mockRejectedValueOnce({ error_description: 'Нет связи' });
    await expect(api.buyerUpdate({ name: 'Анна' })).rejects.toEqual({ error_description: 'Нет связи' });
    expect(helper.forgetReplies).toHaveBeenCalledWith('buyer-info');
  });

  it('asks for the catalogue with pictures for this screen', () => {
    api.productList({ product_showcase_id: 3 });
    expect(helper.postCached).toHaveBeenCalledWith({
      url: 'product-list-no-auth-hierarchical',
      requestData: { product_showcase_id: 3, device_screen_width: 390, device_screen_height: 844 },
      force: false,
    });
  });

  it('sends the social login back to this page unless it says otherwise', () => {
    const payload = { code: 'c', type: 't', state: 's', device_id: 'd' };
    api.authSocial(payload);
    api.authSocial({ ...payload, redirectURI: 'https://elsewhere.example' });
    const addresses = helper.post.mock.calls.map(([, body]) => body.redirectURI);
    expect(addresses).toEqual([location.origin, 'https://elsewhere.example']);
  });
});
