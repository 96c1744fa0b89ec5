import { type Id, isSameId } from '../../core/records/common';
import type { DeliveryOverride, DeliveryPaymentGroup } from '../../core/records/shop-settings';
import { OrderType } from '../../core/records/order-type';

export interface DeliveryOverrideType {
  code: number;
  name: string;
  deliveryType: 'time' | 'interval';
}

/**
 * The order type that a showcase stands for: the first group that lists the showcase decides. Throws with the reason,
 * in the guest's words, when there is none.
 */
export function findDeliveryOverrideType(
  groups: DeliveryPaymentGroup[],
  showCaseId: Id | null,
): DeliveryOverrideType {
  const isListed = (rule?: { showcases: Id[] }) => !!rule?.showcases?.some((id) => isSameId(id, showCaseId));

  for (const { delivery_override: override } of groups) {
    if (!override) continue;
    const { delivery, takeaway, preorder } = override;
    if (isListed(delivery)) throw new Error('Данный вид доставки недоступен');
    if (isListed(takeaway)) {
      return { code: OrderType.TYPE_TAKE_AWAY, name: 'Заказ в кафе', deliveryType: takeaway.type };
    }
    if (isListed(preorder)) {
      return { code: OrderType.TYPE_PREORDER, name: 'Предзаказ', deliveryType: preorder.type };
    }
  }
  throw new Error('Данная витрина не подключена ни к одному типу доставки');
}

/** How the shop delivers orders of a type, whichever showcase they come from. */
export function findDeliveryTypeOf({ value }: OrderType, groups: DeliveryPaymentGroup[]) {
  const rules = groups.map(({ delivery_override }) => delivery_override?.[value as keyof DeliveryOverride]);
  return rules.find((rule) => rule?.showcases?.length)?.type;
}
