import { OrderType } from '../../core/records/order-type';

/** Which order types the shop, or its sale points together, take orders for. */
export interface OrderTypeSwitches {
  delivery?: boolean;
  takeaway?: boolean;
  preorder?: boolean;
  booking?: boolean;
  in_institution?: boolean;
}

/** What the guest may choose from. There is always an entry: without any order type the menu can still be read. */
export function offeredOrderTypes(
  enabled: OrderTypeSwitches,
  isAtTable: boolean,
  text: (key: string) => string,
): OrderType[] {
  if (isAtTable && enabled.in_institution) {
    return [new OrderType(OrderType.TYPE_IN_INSTITUTION, 'В заведении')];
  }
  const types: OrderType[] = [];
  if (enabled.delivery) types.push(new OrderType(OrderType.TYPE_DELIVERY, text('order.type.delivery')));
  if (enabled.takeaway) types.push(new OrderType(OrderType.TYPE_TAKE_AWAY, text('order.type.takeaway')));
  if (enabled.preorder) types.push(new OrderType(OrderType.TYPE_PREORDER, text('order.type.preorder')));
  if (enabled.booking) types.push(new OrderType(OrderType.TYPE_BOOKING, text('order.type.booking')));
  return types.length ? types : [new OrderType(OrderType.TYPE_MENU, 'Меню')];
}
