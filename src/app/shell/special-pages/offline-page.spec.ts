/*
 * Renders the offline page against stubs for the device's network, navigation, sheets, alerts and
 * kept codes, and drives the network state through `updateNetworkStatus`. The stubs read `kept`
 * and `isConnected` when they are called, so a test sets both before `open()`. What counts is
 * which codes are drawn and whether a tap on the button restarts the app.
 */
import { TestBed } from '@angular/core/testing';
import { provideIonicAngular } from '@ionic/angular/provide';
import { provideAppStores } from '../../../testing/app-stores';
import { NetworkStateService } from '../../core/api/network-state-service';
import { OrderCodeService } from '../../core/cashier-code/order-code-service';
import { AlertService } from '../../core/dialogs/alert-service';
import { NavService } from '../../core/navigation/nav-service';
import { DeviceNetworkService } from '../../core/platform/device-network-service';
import { ModalCtrlService } from '../../core/sheets/modal-ctrl-service';
import { OfflinePage } from './offline-page';

describe('OfflinePage', () => {
  const nav = { mainWithReload: vi.fn() };
  let kept: string[];
  let isConnected: boolean;

  // The page's `ngOnInit` goes on through several awaits after creation, so one `whenStable` is
  // backed by polling until the fixture reports that it is stable.
  async function open(): Promise<HTMLElement> {
    const fixture = TestBed.createComponent(OfflinePage);
    await fixture.whenStable();
    await vi.waitFor(() => expect(fixture.isStable()).toBe(true));
    return fixture.nativeElement;
  }

  beforeEach(() => {
    kept = [];
    isConnected = false;
    // `nav` is shared by all tests here, and calls left from an earlier one would spoil
    // `toHaveBeenCalledOnce`.
    nav.mainWithReload.mockReset();
    TestBed.configureTestingModule({
      providers: [
        provideAppStores(),
        provideIonicAngular(),
        { provide: DeviceNetworkService, useValue: { isConnected: async () => isConnected } },
        { provide: NavService, useValue: nav },
        { provide: ModalCtrlService, useValue: { removeAllModals: async () => {} } },
        { provide: AlertService, useValue: { removeAllAlerts: async () => {} } },
        { provide: OrderCodeService, useValue: { getKeptCodeHtml: async () => kept } },
      ],
    });
  });

  it('shows the codes of the device, numbers larger than pictures', async () => {
    kept = ['111', 'ABC'];
    const codes = [...(await open()).querySelectorAll('.code')];

    expect(codes.map((code) => code.textContent)).toEqual(['111', 'ABC']);
    // '111' converts to a number and gets the class for numbers; 'ABC' converts to NaN and does
    // not.
    expect(codes.map((code) => code.classList.contains('offline__code_number'))).toEqual([true, false]);
  });

  it('is there without codes, too', async () => {
    const page = await open();

    expect(page.querySelector('h1')?.textContent).toBe('Нет соединения');
    expect(page.querySelectorAll('.code, .hint')).toHaveLength(0);
  });

  it('starts the app anew once a connection was seen, also when it is gone again', async () => {
    const network = TestBed.inject(NetworkStateService);
    network.updateNetworkStatus(false, false);
    const button = (await open()).querySelector<HTMLElement>('button[appButton]')!;

    button.click();
    expect(nav.mainWithReload).not.toHaveBeenCalled();

    network.updateNetworkStatus(true, true);
    // The bad status comes last on purpose: the page must go by the good one before it, not by the
    // latest.
    network.updateNetworkStatus(false, false);
    button.click();
    expect(nav.mainWithReload).toHaveBeenCalledOnce();
  });

  it('starts the app anew when only the platform was down', async () => {
    TestBed.inject(NetworkStateService).updateNetworkStatus(false, false);
    // Has to be set before `open()`, because the page asks the device just once, while it starts.
    isConnected = true;
    (await open()).querySelector<HTMLElement>('button[appButton]')!.click();
    expect(nav.mainWithReload).toHaveBeenCalledOnce();
  });
});
