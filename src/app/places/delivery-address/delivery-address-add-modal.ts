import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  inject,
  Injector,
  signal,
  viewChild,
} from '@angular/core';
import { ApiService } from '../../core/api/api-service';
import { OrgService } from '../../core/brands/org-service';
import { AlertService } from '../../core/dialogs/alert-service';
import { BusyAction } from '../../core/requests/guards';
import { SheetHandle } from '../../core/sheets/sheet-handle';
import { VarTextPipe } from '../../core/texts/var-text-pipe';
import { VariablesStateService } from '../../core/texts/variables-state-service';
import { DeliveryAddressesStore } from '../../order/place/delivery-addresses-store';
import { ShopSettingsStore } from '../../order/settings/shop-settings-store';
import { AppButton } from '../../ui/button/app-button';
import { AppField } from '../../ui/form/app-field';
import { FormRow } from '../../ui/form/form-row';
import { SheetFrame } from '../../ui/sheet/sheet-frame';
import { PosStreet } from './pos-street';

/** Every address has a house; who delivers to auditoriums calls it this. */
const onlyHouse = '1';

/** The buyer types a new delivery address. Shops with a point-of-sale system let choose among its cities and streets. */
@Component({
  selector: 'app-shop-delivery-address-add-modal',
  imports: [AppButton, AppField, FormRow, PosStreet, SheetFrame, VarTextPipe],
  templateUrl: './delivery-address-add-modal.html',
  styleUrl: './delivery-address-add-modal.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DeliveryAddressAddModal {
  private readonly alert = inject(AlertService);
  private readonly api = inject(ApiService);
  private readonly injector = inject(Injector);
  private readonly sheet = inject<SheetHandle<'modalWindow'>>(SheetHandle);
  private readonly store = inject(DeliveryAddressesStore);
  private readonly texts = inject(VariablesStateService);

  protected readonly iiko = inject(ShopSettingsStore).is_iiko_integration;
  protected readonly hasHouse = !inject(OrgService).rules.deliversToAuditoriums;
  protected readonly saving = new BusyAction();

  protected readonly city = signal('');
  protected readonly street = signal('');
  protected readonly house = signal(this.hasHouse ? '' : onlyHouse);
  protected readonly bld = signal('');
  protected readonly str = signal('');
  protected readonly apartment = signal('');
  protected readonly porch = signal('');
  protected readonly level = signal('');
  protected readonly door_phone = signal('');

  private readonly houseField = viewChild('houseField', { read: ElementRef });

  /** It comes with the street. */
  protected focusHouse() {
    afterNextRender(() => (this.houseField()?.nativeElement as HTMLElement | undefined)?.focus(), {
      injector: this.injector,
    });
  }

  protected save() {
    return this.saving.run(async () => {
      if (!this.iiko) this.tidyNames();
      if (!this.city() || !this.street() || !this.house()) {
        void this.alert.error(this.texts.getVariable('modal.shop.address.requiredFields'));
        return;
      }
      try {
        await this.api.shippingAddressAdd({
          ...this.address(),
          address_for_geocode: this.addressForGeocode(),
        });
      } catch (error) {
        void this.alert.error(error);
        return;
      }
      void this.store.load(true);
      await this.sheet.close(true);
    });
  }

  /** What was typed in any case: "tULA" is "Tula". */
  private tidyNames() {
    for (const name of [this.city, this.street]) {
      name.update((text) => text.charAt(0).toUpperCase() + text.slice(1).toLowerCase());
    }
  }

  private address() {
    return {
      city: this.city(),
      street: this.street(),
      house: this.house(),
      bld: this.bld(),
      str: this.str(),
      apartment: this.apartment(),
      porch: this.porch(),
      level: this.level(),
      door_phone: this.door_phone(),
    };
  }

  /** "Тула, Ленина 5к2с1": the letters are those that the geocoder knows, whatever the guest reads. */
  private addressForGeocode(): string {
    const { city, street, house, bld, str } = this.address();
    return `${city}, ${street} ${house}${bld && `к${bld}`}${str && `с${str}`}`;
  }
}
