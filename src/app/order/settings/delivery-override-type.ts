import type { Id } from '../../core/records/common';
import type { DeliveryPaymentGroup } from '../../core/records/shop-settings';
import { OrderType } from '../type/order-type';

interface DeliveryOverrideType {
  code: number;
  name: string;
  deliveryType: 'time' | 'interval';
}

/** The order type that a showcase stands for. The first group that lists the showcase decides. */
export function findDeliveryOverrideType(
  groups: DeliveryPaymentGroup[],
  showCaseId: Id,
): DeliveryOverrideType {
  for (const { delivery_override: override } of groups) {
    if (override?.delivery?.showcases?.includes(showCaseId)) {
      throw new Error('Данный вид доставки недоступен');
    }
    if (override?.takeaway?.showcases?.includes(showCaseId)) {
      return { code: OrderType.TYPE_TAKE_AWAY, name: 'Заказ в кафе', deliveryType: override.takeaway.type };
    }
    if (override?.preorder?.showcases?.includes(showCaseId)) {
      return { code: OrderType.TYPE_PREORDER, name: 'Предзаказ', deliveryType: override.preorder.type };
    }
  }
  throw new Error('Данная витрина не подключена ни к одному типу доставки');
}
