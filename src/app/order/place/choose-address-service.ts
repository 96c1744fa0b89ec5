import { inject, Injectable } from '@angular/core';
import { firstValueFrom, from, merge, skip, Subject, takeUntil } from 'rxjs';
import { ApiService } from '../../core/api/api-service';
import { isReplyLost } from '../../core/api/is-reply-lost';
import { AppStateService } from '../../core/app-state/app-state-service';
import { AlertService } from '../../core/dialogs/alert-service';
import { EcomGoal } from '../../core/marketing/ecom-goal';
import { OrvikIntegrationService } from '../../core/marketing/orvik-integration-service';
import { readJson } from '../../core/outside/read-json';
import { type ApiError, type Id, isSameId } from '../../core/records/common';
import type { DeliveryAddress, NearestSalePointReply, SalePoint } from '../../core/records/places';
import { SettingsService } from '../../core/storage/settings-service';
import { VariablesStateService } from '../../core/texts/variables-state-service';
import { CartStore } from '../params/cart-store';
import { ShopSettingsStore } from '../settings/shop-settings-store';
import { StatefullService } from '../state/statefull-service';
import { OrderStateService } from '../table/order-state-service';
import { OrderDateTimeStateService } from '../time/order-date-time-state-service';
import { ShopSettingsUtilsService } from '../time/shop-settings-utils-service';
import { OrderTypeStateService } from '../type/order-type-state-service';
import { DeliveryAddressService } from './delivery-address-service';
import { OrderSalePointStateService } from './order-sale-point-state-service';

/** Where the guest's last orders went. */
interface LastPlaces {
  /** By city. */
  lastDeliveryAddresses: DeliveryAddress;
  /** By brand. */
  lastSalePoints: SalePoint;
}

/**
 * Sends the order to an address, or to a sale point where the guest collects it, and remembers the choice. Called
 * without a place, it brings back the one of the last order in this city or of this brand.
 */
@Injectable({ providedIn: 'root' })
export class ChooseAddressService {
  private readonly addresses = inject(DeliveryAddressService);
  private readonly alert = inject(AlertService);
  private readonly api = inject(ApiService);
  private readonly appState = inject(AppStateService);
  private readonly cartStore = inject(CartStore);
  private readonly orderTime = inject(OrderDateTimeStateService);
  private readonly orderType = inject(OrderTypeStateService);
  private readonly orvik = inject(OrvikIntegrationService);
  private readonly place = inject(OrderSalePointStateService);
  private readonly schedules = inject(ShopSettingsUtilsService);
  private readonly settings = inject(SettingsService);
  private readonly shopSettings = inject(ShopSettingsStore);
  private readonly statefull = inject(StatefullService);
  private readonly table = inject(OrderStateService);
  private readonly texts = inject(VariablesStateService);
  private readonly newSearch = new Subject<void>();

  /**
   * Whether the order goes to the address now. When nobody delivers there, the guest reads why, and the order is left
   * without an address.
   */
  async setDeliveryAddress(chosen?: DeliveryAddress): Promise<boolean> {
    const address = chosen ?? this.getStoragePoint('lastDeliveryAddresses');
    if (!address) {
      // The one that the order has already stays. Since a take-away the platform may not know it any more.
      const { deliveryAddressId } = this.place;
      if (deliveryAddressId) this.statefull.set({ address_id: deliveryAddressId });
      return false;
    }
    if (this.shopSettings.is_salepoint_autodetecting && !(await this.findSalePoint(address.id))) return false;

    void this.setStoragePoint('lastDeliveryAddresses', address);
    this.place.setDeliveryAddressId(address.id);
    this.statefull.set({ address_id: address.id });
    this.reportChoice(address);
    return true;
  }

  /**
   * Call at start: by now another café may deliver to the address. A known one that still delivers stays unless another
   * is named: nobody may only mean that it is closed just now. Where none is known, since the address was chosen on
   * another phone, the guest chooses an address anew, and reads then what is wrong.
   */
  async completeDeliveryAddress(): Promise<void> {
    const { deliveryAddressId } = this.place;
    if (!this.shopSettings.is_salepoint_autodetecting || !deliveryAddressId) return;
    const reply = await this.askWhoDelivers(deliveryAddressId).catch(() => undefined);
    // By now the guest may have chosen or deleted one.
    if (!isSameId(this.place.deliveryAddressId, deliveryAddressId)) return;
    const id = reply?.result?.id;
    if (id && this.cartStore.isDeliveryActualSalePoint(id)) this.setDeliverySalePoint(reply.result!);
    else if (!this.isKnownToDeliver()) this.clearDeliveryAddress();
  }

  /**
   * False when the sale point doesn't serve the chosen order type. The order then keeps the place that it had, or has
   * none when the refused one was the remembered one.
   */
  setSalePoint(chosen?: SalePoint): boolean {
    const salePoint = chosen ?? this.lastSalePoint();
    if (!salePoint) this.place.clearOrderSalePoint();
    if (!salePoint || !this.orderType.type) return true;
    if (!this.isAccepted(salePoint)) {
      if (!chosen) this.place.clearOrderSalePoint();
      return false;
    }
    this.place.setOrderSalePoint({ ...salePoint, order_time: this.scheduleOf(salePoint) ?? undefined });
    void this.setStoragePoint('lastSalePoints', salePoint);
    this.statefull.set({ takeaway_physical_sale_point_id: salePoint.id });
    return true;
  }

  /** What is remembered for the city or brand of this moment. */
  getStoragePoint<Key extends keyof LastPlaces>(key: Key): LastPlaces[Key] | undefined {
    const points = this.read(key);
    const matcher = this.getMatcher(key);
    if (matcher !== null && Object.hasOwn(points, matcher)) return points[matcher] ?? undefined;
    // A sale point that was chosen while there was no brand serves every brand.
    const isOnlyOne = Object.keys(points).length === 1;
    return (isOnlyOne && points['null']) || undefined;
  }

  /** For the city or brand of this moment. Null forgets. */
  async setStoragePoint<Key extends keyof LastPlaces>(
    key: Key,
    point: LastPlaces[Key] | null,
  ): Promise<void> {
    await this.write(key, { ...this.read(key), [String(this.getMatcher(key))]: point });
  }

  /** Call before the guest goes to another city: none of its brands has a sale point of this one. */
  async leaveCity(): Promise<void> {
    this.place.setDeliveryAddressId(null);
    this.place.setDeliverySalePointId(null);
    await this.setStoragePoint('lastDeliveryAddresses', null);
    await this.write('lastSalePoints', {});
  }

  /** Call when the buyer has deleted an address: no order may go there any more. */
  async forgetDeliveryAddress(id: Id): Promise<void> {
    const isAnother = ([, address]: [string, DeliveryAddress | null]) => !isSameId(address?.id, id);
    const others = Object.entries(this.read('lastDeliveryAddresses')).filter(isAnother);
    await this.write('lastDeliveryAddresses', Object.fromEntries(others));
    // Where none is chosen here, the platform's copy may still have it, and the next start would bring it back.
    const isChosenHere = !!this.place.deliveryAddressId;
    const copy = isChosenHere ? undefined : await this.statefull.get().catch(() => undefined);
    // By now the guest may have chosen another one.
    if (isSameId(this.place.deliveryAddressId || copy?.address_id, id)) this.dropDeliveryAddress();
  }

  /**
   * Settles who delivers to the address. False when nobody does, and the guest has read why by then; or when they have
   * chosen anew meanwhile.
   */
  private async findSalePoint(addressId: Id): Promise<boolean> {
    try {
      const reply = await this.unlessChosenAnew(this.askWhoDelivers(addressId));
      if (!reply) return false;
      if (reply.error_description) await this.alert.error(reply);
      // Some platforms write an empty record as a list.
      const isNobody = reply.result === null || Array.isArray(reply.result);
      if (isNobody) throw new Error('Nobody delivers to the address');
      const salePoint: Partial<SalePoint> = reply.result ?? {};
      if (!this.cartStore.isDeliveryActualSalePoint(salePoint.id ?? '')) {
        if (this.place.deliveryAddressId) this.dropDeliveryAddress();
        await this.alert.error(this.texts.getVariable('salePointDelivery.notSupported'));
        return false;
      }
      this.setDeliverySalePoint(salePoint);
      return true;
    } catch (error) {
      this.dropDeliveryAddress();
      await this.explain(error as ApiError);
      return false;
    }
  }

  /** Nothing as soon as the guest chooses another address or order type: nobody waits for that answer any more. */
  private unlessChosenAnew<Answer>(answer: Promise<Answer>): Promise<Answer | undefined> {
    this.newSearch.next();
    const chosenAnew = merge(this.newSearch, this.orderType.type$.pipe(skip(1)));
    return firstValueFrom(from(answer).pipe(takeUntil(chosenAnew)), { defaultValue: undefined });
  }

  private askWhoDelivers(addressId: Id): Promise<NearestSalePointReply> {
    const { brandId } = this.place;
    const brand = this.shopSettings.is_brands_enabled && brandId ? { brand_id: brandId } : {};
    return this.api.getNearestSalePoint({ address_id: addressId, ...brand });
  }

  private setDeliverySalePoint({ id = '', ...schedules }: Partial<SalePoint>) {
    this.place.setDeliverySalePointId(id);
    this.orderTime.setDeliverySalePointOrderTime(this.scheduleOf(schedules));
  }

  /** A refusal of the platform means that nobody is there to deliver. */
  private explain(error: ApiError) {
    if (isReplyLost(error) && error.error_description) return this.alert.error(error);
    return this.alert.alert('', this.texts.getVariable('order.noDelivery.text'));
  }

  private isKnownToDeliver(): boolean {
    const { deliverySalePointId } = this.place;
    return !!deliverySalePointId && this.cartStore.isDeliveryActualSalePoint(deliverySalePointId);
  }

  private dropDeliveryAddress() {
    this.clearDeliveryAddress();
    this.statefull.set({ address_id: null });
  }

  /** The address and who delivers there belong together. */
  private clearDeliveryAddress() {
    this.place.setDeliveryAddressId(null);
    this.place.setDeliverySalePointId(null);
    this.orderTime.setDeliverySalePointOrderTime(null);
  }

  private lastSalePoint(): SalePoint | undefined {
    const last = this.getStoragePoint('lastSalePoints');
    return last && this.shopSettings.getSalePointOfToday(last);
  }

  private isAccepted({ id, order_types_payment: serves }: SalePoint): boolean {
    if (!this.shopSettings.is_individual_delivery_payment) return true;
    const { type } = this.orderType;
    if (type?.isOrderInShop) return isSameId(id, this.table.getPhysicalSalePoint()?.id);
    return !!((type?.isTakeAway && serves?.takeaway) || (type?.isPreorder && serves?.preorder));
  }

  private scheduleOf({ order_time, order_time_additional }: Partial<SalePoint>) {
    return this.schedules.mergeOrderTimes(order_time, order_time_additional);
  }

  private reportChoice(address: DeliveryAddress) {
    const { id: item_id, ...fields } = this.addresses.asShown(address);
    const { city = '', street = '', house = '', building = '', bld = '', str = '', apartment = '' } = fields;
    const parts = { city, street, house, building, bld, str, apartment };
    // Whoever compares it with other lines expects plain blanks.
    const line = this.addresses.prettyPrint(address).replaceAll('\u00a0', ' ');
    this.orvik.getEvents().goal(EcomGoal.SelectDeliveryAddress, { item_id, address: line, ...parts });
  }

  private read<Key extends keyof LastPlaces>(key: Key): Record<string, LastPlaces[Key] | null> {
    const points = readJson<Record<string, LastPlaces[Key] | string | null>>(this.settings.get(key)) ?? {};
    return Object.fromEntries(Object.entries(points).map(([name, point]) => [name, readPlace(point)]));
  }

  private write<Key extends keyof LastPlaces>(key: Key, points: Record<string, LastPlaces[Key] | null>) {
    return this.settings.set(key, JSON.stringify(points));
  }

  private getMatcher(key: keyof LastPlaces): string | null {
    if (key === 'lastDeliveryAddresses') return this.cartStore.cityName ?? this.appState.getOrganizationId();
    const { brandId } = this.place;
    return brandId === null ? null : String(brandId);
  }
}

/** Some phones hold each place as a text of its own. */
function readPlace<Place>(point: Place | string | null): Place | null {
  return typeof point === 'string' ? (readJson<Place>(point) ?? null) : point;
}
