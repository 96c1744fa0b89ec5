/*
 * Checks the text of the order line and the tap on it, one table row per situation. Each case
 * starts from the same state: an address, a sale point, known hours and no chosen time. The row
 * then sets the order type, runs its own preparation and only after that creates the component. An
 * empty expected text means that the whole button is away.
 */
import { TestBed } from '@angular/core/testing';
import { cartTestBed } from '../../../testing/cart-test-bed';
import { DeliveryAddressesStore } from '../../order/place/delivery-addresses-store';
import { OrderSalePointStateService } from '../../order/place/order-sale-point-state-service';
import { ShopSettingsStore } from '../../order/settings/shop-settings-store';
import { OrderStateService } from '../../order/table/order-state-service';
import { OrderDateTimeStateService } from '../../order/time/order-date-time-state-service';
import type { FullDeliveryTime } from '../../order/time/records';
import { OrderType } from '../../core/records/order-type';
import { OrderTypeStateService } from '../../order/type/order-type-state-service';
import { OrderParamsButtonComponent } from './order-params-button-component';

describe('The line that says how the guest orders', () => {
  let around: ReturnType<typeof cartTestBed>;
  let time: OrderDateTimeStateService;
  // Shared by the cases. A row that wants another title replaces it for one call only, so the
  // later rows get this one again.
  const getTitle = vi.fn(() => 'Мясницкая 15');

  beforeEach(() => {
    around = cartTestBed();
    // Comes before the first inject, because TestBed takes no more providers once its injector
    // exists.
    TestBed.configureTestingModule({
      providers: [{ provide: DeliveryAddressesStore, useValue: { load: vi.fn(), getTitle } }],
    });
    const place = TestBed.inject(OrderSalePointStateService);
    place.setDeliveryAddressId(1);
    place.setOrderSalePoint({ id: 5, name: 'Кафе' });
    time = TestBed.inject(OrderDateTimeStateService);
    // The helper is a const declared further down. That works because this callback runs after the
    // whole describe body has been evaluated.
    knowHours({ mon: {} });
  });

  const knowHours = (hours: FullDeliveryTime | null) =>
    TestBed.inject(ShopSettingsStore).setFullDeliveryTime(hours);
  const hideTime = () => TestBed.inject(ShopSettingsStore).setData({ hide_mobile_app_delivery_time: true });
  const chooseTime = () => {
    // Months count from 0, so 4 is May and the line reads "03.05 в 09:05".
    time.setDate(new Date(2026, 4, 3, 9, 5));
    // Without this mark the line would still say that the time is not filled in, whatever the date
    // is.
    time.setDateHasChanged(true);
  };

  // The rows follow the branches of the component. An empty address title leaves no comma behind,
  // and an interval is shown although no date was marked as changed. Code 50 shows no place; with
  // a desk number it shows nothing at all.
  it.each<[text: string, code: number, prepare?: () => void]>([
    ['Доставка, Время не заполнено, Мясницкая 15', 10],
    ['Доставка, Время не заполнено', 10, () => getTitle.mockReturnValueOnce('')],
    ['Самовывоз, в ближ. время, Кафе', 20, chooseTime],
    [
      'Предзаказ, 03.05 в 09:05, Кафе',
      30,
      () => {
        chooseTime();
        time.setIsNearestTime(false);
      },
    ],
    [
      'Самовывоз, в ближ. время, Кафе',
      20,
      () => {
        chooseTime();
        time.setIsNearestTime(false);
        // The day was chosen for another place.
        knowHours(null);
      },
    ],
    ['Самовывоз, в ближ. время, Кафе', 20, () => knowHours(null)],
    [
      'Доставка, c 14:00 до 15:00, Мясницкая 15',
      10,
      () =>
        time.setIntervalPeriod({ id: 8, start_period: '2026-05-03T14:00', end_period: '2026-05-03T15:00' }),
    ],
    ['Самовывоз, Кафе', 20, hideTime],
    ['В заведении', 50, hideTime],
    ['Заберу, Кафе', 20, () => Object.assign(around.rules, { showcaseDecidesOrderType: true })],
    ['', 0],
    ['', 20, () => (around.auth.isLogged = () => false)],
    ['', 50, () => TestBed.inject(OrderStateService).setDeskNumber(7)],
  ])('"%s"', async (text, code, prepare) => {
    // The type's own name differs from the usual title "Самовывоз", so a row can tell which of the
    // two was used.
    const orderType = new OrderType(code, 'Заберу');
    if (code) TestBed.inject(OrderTypeStateService).setType(orderType);
    // Runs after the type is set and before the component exists, whose constructor already asks
    // whether the guest is logged in.
    prepare?.();
    const line = TestBed.createComponent(OrderParamsButtonComponent);
    await line.whenStable();
    const element = line.nativeElement as HTMLElement;
    expect(element.textContent?.trim()).toBe(text);

    element.querySelector('button')?.click();
    // A hidden line has no button, so the click above did nothing and there is no modal to expect.
    if (text) expect(around.nav.openModal).toHaveBeenCalledWith('OrderParamsModal', { orderType });
  });
});
