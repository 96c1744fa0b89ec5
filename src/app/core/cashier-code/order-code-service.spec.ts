import { TestBed } from '@angular/core/testing';
import { ApiService } from '../api/api-service';
import { AlertService } from '../dialogs/alert-service';
import { CLOCK } from '../platform/clock';
import { AuthService } from '../session/auth-service';
import { StorageService } from '../storage/storage-service';
import { OrderCodeService } from './order-code-service';

const barcode = /^<img src="data:image\/svg\+xml,[^"]+" alt="4006381333931">$/;
const qrCode = /^<img src="data:image\/png;base64,[^"]+" alt="guest-1">$/;

describe('OrderCodeService', () => {
  const generateCode = vi.fn();
  const set = vi.fn(async () => {});
  const get = vi.fn();
  const error = vi.fn(async () => true);
  let isLogged: boolean;
  let codes: OrderCodeService;

  beforeEach(() => {
    vi.clearAllMocks();
    vi.spyOn(console, 'warn').mockImplementation(() => {});
    isLogged = true;
    get.mockResolvedValue({ value: null });
    TestBed.configureTestingModule({
      providers: [
        { provide: ApiService, useValue: { generateCode } },
        { provide: AlertService, useValue: { error } },
        { provide: AuthService, useValue: { isLogged: () => isLogged } },
        { provide: StorageService, useValue: { get, set } },
        { provide: CLOCK, useValue: () => new Date('2024-03-04T12:00:00') },
      ],
    });
    codes = TestBed.inject(OrderCodeService);
  });

  it.each([
    { type: 1, code: '1234', html: '1234' },
    { type: 1, code: '<b>1</b>', html: '&lt;b&gt;1&lt;/b&gt;' },
    { type: 2, code: '4006381333931', html: barcode },
    { type: 2, code: 'no EAN-13', html: 'no EAN-13' },
    { type: 3, code: 'guest-1', html: qrCode },
    { type: 3, code: 1234 as unknown as string, html: /^<img src="data:image\/png;.* alt="1234">$/ },
    { type: 0, code: '1234', html: '' },
    { type: '3' as unknown as number, code: '1234', html: '' },
  ])('draws the code "$code" of type $type', async ({ type, code, html }) => {
    const drawn = await codes.getCodeHtmlByType(type, code);
    if (html instanceof RegExp) expect(drawn).toMatch(html);
    else expect(drawn).toBe(html);
  });

  it('draws each code of a list in its own type and keeps a common list for the time without a network', async () => {
    const list = [
      { type: 2, order_code: '4006381333931' },
      { type: 3, order_code: 'guest-1' },
    ];
    generateCode.mockResolvedValue({ success: true, list });

    expect(await codes.getCodeHtml(1, 'card')).toEqual([
      expect.stringMatching(barcode),
      expect.stringMatching(qrCode),
    ]);
    expect(generateCode).toHaveBeenLastCalledWith({ card_payment: true, card_id: 'card' }, true);
    expect(set).not.toHaveBeenCalled();

    await codes.getNewOfflineOrderCode();
    expect(generateCode).toHaveBeenLastCalledWith({ card_payment: false }, true);
    expect(set).toHaveBeenCalledWith('codeTemplateHtml', list);
  });

  it('keeps no codes of a buyer who has logged out meanwhile', async () => {
    generateCode.mockImplementation(async () => {
      isLogged = false;
      return { success: true, list: [{ type: 1, order_code: '1' }] };
    });
    await codes.getNewOfflineOrderCode();
    expect(set).not.toHaveBeenCalled();
  });

  it('shows why there is no code and goes on without one', async () => {
    vi.spyOn(console, 'error').mockImplementation(() => {});
    const failure = { error_description: 'Нет карты' };
    generateCode.mockRejectedValue(failure);
    expect(await codes.getCodeHtml(3)).toEqual([]);
    expect(error).toHaveBeenCalledWith(failure);
  });

  const emptyCodes = [1, 2, 3].flatMap((type) => [{ type, order_code: null }, { type }]);

  it.each([{}, { list: [] }, { list: emptyCodes }, { order_code: null }])(
    'has no code where the platform gives none and the device has kept none: %j',
    async (reply) => {
      generateCode.mockResolvedValue({ success: true, ...reply });
      expect(await codes.getCodeHtml(1)).toEqual([]);
      get.mockResolvedValue({ value: '[{"type":1,"order_code":"111","expired_at":"2024-03-05"}]' });
      expect(await codes.getCodeHtml(1)).toEqual(['111']);
      expect(set).not.toHaveBeenCalled();
    },
  );

  it('falls back on the codes of the device that are still valid', async () => {
    generateCode.mockRejectedValue({ error_description: 'Сервер не отвечает' });
    const code = (order_code: string, expired_at?: string) => ({ type: 1, order_code, expired_at });
    const kept = [
      code('111', '2024-03-04 12:00:01'),
      code('ABC', new Date('2024-03-05T00:00').toISOString()),
      code('222', '2024-03-06 12:00:00+03'),
      code('at this moment', '2024-03-04 12:00:00'),
      code('without an end'),
      code('unreadable', 'soon'),
      { ...code('', '2024-03-05'), type: 3, order_code: null },
    ];
    get.mockResolvedValue({ value: JSON.stringify(kept) });
    expect(await codes.getCodeHtml(3)).toEqual(['111', 'ABC', '222']);
    expect(error).not.toHaveBeenCalled();

    get.mockResolvedValue({ value: '[{"type":' });
    expect(await codes.getCodeHtml(3)).toEqual([]);
    expect(error).toHaveBeenCalledOnce();
  });

  it('shows the codes of the device while the platform takes its time, and waits where there are none', async () => {
    vi.useFakeTimers();
    onTestFinished(() => void vi.useRealTimers());
    let answer!: (reply: object) => void;
    generateCode.mockReturnValue(new Promise((resolve) => (answer = resolve)));
    const kept = [{ type: 1, order_code: '111', expired_at: '2024-03-05' }];
    get.mockResolvedValueOnce({ value: JSON.stringify(kept) });
    const shown = codes.getCodeHtml(1);
    await vi.advanceTimersByTimeAsync(3000);
    expect(await shown).toEqual(['111']);

    const awaited = codes.getCodeHtml(1);
    await vi.advanceTimersByTimeAsync(3000);
    answer({ success: true, order_code: '222' });
    expect(await awaited).toEqual(['222']);
  });

  it('renews the codes for later without a word', async () => {
    generateCode.mockRejectedValue({ error_description: 'Нет связи' });
    await codes.getNewOfflineOrderCode();
    expect(error).not.toHaveBeenCalled();
  });
});
