const typePairs = [
  ['delivery', 10],
  ['takeaway', 20],
  ['preorder', 30],
  ['booking', 40],
  ['in_institution', 50],
] as const;

/** What screens look up their texts by. A booking has no texts of its own. */
export type OrderTypeFlag = 'isDelivery' | 'isTakeAway' | 'isPreorder' | 'isOrderInShop';

/** How the guest gets the order. Only code and name are fields, so a stored (and frozen) type answers as well. */
export class OrderType {
  static readonly TYPE_DELIVERY = 10;
  /** The one entry when nothing can be ordered and the menu can only be read. It behaves like a delivery. */
  static readonly TYPE_MENU = 10;
  static readonly TYPE_TAKE_AWAY = 20;
  static readonly TYPE_PREORDER = 30;
  static readonly TYPE_BOOKING = 40;
  static readonly TYPE_IN_INSTITUTION = 50;

  static getCodeByValue(value: string | null | undefined): number | undefined {
    return typePairs.find(([text]) => text === value)?.[1];
  }

  constructor(
    readonly code: number | undefined,
    readonly name = '',
  ) {}

  /** How the platform calls the type. */
  get value(): string | undefined {
    return typePairs.find(([, code]) => code === this.code)?.[0];
  }

  get isDelivery() {
    return this.code === OrderType.TYPE_DELIVERY;
  }

  get isTakeAway() {
    return this.code === OrderType.TYPE_TAKE_AWAY;
  }

  get isPreorder() {
    return this.code === OrderType.TYPE_PREORDER;
  }

  get isBooking() {
    return this.code === OrderType.TYPE_BOOKING;
  }

  get isOrderInShop() {
    return this.code === OrderType.TYPE_IN_INSTITUTION;
  }

  /** The guest chooses the sale point. */
  get needSalePoint() {
    return this.isTakeAway || this.isPreorder || this.isBooking;
  }

  /** An address or a sale point has to be known before ordering. */
  get needAddress() {
    return !this.isOrderInShop;
  }
}
