import { computed, inject, Injectable, signal } from '@angular/core';
import { ApiService } from '../../core/api/api-service';
import { showDate } from '../../core/formatting/dates';
import { NavService } from '../../core/navigation/nav-service';
import { type Id, isSameId } from '../../core/records/common';
import type { PurchaseHistoryItem } from '../../core/records/history';
import { VariablesStateService } from '../../core/texts/variables-state-service';
import { ShopSettingsStore } from '../../order/settings/shop-settings-store';
import { type FeedbackType, offeredTypes, typeOf } from './rated-purchases';

/** Enough for the whole history: a review may be about any purchase. */
const limit = 100_000;

type RatedOrder = Pick<PurchaseHistoryItem, 'id' | 'date' | 'payment_amount'>;

/** What a review is about: a visit to a sale point, or an order. Each type keeps what was chosen for it. */
@Injectable()
export class RatedSubject {
  private readonly api = inject(ApiService);
  private readonly nav = inject(NavService);
  private readonly settings = inject(ShopSettingsStore);
  private readonly texts = inject(VariablesStateService);

  readonly types = computed(() => offeredTypes(this.settings));
  readonly type = signal<FeedbackType>('restaurant');
  private readonly salePoint = signal<{ id: Id; name: string } | undefined>(undefined);
  private readonly orders = signal<Partial<Record<FeedbackType, RatedOrder>>>({});
  /** The purchase that the guest comes from: it can be named even when nothing is known about it. */
  private readonly origin = signal<Id | undefined>(undefined);
  private hasLookedForAnother = false;

  readonly inWords = computed(() => {
    const type = this.type();
    return type === 'restaurant' ? this.visitInWords() : this.orderInWords(type);
  });

  /** As the platform wants to know it. */
  readonly ids = computed(() => {
    const type = this.type();
    const salePointId = type === 'restaurant' ? (this.salePoint()?.id ?? null) : null;
    const orderId = salePointId ? null : (this.orders()[type]?.id ?? this.origin() ?? null);
    return { type, salePointId, orderId };
  });

  /** The guest looks for another one of the same type. */
  async choose() {
    this.hasLookedForAnother = true;
    const type = this.type();
    if (type === 'restaurant') {
      const currentSalePointId = this.salePoint()?.id;
      const salePoint = await this.nav.openModal('SalePointListModal', { currentSalePointId });
      if (typeof salePoint === 'object') this.salePoint.set(salePoint);
      return;
    }
    const order = await this.nav.openModal('OrderListModal', { isDelivery: type === 'delivery' });
    if (typeof order === 'object') this.setOrder(type, order);
  }

  /** The purchase that the guest comes from, or else the newest of each type. What they have chosen by now stays. */
  async suggest(origin: Id | undefined) {
    this.origin.set(origin);
    const typeBefore = this.type();
    const ask = () => this.api.purchaseList({ limit });
    try {
      const { list = [] } = await ask().catch(ask);
      const purchase = list.find(({ id }) => isSameId(id, origin));
      // The newest ones would take its place, and a late list that of what the guest has looked for instead.
      if (origin && (!purchase || this.hasLookedForAnother)) return;
      for (const type of this.types()) {
        const newest = list.find((other) => typeOf(other) === type);
        if (newest && !this.isChosen(type)) this.set(type, newest);
      }
      if (!purchase) return;
      // Whoever has ordered ahead came to the venue.
      const type = typeOf(purchase) ?? 'restaurant';
      this.set(type, purchase);
      if (this.type() === typeBefore) this.type.set(type);
    } catch (error) {
      console.error('No purchases to suggest', error);
    }
  }

  private isChosen(type: FeedbackType): boolean {
    return !!(type === 'restaurant' ? this.salePoint() : this.orders()[type]);
  }

  private set(type: FeedbackType, purchase: PurchaseHistoryItem) {
    if (type !== 'restaurant') return this.setOrder(type, purchase);
    const { physical_sale_point_id: id, physical_sale_point_name: name } = purchase;
    this.salePoint.set(id ? { id, name: name ?? '' } : undefined);
  }

  private setOrder(type: FeedbackType, order: RatedOrder) {
    this.orders.update((orders) => ({ ...orders, [type]: order }));
  }

  private visitInWords(): string {
    return (
      this.salePoint()?.name ||
      `${this.text('global.selectLabel')} ${this.text('rating-write-message.shop-type')}`
    );
  }

  private orderInWords(type: 'takeAway' | 'delivery'): string {
    const texts = 'modal.feedbackAdd.pointSelect';
    const order = this.orders()[type];
    if (!order) return this.text(`${texts}.${type === 'delivery' ? 'buttonDelivery' : 'buttonTakeAway'}`);
    const sum = `${order.payment_amount} ${this.text('global.currencyTextShort')}`;
    return `${this.text(`${texts}.labelPeriod`)} ${showDate(order.date, 'dd.MM.yyyy')} (${sum})`;
  }

  private text(key: string): string {
    return this.texts.getVariable(key);
  }
}
