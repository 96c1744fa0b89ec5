import { type Id, isSameId } from '../../core/records/common';
import type { DeliveryPaymentGroup, PaymentTypeCode, ShopSettings } from '../../core/records/shop-settings';
import type { OrderType } from '../../core/records/order-type';

/** The sale points of a group arrive as a list, or as an object with the ids as its values. */
export function includesSalePoint(group: DeliveryPaymentGroup, salePointId: Id): boolean {
  return Object.values(group.sale_point_ids ?? {}).some((id) => isSameId(id, salePointId));
}

export function paymentTypesOfShop(offered: ShopSettings['payment_types']): PaymentTypeCode[] {
  const codes: PaymentTypeCode[] = ['100', '200', '300'];
  return codes.filter((code) => offered?.[code]);
}

/** How an order of this type can be paid at a sale point that has its own rules. */
export function paymentTypesOfSalePoint(
  groups: DeliveryPaymentGroup[],
  salePointId: Id | null,
  orderType: OrderType,
): PaymentTypeCode[] {
  if (!salePointId) return [];
  const group = groups.find((candidate) => includesSalePoint(candidate, salePointId));
  const condition = group?.condition?.[orderType.value ?? ''];
  const codes: PaymentTypeCode[] = [];
  if (condition?.cash) codes.push('100');
  if (condition?.card_online) codes.push('200');
  if (condition?.card_offline) codes.push('300');
  return codes;
}
