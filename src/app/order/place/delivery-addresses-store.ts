import { computed, inject, Injectable } from '@angular/core';
import { ApiService } from '../../core/api/api-service';
import { type Id, isSameId } from '../../core/records/common';
import type { DeliveryAddress } from '../../core/records/places';
import { SingleFlight } from '../../core/requests/guards';
import { Loaded } from '../../core/requests/loaded';
import { ForgetService } from '../../core/storage/forget-service';
import { DeliveryAddressService } from './delivery-address-service';

/** The buyer's delivery addresses, as the platform listed them last. */
@Injectable({ providedIn: 'root' })
export class DeliveryAddressesStore {
  private readonly addresses = inject(DeliveryAddressService);
  private readonly api = inject(ApiService);

  private readonly answer = new Loaded(async () => (await this.api.shippingAddressList()).list ?? []);
  private readonly firstLoad = new SingleFlight<void>();

  readonly isKnown = computed(() => !!this.answer.value());
  /** Why the last load has brought nothing. */
  readonly failure = this.answer.failure;

  constructor() {
    inject(ForgetService).onForgetBuyer(() => this.answer.set(undefined));
  }

  /** Settles in any case. Without `force` only the first call asks the platform. */
  async load(force = false): Promise<void> {
    if (force) await this.answer.load();
    else if (!this.isKnown()) await this.firstLoad.run(() => this.answer.load());
  }

  /** Rejects when the address is still there. */
  async delete(id: Id): Promise<void> {
    try {
      const { list } = await this.api.shippingAddressDelete({ id });
      // A reply without a list has deleted the one address, not all of them.
      this.answer.set(list?.length ? list : this.list.filter((address) => !isSameId(address.id, id)));
    } catch (error) {
      // Perhaps only the reply was lost. Orders forget the address only when it is known to be gone.
      await this.load(true);
      if (this.find(id)) throw error;
    }
  }

  get list(): DeliveryAddress[] {
    return this.answer.value() ?? [];
  }

  /** The address on one line. Empty while it isn't known. */
  getTitle(id: Id | null): string {
    return this.addresses.prettyPrint(this.find(id));
  }

  private find(id: Id | null): DeliveryAddress | undefined {
    return this.list.find((address) => isSameId(address.id, id));
  }
}
