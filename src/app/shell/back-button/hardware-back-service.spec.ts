import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { Platform } from '@ionic/angular/platform';
import { AlertService } from '../../core/dialogs/alert-service';
import { PlatformService } from '../../core/platform/platform-service';
import { AppSettingsStateService } from '../../core/settings/app-settings-state-service';
import { ModalCtrlService } from '../../core/sheets/modal-ctrl-service';
import { OrderSalePointStateService } from '../../order/place/order-sale-point-state-service';
import { HardwareBackService } from './hardware-back-service';

type Handler = (next: () => void) => void | Promise<void>;

describe('HardwareBackService', () => {
  let done: string[];
  let handlers: [priority: number, Handler][];

  /** The kit's own way with a press: the highest handler first, each of which may pass it on. */
  async function press() {
    const [first, second] = handlers
      .toSorted((one, other) => other[0] - one[0])
      .map(([, handler]) => handler);
    await first(() => void second(() => done.push('left to the kit')));
  }

  it.each([
    // An alert, an open sheet, no city yet, the page → what the press does. True: where the catalogue comes first.
    [true, 'CitiesListPage', true, '/main', ['alert away']],
    [false, 'CitiesListPage', true, '/main', ['exit']],
    [false, 'CitiesListPage', false, '/main', ['sheet closed']],
    [false, 'LoginPage', true, '/main', ['sheet closed']],
    [false, '', true, '/shop/cart', ['left to the kit']],
    [false, '', false, '/main', ['exit']],
    [false, '', false, '/shop/category-list', ['exit']],
    [false, '', false, '/shop/category-list?isScrollToCategory=true', ['left to the kit']],
    [false, '', false, '/shop/category-list?isScrollToCategory=false', ['exit'], true],
    [false, '', false, '/shop/cart', ['left to the kit'], true],
  ])('with alert %s, sheet "%s", city missing %s on %s: %j', async (...row) => {
    const [alert, sheet, noCity, url, expected, mainPageTypeCatalog = false] = row;
    done = [];
    handlers = [];
    const removeAllAlerts = async () => (alert ? done.push('alert away') : undefined);
    const subscribeWithPriority = (...handler: [number, Handler]) => handlers.push(handler);
    TestBed.configureTestingModule({
      providers: [
        { provide: Platform, useValue: { backButton: { subscribeWithPriority } } },
        { provide: Router, useValue: { url } },
        { provide: AlertService, useValue: { removeAllAlerts } },
        { provide: AppSettingsStateService, useValue: { mainPageTypeCatalog } },
        { provide: PlatformService, useValue: { exitApp: () => done.push('exit') } },
        {
          provide: ModalCtrlService,
          useValue: {
            getOpenModals: () => [sheet],
            closeModal: async () => sheet !== '' && done.push('sheet closed') > 0,
          },
        },
        { provide: OrderSalePointStateService, useValue: { cityId: noCity ? null : 1 } },
      ],
    });
    TestBed.inject(HardwareBackService).enable();

    await press();
    expect(done).toEqual(expected);
  });
});
