/*
 * Lists the buyer's delivery addresses and lets them add or delete one. The rows come from
 * `DeliveryAddressesStore`, which is loaded with each visit and upon a retry. A tap on delete goes
 * from the list to `removal.run`, which marks the row and calls `deleteAddress`; that asks the
 * buyer, deletes in the store, and then has the order side forget the address.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { AlertService } from '../../core/dialogs/alert-service';
import { NavService } from '../../core/navigation/nav-service';
import type { Id } from '../../core/records/common';
import { VarTextPipe } from '../../core/texts/var-text-pipe';
import { VariablesStateService } from '../../core/texts/variables-state-service';
import { ChooseAddressService } from '../../order/place/choose-address-service';
import { DeliveryAddressService } from '../../order/place/delivery-address-service';
import { DeliveryAddressesStore } from '../../order/place/delivery-addresses-store';
import { ProfileSections } from '../profile-sections';
import { Removal } from './removal';
import { SavedList } from './saved-list';

/** Where the buyer has orders delivered. */
@Component({
  selector: 'app-default-addresses-info',
  imports: [SavedList, VarTextPipe],
  template: `
    <app-saved-list
      icon="location"
      [rows]="rows()"
      [failure]="store.failure()"
      [removedId]="removal.id()"
      [emptyText]="'profile.addressesInfo.emptyListMessage' | var_text"
      [addLabel]="'profile.addressesInfo.addLabel' | var_text"
      (removed)="removal.run($event, deleteAddress)"
      (added)="nav.openModal('modalWindow')"
      (retried)="store.load(true)"
    />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DefaultAddressesInfoComponent {
  private readonly addresses = inject(DeliveryAddressService);
  private readonly alert = inject(AlertService);
  private readonly orders = inject(ChooseAddressService);
  private readonly texts = inject(VariablesStateService);
  protected readonly nav = inject(NavService);
  protected readonly store = inject(DeliveryAddressesStore);

  protected readonly removal = new Removal();
  protected readonly rows = computed(() => {
    // Undefined makes the list show its placeholder; an empty array would already say that nothing
    // is saved.
    if (!this.store.isKnown()) return undefined;
    return this.store.list.map((address) => ({
      id: address.id,
      label: this.addresses.prettyPrint(address),
    }));
  });

  constructor() {
    inject(ProfileSections).loadWithEachVisit(() => this.store.load(true));
  }

  /**
   * An arrow function, since the template hands it to `removal.run` without its object: a plain
   * method would lose `this`. The row is marked before the question appears, so the other delete
   * buttons are disabled while the dialog is open.
   */
  protected readonly deleteAddress = async (id: Id) => {
    const isSure = await this.alert.confirm({
      header: this.text('header'),
      message: this.text('message'),
      yesText: this.text('confirmLabel'),
      noText: this.text('rejectLabel'),
    });
    // A refusal is no failure: returning normally lets `Removal` clear its mark without a message.
    if (!isSure) return;
    // Has to come first and be awaited. If it rejects, the next line is skipped, so orders keep
    // the address, and `Removal` shows the error.
    await this.store.delete(id);
    void this.orders.forgetDeliveryAddress(id);
  };

  private text(name: string): string {
    return this.texts.getVariable(`profile.addressesInfo.confirmation.deleteAddress.${name}`);
  }
}
