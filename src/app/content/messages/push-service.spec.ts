import { TestBed } from '@angular/core/testing';
import { Capacitor } from '@capacitor/core';
import { PushNotifications } from '@capacitor/push-notifications';
import { ApiService } from '../../core/api/api-service';
import { ToastControllerService } from '../../core/dialogs/toast-controller-service';
import { MessagesService } from '../../core/messages/messages-service';
import { NavService } from '../../core/navigation/nav-service';
import { PlatformService } from '../../core/platform/platform-service';
import { VersionCheck } from '../../core/settings/version-check';
import { PushService } from './push-service';

vi.mock('@capacitor/push-notifications', () => ({
  PushNotifications: {
    checkPermissions: vi.fn(),
    requestPermissions: vi.fn(),
    createChannel: vi.fn(),
    addListener: vi.fn(),
    register: vi.fn(),
    removeAllDeliveredNotifications: vi.fn(async () => {}),
  },
}));

describe('PushService', () => {
  const phone = vi.mocked(PushNotifications);
  const addPushDevice = vi.fn(async () => ({ success: true }));
  const openModal = vi.fn();
  /** Nobody waits for their number. */
  const setUnreadMessages = vi.fn(() => new Promise(() => {}));
  const showPushToast = vi.fn();
  const isOutdated = vi.fn(() => false);
  const device = {
    isAndroid: true,
    platform: 'Android',
    version: '15',
    browserName: 'Chrome',
    browserVersion: '140',
  };

  beforeEach(() => vi.clearAllMocks());

  function create(hasPush = true) {
    vi.spyOn(Capacitor, 'isPluginAvailable').mockReturnValue(hasPush);
    TestBed.configureTestingModule({
      providers: [
        { provide: ApiService, useValue: { addPushDevice } },
        { provide: MessagesService, useValue: { setUnreadMessages } },
        { provide: NavService, useValue: { openModal } },
        { provide: PlatformService, useValue: { ...device, ready: async () => {} } },
        { provide: ToastControllerService, useValue: { showPushToast } },
        { provide: VersionCheck, useValue: { isOutdated } },
      ],
    });
    return TestBed.inject(PushService);
  }

  const happens = (event: string, detail?: unknown) =>
    phone.addListener.mock.calls.find(([name]) => name === (event as never))?.[1](detail as never);

  it.each([
    ['granted', 'granted', 0, 1],
    ['prompt', 'granted', 1, 1],
    ['prompt', 'denied', 1, 0],
    ['prompt-with-rationale', 'granted', 0, 0],
  ] as const)('permission %s, answer %s', async (receive, answer, questions, registrations) => {
    phone.checkPermissions.mockResolvedValue({ receive });
    phone.requestPermissions.mockResolvedValue({ receive: answer });
    await create().init();
    expect(phone.requestPermissions).toHaveBeenCalledTimes(questions);
    expect(phone.register).toHaveBeenCalledTimes(registrations);
  });

  it('asks nothing where there are none', async () => {
    await create(false).init();
    expect(phone.checkPermissions).not.toHaveBeenCalled();
  });

  it('tells the platform where to send, and leads to the messages', async () => {
    phone.checkPermissions.mockResolvedValue({ receive: 'granted' });
    await create().init();
    happens('registration', { value: 'token' });
    const { isAndroid: _, ...names } = device;
    expect(addPushDevice).toHaveBeenCalledExactlyOnceWith({ id: 'token', ...names });

    showPushToast.mockResolvedValueOnce('timeout').mockResolvedValueOnce('info');
    happens('pushNotificationReceived');
    await vi.waitFor(() => expect(showPushToast).toHaveBeenCalledTimes(1));
    expect(openModal).not.toHaveBeenCalled();
    happens('pushNotificationReceived');
    await vi.waitFor(() => expect(openModal).toHaveBeenCalledExactlyOnceWith('MessagesListModal'));

    happens('pushNotificationActionPerformed');
    expect(openModal).toHaveBeenLastCalledWith('MessagesListModal', { fromPush: true });
    await vi.waitFor(() => expect(setUnreadMessages).toHaveBeenCalledTimes(3));
  });

  it('leads nobody past an update', async () => {
    phone.checkPermissions.mockResolvedValue({ receive: 'granted' });
    await create().init();
    isOutdated.mockReturnValueOnce(true).mockReturnValueOnce(true);
    happens('pushNotificationReceived');
    happens('pushNotificationActionPerformed');
    await new Promise((resolve) => setTimeout(resolve));
    expect(showPushToast).not.toHaveBeenCalled();
    expect(openModal).not.toHaveBeenCalled();
  });
});
