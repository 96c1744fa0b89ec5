/*
 * Tests the notices with a fake that serves as both the notice and the dialog controller. Its
 * `getTop` finds nothing, so no earlier notice is dismissed and no open dialog holds a network
 * notice back.
 */
import { TestBed } from '@angular/core/testing';
import { provideAppStores } from '../../../testing/app-stores';
import { Overlays } from '../sheets/overlays';
import { ToastControllerService } from './toast-controller-service';

describe('ToastControllerService', () => {
  const create = vi.fn(async (_options: object) => ({
    present: async () => {},
    onWillDismiss: async () => ({}),
  }));
  let notices: ToastControllerService;

  beforeEach(() => {
    // The mock is shared by the tests, and calls left from one would spoil the count in the next.
    create.mockClear();
    const controller = async () => ({ getTop: async () => undefined, create });
    const overlays = { notices: controller, dialogs: controller };
    TestBed.configureTestingModule({
      providers: [provideAppStores(), { provide: Overlays, useValue: overlays }],
    });
    notices = TestBed.inject(ToastControllerService);
  });

  // The message is escaped before it reaches the toast, so "<Mix>" is read as text instead of
  // vanishing as an unknown tag.
  it('shows names with signs of markup as they are', async () => {
    notices.showNotice('Сет <Mix> добавлен в корзину');
    await vi.waitUntil(() => create.mock.calls.length);
    expect(create).toHaveBeenCalledWith(
      expect.objectContaining({ message: 'Сет &lt;Mix&gt; добавлен в корзину' }),
    );
  });

  it('blames a slow line only before a guest who has asked for something', async () => {
    const userActivation = { isActive: false };
    Object.defineProperty(navigator, 'userActivation', { value: userActivation, configurable: true });
    // Dropped for want of a tap, before the throttle sees it; otherwise it would start the quiet
    // minute and silence the next one.
    notices.apiErrMessage$.next('Slow');
    userActivation.isActive = true;
    notices.apiErrMessage$.next('Slow');
    // Falls within the minute after the notice before it, so only one toast is created.
    notices.apiErrMessage$.next('Slow');
    await vi.waitUntil(() => create.mock.calls.length);
    expect(create).toHaveBeenCalledOnce();
    // Takes away the property defined above, which `configurable` allows, so that later tests
    // don't inherit it.
    Reflect.deleteProperty(navigator, 'userActivation');
  });
});
