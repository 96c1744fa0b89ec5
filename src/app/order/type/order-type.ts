export { OrderType, type OrderTypeFlag } from '../../core/records/order-type';
