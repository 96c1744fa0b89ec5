import {
  AfterViewInit,
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  signal,
} from '@angular/core';
import { EcomGoal } from '../../core/marketing/ecom-goal';
import { OrvikIntegrationService } from '../../core/marketing/orvik-integration-service';
import { reportVisit } from '../../core/marketing/report-visit';
import { NavService } from '../../core/navigation/nav-service';
import type { Id } from '../../core/records/common';
import { BusyAction } from '../../core/requests/guards';
import { SheetHandle } from '../../core/sheets/sheet-handle';
import { VarTextPipe } from '../../core/texts/var-text-pipe';
import { ChooseAddressService } from '../../order/place/choose-address-service';
import { DeliveryAddressService } from '../../order/place/delivery-address-service';
import { DeliveryAddressesStore } from '../../order/place/delivery-addresses-store';
import { AppButton } from '../../ui/button/app-button';
import { ChoiceList } from '../../ui/choice/choice-list';
import { EmptyState } from '../../ui/empty/empty-state';
import { SheetFrame } from '../../ui/sheet/sheet-frame';

/** The buyer chooses where the order is delivered, or adds another address. */
@Component({
  selector: 'app-delivery-address-list-modal',
  imports: [AppButton, ChoiceList, EmptyState, SheetFrame, VarTextPipe],
  template: `
    <app-sheet-frame icon="location" [heading]="'modal.shop.address.listTitle' | var_text">
      @if (store.failure(); as failure) {
        <!-- An address that was just saved may be the one that is missing. -->
        <app-empty-state
          [heading]="store.list.length ? 'Список не обновился' : 'Адреса не загрузились'"
          [text]="failure.error_description ?? ''"
          (action)="store.load(true)"
        />
      }
      @if (store.list.length || !store.failure()) {
        <app-choice-list
          location="delivery-select-address"
          action="delivery-address"
          [options]="options()"
          [busy]="choice.busy()"
          [(chosen)]="chosenId"
          (tapped)="chooseAddress($event)"
        />
      }
      <button
        footer
        type="button"
        appButton
        data-location="select-address"
        data-action="add-address"
        [disabled]="choice.busy()"
        (click)="nav.openModal('modalWindow')"
      >
        {{ 'modal.shop.address.listSubmitButton' | var_text }}
      </button>
    </app-sheet-frame>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DeliveryAddressListModal implements AfterViewInit {
  private readonly addresses = inject(DeliveryAddressService);
  private readonly chooseAddressService = inject(ChooseAddressService);
  private readonly orvik = inject(OrvikIntegrationService);
  private readonly sheet = inject<SheetHandle<'DeliveryAddressListModal'>>(SheetHandle);
  protected readonly nav = inject(NavService);
  protected readonly store = inject(DeliveryAddressesStore);

  readonly selectMode = input(false);
  /** Openers say where they come from; the list is the same everywhere. */
  readonly isFromOrder = input(false);
  readonly changeAddress = input(false);

  protected readonly options = computed(() => {
    if (!this.store.isKnown()) return undefined;
    return this.store.list.map((address) => ({
      value: address.id,
      label: this.addresses.prettyPrint(address),
      icon: 'location',
    }));
  });
  protected readonly chosenId = signal<Id | undefined>(this.currentId());
  protected readonly choice = new BusyAction();

  constructor() {
    reportVisit('delivery-address-list-modal');
    void this.store.load(true);
  }

  ngAfterViewInit() {
    this.orvik.getEvents().goal(EcomGoal.VisitDeliveryPage);
  }

  /** The sheet stays open when nobody delivers to the address. */
  protected chooseAddress(id: Id) {
    return this.choice.run(async () => {
      const address = this.store.list.find((address) => address.id === id);
      if (!this.selectMode() || !address) return this.chosenId.set(this.currentId());
      if (await this.chooseAddressService.setDeliveryAddress(address)) await this.sheet.close(true);
      else this.chosenId.set(undefined);
    });
  }

  /** The address of the last order in this city. */
  private currentId(): Id | undefined {
    return this.chooseAddressService.getStoragePoint('lastDeliveryAddresses')?.id;
  }
}
