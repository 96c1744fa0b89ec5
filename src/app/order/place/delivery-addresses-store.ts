import { inject, Injectable, signal } from '@angular/core';
import { ApiService } from '../../core/api/api-service';
import type { Id } from '../../core/records/common';
import type { DeliveryAddress } from '../../core/records/places';
import { NewestWins } from '../../core/requests/guards';
import { ForgetService } from '../../core/storage/forget-service';
import { DeliveryAddressService } from './delivery-address-service';

/** The buyer's delivery addresses, for screens that know the id of one. */
@Injectable({ providedIn: 'root' })
export class DeliveryAddressesStore {
  private readonly addresses = inject(DeliveryAddressService);
  private readonly api = inject(ApiService);

  private readonly byId = signal<ReadonlyMap<string, DeliveryAddress>>(new Map());
  /** A reply that comes after the buyer has left counts no more. */
  private readonly requests = new NewestWins();
  private loaded = false;
  private loading = false;
  private isOutdated = false;

  constructor() {
    inject(ForgetService).onForgetBuyer(() => this.forget());
  }

  /**
   * Returns at once. Without `force` only the first call asks the platform. Whoever forces a load has changed the list:
   * when an older request is still under way, a further one follows it. A list that doesn't come leaves the former one.
   */
  load(force = false): void {
    if (this.loading) this.isOutdated ||= force;
    else if (force || !this.loaded) void this.fetch();
  }

  /** As the platform listed them last. */
  get list(): DeliveryAddress[] {
    return [...this.byId().values()];
  }

  /** The address on one line. Empty while it isn't known. */
  getTitle(id: Id | null): string {
    return this.addresses.prettyPrint(this.byId().get(String(id)));
  }

  private async fetch() {
    this.loading = true;
    this.isOutdated = false;
    const isNewest = this.requests.start();
    try {
      const { list } = await this.api.shippingAddressList();
      if (isNewest()) this.keep(list);
    } catch (error) {
      console.warn('The delivery addresses could not be loaded', error);
    }
    this.loading = false;
    if (this.isOutdated) void this.fetch();
  }

  private keep(list: DeliveryAddress[] = []) {
    this.byId.set(new Map(list.map((address) => [String(address.id), address])));
    this.loaded = true;
  }

  private forget() {
    this.requests.start();
    this.byId.set(new Map());
    this.loaded = false;
  }
}
