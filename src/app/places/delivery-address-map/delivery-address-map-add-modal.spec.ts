/*
 * Runs the modal for adding an address against a faked map, server and sheet, and checks what is
 * sent and when. A place under the pin or a written text goes to geocode, its answer becomes the
 * address, and saving waits for that answer. Many tests hold back or reject answers to bring
 * pointing, writing and saving into a certain order. Success is told by the request, the reloaded
 * addresses and the closed sheet, failure by an alert.
 */
import { TestBed } from '@angular/core/testing';
import { provideAppStores } from '../../../testing/app-stores';
import { ApiService } from '../../core/api/api-service';
import { AlertService } from '../../core/dialogs/alert-service';
import { GeolocationService } from '../../core/geolocation/geolocation-service';
import { OrvikIntegrationService } from '../../core/marketing/orvik-integration-service';
import { SheetHandle } from '../../core/sheets/sheet-handle';
import { DeliveryAddressesStore } from '../../order/place/delivery-addresses-store';
import { ShopSettingsStore } from '../../order/settings/shop-settings-store';
import type { FoundAddress } from '../map/map-records';
import { MapService } from '../map/map-service';
import { DeliveryAddressMapAddModal } from './delivery-address-map-add-modal';
import { DeliveryAreas } from './delivery-areas';

/**
 * The premise is what gets split into house, bld and str; an empty one stands for a street without
 * a house.
 */
const house = (street: string, premise: string): FoundAddress => ({
  latitude: 55.76,
  longitude: 37.64,
  line: `Россия, Москва, Хамовники, ${street}, ${premise}`,
  localities: ['Хамовники'],
  street,
  premise,
});
/**
 * Also the guest's own position unless a test says otherwise. Tests that need an earlier,
 * different pin use 55.6, 37.4.
 */
const here = { latitude: 55.7, longitude: 37.5 };

describe('DeliveryAddressMapAddModal', () => {
  const api = { shippingAddressAdd: vi.fn() };
  const alert = { error: vi.fn() };
  const maps = { geocode: vi.fn(), suggest: vi.fn(async () => []) };
  const sheet = { close: vi.fn() };
  const store = { load: vi.fn() };
  const settings = { is_send_city_name_if_street_is_missing: false };
  const position = vi.fn();
  let element: HTMLElement;
  let modal: { lookUnderPin(place: object): Promise<void>; save(): Promise<void> };
  // A timer fires after the promise callbacks that are already waiting, so awaiting this lets a
  // chain of answers run through.
  const settled = () => new Promise((resolve) => setTimeout(resolve));

  // Setting the value alone tells Angular nothing; the input event does, as with real typing.
  const fill = (id: string, text: string) => {
    const field = element.querySelector<HTMLInputElement>(`#map-${id}`)!;
    field.value = text;
    field.dispatchEvent(new Event('input'));
    return settled();
  };

  beforeEach(async () => {
    vi.clearAllMocks();
    // Clearing forgets only the calls. The reset also drops answers queued with the Once methods,
    // which would otherwise reach the next test.
    api.shippingAddressAdd.mockReset().mockResolvedValue({ success: true });
    maps.geocode.mockReset();
    position.mockReset().mockReturnValue(here);
    TestBed.configureTestingModule({
      providers: [
        provideAppStores(),
        { provide: ApiService, useValue: api },
        { provide: AlertService, useValue: alert },
        { provide: DeliveryAddressesStore, useValue: store },
        { provide: DeliveryAreas, useValue: { load: async () => [] } },
        {
          provide: GeolocationService,
          useValue: { position, gettingLocation: () => false, updatePosition: vi.fn() },
        },
        { provide: MapService, useValue: maps },
        { provide: OrvikIntegrationService, useValue: { getEvents: () => ({ visit: vi.fn() }) } },
        { provide: SheetHandle, useValue: sheet },
        { provide: ShopSettingsStore, useValue: settings },
      ],
    });
    const fixture = TestBed.createComponent(DeliveryAddressMapAddModal);
    await fixture.whenStable();
    element = fixture.nativeElement as HTMLElement;
    modal = fixture.componentInstance as unknown as typeof modal;
  });

  it('saves the house under the pin, once, even when the map has not named it yet', async () => {
    // Kept outside the promise, so that the test decides when the map answers.
    let answer!: (address: FoundAddress) => void;
    maps.geocode.mockReturnValue(new Promise((resolve) => (answer = resolve)));
    // Not awaited: the answer comes only after the save has begun, and waiting here would never
    // end.
    void modal.lookUnderPin(here);
    await fill('apartment', '7');
    await fill('porch', '2');
    await fill('level', '3');
    await fill('door-phone', '7К');
    // Both saves start while the map is still silent, like a double tap; only one request may
    // follow.
    const saved = Promise.all([modal.save(), modal.save()]);
    // '12к3с1' is split into house 12, bld 3 and str 1, while the line is sent whole for
    // geocoding.
    answer(house('Остоженка', '12к3с1'));
    await saved;
    expect(api.shippingAddressAdd).toHaveBeenCalledExactlyOnceWith({
      city: 'Хамовники',
      street: 'Остоженка',
      house: '12',
      bld: '3',
      str: '1',
      apartment: '7',
      porch: '2',
      level: '3',
      door_phone: '7К',
      address_for_geocode: 'Россия, Москва, Хамовники, Остоженка, 12к3с1',
    });
    expect(store.load).toHaveBeenCalledExactlyOnceWith(true);
    expect(sheet.close).toHaveBeenCalledExactlyOnceWith(true);
  });

  it('takes no place for the guest’s that nobody has chosen', async () => {
    // Without a known position the pin rests on a place that the guest didn't pick, so it must not
    // be looked up.
    position.mockReturnValue(null);
    await modal.lookUnderPin(here);
    expect(maps.geocode).not.toHaveBeenCalled();
  });

  it('saves what was written, not what lay under the pin before', async () => {
    maps.geocode.mockResolvedValueOnce(house('Остоженка', '12'));
    await modal.lookUnderPin(here);
    // The first answer is used up by the pin, so this one is left for the written text.
    maps.geocode.mockResolvedValueOnce(house('Пречистенка', '5'));
    await fill('address', 'пречистенка 5');
    await modal.save();
    expect(maps.geocode).toHaveBeenLastCalledWith('пречистенка 5');
    expect(api.shippingAddressAdd.mock.lastCall?.[0]).toMatchObject({ street: 'Пречистенка', house: '5' });
  });

  // Each case ends the same way: one alert, no request, and the sheet stays open so that the guest
  // can correct the address.
  it.each([
    ['an unknown address', () => maps.geocode.mockResolvedValueOnce(undefined)],
    ['a street without a house', () => maps.geocode.mockResolvedValueOnce(house('Пречистенка', ''))],
    ['a map that does not answer', () => maps.geocode.mockRejectedValueOnce(new Error('offline'))],
  ])('sends nothing for %s', async (_, prepare) => {
    vi.spyOn(console, 'warn').mockImplementation(() => {});
    prepare();
    await fill('address', 'пречистенка');
    await modal.save();
    expect(alert.error).toHaveBeenCalledOnce();
    expect(api.shippingAddressAdd).not.toHaveBeenCalled();
    expect(sheet.close).not.toHaveBeenCalled();
  });

  it('asks again about the pin that the map could not name, and tells when the connection is still lost', async () => {
    vi.spyOn(console, 'warn').mockImplementation(() => {});
    maps.geocode.mockResolvedValueOnce(house('Пречистенка', '5'));
    await modal.lookUnderPin({ latitude: 55.6, longitude: 37.4 });
    // One failure is for the pin and one for the save, which asks again because the question is
    // still unanswered. The address found for the earlier pin is still held then and must not be
    // sent in its place.
    maps.geocode.mockRejectedValueOnce(new Error('offline')).mockRejectedValueOnce(new Error('offline'));
    await modal.lookUnderPin(here);
    await modal.save();
    expect(alert.error).toHaveBeenCalledExactlyOnceWith(expect.stringContaining('подключения'));
    expect(api.shippingAddressAdd).not.toHaveBeenCalled();

    // The second tap finds the question still open and asks about the same pin, this time with an
    // answer.
    maps.geocode.mockResolvedValueOnce(house('Остоженка', '12'));
    await modal.save();
    expect(maps.geocode).toHaveBeenLastCalledWith(here);
    expect(api.shippingAddressAdd.mock.lastCall?.[0]).toMatchObject({ street: 'Остоженка', house: '12' });
  });

  it('saves the house under the pin for whoever takes away the text of the one before', async () => {
    vi.spyOn(console, 'warn').mockImplementation(() => {});
    maps.geocode.mockResolvedValueOnce(house('Пречистенка', '5'));
    await modal.lookUnderPin({ latitude: 55.6, longitude: 37.4 });
    maps.geocode.mockRejectedValueOnce(new Error('offline'));
    await modal.lookUnderPin(here);
    // An empty text hands the question back to the pin. Its lookup failed, so the place is still
    // remembered and the save asks about it, rather than sending the house found before.
    await fill('address', '');
    maps.geocode.mockResolvedValueOnce(house('Остоженка', '12'));
    await modal.save();
    expect(api.shippingAddressAdd.mock.lastCall?.[0]).toMatchObject({ street: 'Остоженка', house: '12' });
  });

  it('saves the house where the map comes to rest, also when that is after the tap', async () => {
    vi.spyOn(console, 'warn').mockImplementation(() => {});
    maps.geocode.mockRejectedValueOnce(new Error('offline'));
    await modal.lookUnderPin({ latitude: 55.6, longitude: 37.4 });
    // Collects one resolver for each question, in the order asked, so that each can be answered at
    // its own moment.
    const answers: ((address: FoundAddress) => void)[] = [];
    maps.geocode.mockImplementation(() => new Promise((resolve) => answers.push(resolve)));
    const saved = modal.save();
    // Lets the save get as far as asking again about the first place; that question is answers[0].
    await settled();
    void modal.lookUnderPin(here);
    // By now the pin is elsewhere, so this answer is outdated and dropped. The place `here` is
    // still unanswered, and the save goes round once more to ask about it.
    answers[0]?.(house('Пречистенка', '5'));
    await settled();
    // Answers whatever was asked after the first question, be it by the moved pin or by the
    // waiting save.
    answers.slice(1).forEach((answer) => answer(house('Остоженка', '12')));
    await saved;
    expect(api.shippingAddressAdd.mock.lastCall?.[0]).toMatchObject({ street: 'Остоженка', house: '12' });
  });

  // Writing counts as a newer question, so the answer about the pin changes neither the text nor
  // the address.
  it('takes a late answer for nothing once the guest writes', async () => {
    let answer!: (address: FoundAddress) => void;
    maps.geocode.mockReturnValueOnce(new Promise((resolve) => (answer = resolve)));
    const looking = modal.lookUnderPin(here);
    await fill('address', 'пречистенка 5');
    answer(house('Остоженка', '12'));
    await looking;
    expect(element.querySelector<HTMLInputElement>('#map-address')?.value).toBe('пречистенка 5');
  });

  it('names the place more exactly when the platform can’t locate it, and once only', async () => {
    const refusal = { error_description: 'Не удалось определить координаты по указанному адресу' };
    // Refuses every request, so that a third attempt would show up in the list of calls.
    api.shippingAddressAdd.mockRejectedValue(refusal);
    maps.geocode.mockResolvedValueOnce(house('Остоженка', '12'));
    await modal.lookUnderPin(here);
    await modal.save();
    // The second attempt puts the country and city from the start of the found line before the
    // locality. When that is refused too, the guest sees a single alert.
    expect(api.shippingAddressAdd.mock.calls.map(([{ city }]) => city)).toEqual([
      'Хамовники',
      'Россия, Москва,  Хамовники',
    ]);
    expect(alert.error).toHaveBeenCalledExactlyOnceWith(refusal.error_description);
  });
});
