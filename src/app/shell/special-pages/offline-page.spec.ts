import { TestBed } from '@angular/core/testing';
import { provideIonicAngular } from '@ionic/angular/provide';
import { provideAppStores } from '../../../testing/app-stores';
import { NetworkStateService } from '../../core/api/network-state-service';
import { OrderCodeService } from '../../core/cashier-code/order-code-service';
import { AlertService } from '../../core/dialogs/alert-service';
import { NavService } from '../../core/navigation/nav-service';
import { CLOCK } from '../../core/platform/clock';
import { DeviceNetworkService } from '../../core/platform/device-network-service';
import { ModalCtrlService } from '../../core/sheets/modal-ctrl-service';
import { StorageService } from '../../core/storage/storage-service';
import { OfflinePage } from './offline-page';

describe('OfflinePage', () => {
  const nav = { mainWithReload: vi.fn() };
  let stored: string | null;
  let isConnected: boolean;

  async function open(): Promise<HTMLElement> {
    const fixture = TestBed.createComponent(OfflinePage);
    await fixture.whenStable();
    await vi.waitFor(() => expect(fixture.isStable()).toBe(true));
    return fixture.nativeElement;
  }

  beforeEach(() => {
    stored = null;
    isConnected = false;
    nav.mainWithReload.mockReset();
    TestBed.configureTestingModule({
      providers: [
        provideAppStores(),
        provideIonicAngular(),
        { provide: CLOCK, useValue: () => new Date('2024-03-04T12:00:00') },
        { provide: DeviceNetworkService, useValue: { isConnected: async () => isConnected } },
        { provide: NavService, useValue: nav },
        { provide: ModalCtrlService, useValue: { removeAllModals: async () => {} } },
        { provide: AlertService, useValue: { removeAllAlerts: async () => {} } },
        { provide: StorageService, useValue: { get: async () => ({ value: stored }) } },
        {
          provide: OrderCodeService,
          useValue: { getCodeHtmlByType: async (_: number, code: string) => code },
        },
      ],
    });
  });

  it('shows the stored codes that are still valid', async () => {
    stored = JSON.stringify([
      { type: 1, order_code: '111', expired_at: '2024-03-04 12:00:01' },
      { type: 1, order_code: 'ABC', expired_at: new Date('2024-03-05T00:00').toISOString() },
      { type: 1, order_code: 'at this moment', expired_at: '2024-03-04 12:00:00' },
      { type: 1, order_code: 'without an end' },
      { type: 1, order_code: 'unreadable', expired_at: 'soon' },
    ]);
    const codes = [...(await open()).querySelectorAll('.code')];

    expect(codes.map((code) => code.textContent)).toEqual(['111', 'ABC']);
    expect(codes.map((code) => code.classList.contains('offline__code_number'))).toEqual([true, false]);
  });

  it("is there without codes when the stored ones can't be read", async () => {
    stored = '[{"type":';
    const page = await open();

    expect(page.querySelector('h1')?.textContent).toBe('Нет соединения');
    expect(page.querySelectorAll('.code, .hint')).toHaveLength(0);
  });

  it('starts the app anew once a connection was seen, also when it is gone again', async () => {
    const network = TestBed.inject(NetworkStateService);
    network.updateNetworkStatus(false, false);
    const button = (await open()).querySelector('ion-button')!;

    button.click();
    expect(nav.mainWithReload).not.toHaveBeenCalled();

    network.updateNetworkStatus(true, true);
    network.updateNetworkStatus(false, false);
    button.click();
    expect(nav.mainWithReload).toHaveBeenCalledOnce();
  });

  it('starts the app anew when only the platform was down', async () => {
    TestBed.inject(NetworkStateService).updateNetworkStatus(false, false);
    isConnected = true;
    (await open()).querySelector('ion-button')!.click();
    expect(nav.mainWithReload).toHaveBeenCalledOnce();
  });
});
