/*
 * Calculates the guest's cart and shapes the result for the app. countRequest turns the loosely
 * typed body into a CartRequest and passes it to countCart together with the guest's bonuses and
 * presents; calculateCart then converts the amounts to roubles and adds what the counted lines
 * lack: product records, a row for delivery and a block of recommendations. Both need a logged-in
 * guest.
 */
import type { CalcCartItem, CalcCartReply, CartRecommendation } from '../../src/app/core/records/cart.ts';
import type { KitChoice, ModifierAmounts, ProductRecord } from '../../src/app/core/records/catalog.ts';
import { leastPrice } from '../cafe/menu/dish.ts';
import { dishOf, isSoldAt } from '../cafe/menu/menu.ts';
import { cartProduct } from '../cafe/menu/products.ts';
import { countCart, type Cart, type CartRequest } from '../counting/cart.ts';
import type { Line } from '../counting/lines.ts';
import { rubles } from '../counting/money.ts';
import { storedPicture } from '../pictures/store.ts';
import { bonusesIn } from '../guests/wallet.ts';
import { buyerOf, listOf, recordOf, textOf, type Call, type Handlers, type Payload } from './call.ts';

/** The cart of a request, and what it comes to for this guest. */
export function countRequest(call: Call, writeOffField: string): { request: CartRequest; cart: Cart } {
  const { body, device } = call;
  const buyer = buyerOf(call);
  // Every field gets a usable value here, so countCart need not check for missing ones. An absent
  // or unreadable writeOff becomes 0, a sale point that is absent, unreadable or 0 becomes null,
  // and any writeOffType other than 'fix' means 'max'. Whether the order is delivered comes from
  // the choices stored for the device, not from the body.
  const request: CartRequest = {
    items: listOf(body['items']).map(itemOf),
    promocode: textOf(body, 'promocodeText'),
    writeOffType: body['writeOffType'] === 'fix' ? 'fix' : 'max',
    writeOff: Number(body[writeOffField]) || 0,
    isDelivered: device.choices.type === 'delivery',
    salePointId: Number(body['physical_sale_point_id']) || null,
  };
  // Presents of channel 2 are left out, so they do not count for this cart.
  const presents = buyer.presents.filter(({ channel }) => channel !== 2).map(({ dishId }) => dishId);
  return { request, cart: countCart(request, { bonuses: bonusesIn(buyer.wallet), presents }) };
}

/**
 * Brings one raw item into the shape that counting expects. An unreadable count becomes 0, and
 * is_promotional holds only for a real true, not for 1 or 'true'. The casts on modifiers and kit
 * groups check nothing beyond their being objects.
 */
function itemOf(item: Record<string, unknown>): CalcCartItem {
  return {
    id: textOf(item, 'id'),
    count: Number(item['count']) || 0,
    feature_id: textOf(item, 'feature_id'),
    is_promotional: item['is_promotional'] === true,
    modifiers: recordOf(item['modifiers']) as ModifierAmounts,
    kit: { groups: recordOf(recordOf(item['kit'])['groups']) as KitChoice['groups'] },
  };
}

function calculateCart(call: Call): Payload<CalcCartReply> {
  // The bonuses to spend are read from the field named here; the name is a parameter so that a
  // request that calls the field something else can be counted in the same way.
  const { request, cart } = countRequest(call, 'writeOffBonus');
  const { info } = buyerOf(call);
  // Problems with the cart travel in errorMessages, warningMessages and canOrder within a
  // successful reply; they are not thrown as a Refusal.
  return {
    items: [
      ...cart.lines.map((line) => ({
        product: productOf(line, request.salePointId, call.origin),
        amount: rubles(line.amount),
        count: line.count,
      })),
      ...deliveryLine(cart, call.origin),
    ],
    buyer_name: info.name ?? '',
    buyer_phone: info.phone,
    purchaseAmount: rubles(cart.purchase),
    paymentAmount: rubles(cart.payment),
    discountTesmaro: rubles(cart.discount),
    writeOffBonus: cart.writeOff,
    maxWriteOffBonus: cart.maxWriteOff,
    errorMessages: cart.errors,
    warningMessages: cart.warnings,
    canOrder: cart.canOrder,
    blocks: recommendations(cart, call.origin),
  };
}

/** A product of a calculated cart tells what was chosen, with the amounts of all groups side by side. */
function productOf({ dish, item }: Line, salePointId: number | null, origin: string): ProductRecord {
  const isThere = isSoldAt(dish, salePointId);
  // A condition that fails spreads to nothing, so its fields are absent and not false. The later
  // spreads win, which lets is_active: false override whatever cartProduct gives for a dish that
  // this café does not sell.
  return {
    ...cartProduct(dish, origin),
    modifiers_info: { single: item.modifiers?.single ?? {}, groups: item.modifiers?.groups ?? {} },
    ...(dish.kit && { kit_info: item.kit }),
    ...(item.is_promotional && { is_promotional: true, is_promocode_item: true }),
    ...(!isThere && { is_active: false, error_message: 'В этом кафе не готовят' }),
  };
}

/** For those who take something home. */
const forTheWay = ['cookies', 'truffles', 'cabbage-pie'];

function recommendations({ lines }: Cart, origin: string): CartRecommendation[] {
  // Leaves out what is already in the cart and skips ids that the menu does not know. A cart with
  // cookies is offered truffles and cabbage-pie.
  const dishes = forTheWay
    .filter((id) => !lines.some(({ dish }) => dish.id === id))
    .flatMap((id) => dishOf(id) ?? []);
  // An empty cart gets no block, and neither does one that already holds everything on offer.
  if (!lines.length || !dishes.length) return [];
  return [
    {
      id: 'for-the-way',
      slider_options: {
        slides_per_view: '2',
        slides_offset: '30',
        space_between: '12',
        show_slide_name: true,
      },
      cashbox_products: dishes.map((dish) => ({
        id: dish.id,
        name: dish.name,
        price: leastPrice(dish),
        images_url: [storedPicture(origin, `dishes/${dish.id}`)],
      })),
    },
  ];
}

function deliveryLine({ delivery }: Cart, origin: string) {
  // A delivery cost of 0 gives no row, and the spread in calculateCart then adds nothing.
  // Otherwise delivery poses as a product with count 1, so price and amount are equal.
  if (!delivery) return [];
  const product: ProductRecord = {
    id: 'delivery',
    type: 3,
    name: 'Доставка',
    price: rubles(delivery),
    unit: 'шт',
    features: {},
    image_url: storedPicture(origin, 'delivery'),
    images_url: [storedPicture(origin, 'delivery')],
  };
  return [{ product, amount: rubles(delivery), count: 1 }];
}

export const cartEndpoints = { 'shop-calc-cart': calculateCart } satisfies Handlers;
