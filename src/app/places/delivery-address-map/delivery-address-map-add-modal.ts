import {
  ChangeDetectionStrategy,
  Component,
  effect,
  inject,
  signal,
  untracked,
  viewChild,
} from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { location } from 'ionicons/icons';
import { ApiService } from '../../core/api/api-service';
import { platformSays } from '../../core/api/platform-words';
import { AlertService } from '../../core/dialogs/alert-service';
import type { Coordinates } from '../../core/geolocation/distance';
import { GeolocationService } from '../../core/geolocation/geolocation-service';
import { reportVisit } from '../../core/marketing/report-visit';
import { PlatformService } from '../../core/platform/platform-service';
import type { ApiError } from '../../core/records/common';
import { BusyAction, NewestWins } from '../../core/requests/guards';
import { SheetHandle } from '../../core/sheets/sheet-handle';
import { VarTextPipe } from '../../core/texts/var-text-pipe';
import { VariablesStateService } from '../../core/texts/variables-state-service';
import { DeliveryAddressesStore } from '../../order/place/delivery-addresses-store';
import { defaultCenter, middleOf } from '../../order/place/sale-point-distance';
import { ShopSettingsStore } from '../../order/settings/shop-settings-store';
import { AppButton } from '../../ui/button/app-button';
import { AppField } from '../../ui/form/app-field';
import { FormRow } from '../../ui/form/form-row';
import { SpokenClose } from '../../ui/sheet/spoken-close';
import { MapComponent } from '../map/map-component';
import type { MapArea } from '../map/map-records';
import { MapService } from '../map/map-service';
import { AddressLookup } from './address-lookup';
import { DeliveryAreas } from './delivery-areas';

/** Zooms at which a guest can tell houses apart, and sees the town. */
const houses = 17;
const town = 11;

/** The tap on a suggestion takes the focus from the field before it counts. */
const untilTapCounts = 500;

/**
 * The buyer adds a delivery address: moves the map under a pin, or writes and picks a suggestion. The map knows street
 * and house of either.
 */
@Component({
  selector: 'app-shop-delivery-address-map-add-modal',
  imports: [AppButton, AppField, FormRow, IonIcon, MapComponent, SpokenClose, VarTextPipe],
  templateUrl: './delivery-address-map-add-modal.html',
  styleUrl: './delivery-address-map-add-modal.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: {
    '[style.--screen-height]': 'platform.height + "px"',
    // Neither the fields nor the map change what is being saved.
    '[attr.inert]': 'saving.busy() || null',
  },
})
export class DeliveryAddressMapAddModal {
  private readonly alert = inject(AlertService);
  private readonly api = inject(ApiService);
  private readonly maps = inject(MapService);
  private readonly settings = inject(ShopSettingsStore);
  private readonly sheet = inject<SheetHandle<'modalWindow'>>(SheetHandle);
  private readonly store = inject(DeliveryAddressesStore);
  private readonly texts = inject(VariablesStateService);
  protected readonly geolocation = inject(GeolocationService);
  protected readonly platform = inject(PlatformService);

  protected readonly pin = location;
  protected readonly areas = signal<MapArea[]>([]);
  protected readonly lookup = new AddressLookup();
  protected readonly apartment = signal('');
  protected readonly porch = signal('');
  protected readonly level = signal('');
  protected readonly door_phone = signal('');
  protected readonly saving = new BusyAction();

  protected readonly suggestions = signal<string[]>([]);
  protected readonly showList = signal(false);
  private readonly searches = new NewestWins();
  private listClosing?: ReturnType<typeof setTimeout>;

  private readonly map = viewChild(MapComponent);
  /** What the address follows: the device until the guest moves the map or writes, a written address until the map is moved. */
  protected readonly follows = signal<'device' | 'map' | 'text'>('device');

  constructor() {
    reportVisit('shop-delivery-address-map-add-modal');
    void inject(DeliveryAreas)
      .load()
      .then((areas) => this.areas.set(areas));
    void this.geolocation.updatePosition();
    effect(() => this.showSurroundings());
  }

  /** The map stands still: the address is what lies in its middle, if the guest is there or has moved it there. */
  protected async lookUnderPin(center: Coordinates) {
    const isChosen = this.follows() === 'map' || (this.follows() === 'device' && this.geolocation.position());
    if (isChosen && !isDefaultCenter(center)) await this.find(center);
  }

  protected async edit(text: string) {
    this.follows.set('text');
    this.lookup.edit(text);
    await this.suggest();
  }

  protected async openList() {
    clearTimeout(this.listClosing);
    this.showList.set(true);
    await this.suggest();
  }

  protected closeList() {
    this.listClosing = setTimeout(() => this.showList.set(false), untilTapCounts);
  }

  protected async pick(suggestion: string) {
    this.showList.set(false);
    this.follows.set('text');
    this.lookup.edit(suggestion);
    const place = await this.find(suggestion);
    if (place) this.map()?.moveTo(place, houses);
  }

  protected save() {
    return this.saving.run(async () => {
      const address = await this.settledAddress();
      if (!address) return;
      try {
        await this.send(address);
      } catch (error) {
        void this.alert.error((error as ApiError).error_description ?? '');
        return;
      }
      void this.store.load(true);
      await this.sheet.close(true);
    });
  }

  /** Until the guest chooses a place: the houses around them or, while nobody knows where they are, where the cafés deliver. */
  private showSurroundings() {
    const map = this.map();
    const position = this.geolocation.position();
    const middle = middleOf(this.areas().flatMap(({ rings }) => rings.flat()));
    if (untracked(this.follows) !== 'device') return;
    if (position) map?.moveTo(position, houses);
    else if (middle) map?.moveTo(middle, town);
  }

  /** Nothing when the guest has to do something first, and has been told so. */
  private async settledAddress() {
    try {
      const address = await this.lookup.settled();
      const needsStreet = !this.settings.is_send_city_name_if_street_is_missing;
      if (address.city && address.house && (address.street || !needsStreet)) return address;
      this.tell(
        this.texts.getVariable(
          'modal.deliveryAddressMapAdd.requiredFieldsError',
          this.texts.getVariable('modal.shop.address.requiredFields'),
        ),
      );
    } catch (error) {
      console.warn('The map does not answer', error);
      this.tell(this.texts.getVariable('apiHelper.checkConnectionWarning'));
    }
    return undefined;
  }

  /** Whoever has closed the sheet while the map was searching looks for no address any more. */
  private tell(text: string) {
    if (!this.sheet.isClosed) void this.alert.error(text);
  }

  /** Some suburbs are known to the platform only together with what stands before them in the address. */
  private async send(address: Awaited<ReturnType<AddressLookup['settled']>>) {
    const line = this.lookup.text();
    const body = {
      ...address,
      apartment: this.apartment(),
      porch: this.porch(),
      level: this.level(),
      door_phone: this.door_phone(),
      address_for_geocode: line,
    };
    try {
      await this.api.shippingAddressAdd(body);
    } catch (error) {
      const { error_description } = error as ApiError;
      if (!platformSays('the address can’t be located', error_description) || !line) throw error;
      const [before] = line.split(address.city);
      await this.api.shippingAddressAdd({ ...body, city: `${before} ${address.city}` });
    }
  }

  private async find(question: Coordinates | string): Promise<Coordinates | undefined> {
    try {
      return await this.lookup.find(question);
    } catch (error) {
      console.warn('The map does not answer', error);
      return undefined;
    }
  }

  private async suggest() {
    const isNewest = this.searches.start();
    try {
      const suggestions = await this.maps.suggest(this.lookup.text());
      if (isNewest()) this.suggestions.set(suggestions);
    } catch (error) {
      console.warn('The map suggests nothing', error);
    }
  }
}

/** Nobody has chosen the place at which the map opens. */
function isDefaultCenter({ latitude, longitude }: Coordinates): boolean {
  const isSame = (one: number, other: number) => one.toFixed(6) === other.toFixed(6);
  return isSame(latitude, defaultCenter.latitude) || isSame(longitude, defaultCenter.longitude);
}
