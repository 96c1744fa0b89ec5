/*
 * Looks up cafés and manages the buyer's delivery addresses. Venues are found by city, by id or by
 * nearness to a saved address, and salePoint turns them into the records the app receives.
 * Addresses live on the buyer, and nearestSalePoint takes only the id of one of them, so an
 * address must be added before its café can be asked for. Cities and streets come from the café's
 * own data.
 */
import { randomInt } from 'node:crypto';
import type {
  AddressListReply,
  DeliveryAddress,
  NearestSalePointReply,
  SalePoint,
  SalePointListReply,
} from '../../src/app/core/records/places.ts';
import { cities, venues } from '../cafe/places.ts';
import { salePoint } from '../cafe/sale-points.ts';
import { locate, nearestVenue } from '../counting/zones.ts';
import { buyerOf, Refusal, requiredText, textOf, type Call, type Handlers, type Payload } from './call.ts';

const noDelivery = 'По этому адресу мы пока не доставляем. Выберите другой адрес или заберите заказ сами';

function salePointList(call: Call): Payload<SalePointListReply> {
  // A city in the request wins. Without one the list covers all cities if there are several to
  // choose from, and otherwise only city `1`.
  const cityId = textOf(call.body, 'city_id') || (call.scenarios.has('several-cities') ? '' : '1');
  const here = venues.filter((venue) => !cityId || venue.cityId === cityId);
  return { sale_point_list: here.map((venue) => salePoint(venue, call)) };
}

function salePointInfo(call: Call): SalePoint {
  // A missing or unreadable id becomes NaN, which equals no venue's id, so it ends in the refusal
  // below.
  const venue = venues.find(({ id }) => id === Number(call.body['sale_point_id']));
  if (!venue) throw new Refusal('Такого кафе нет');
  return salePoint(venue, call);
}

function nearestSalePoint(call: Call): Payload<NearestSalePointReply> {
  const address = buyerOf(call).addresses.find(({ id }) => id === Number(call.body['address_id']));
  if (!address) throw new Refusal('Такого адреса нет');
  const place = locate(address);
  // An address that can't be located and a place without a venue both leave `venue` empty, and the
  // guest gets the same answer for either.
  const venue = place && nearestVenue(place);
  if (!venue) throw new Refusal(noDelivery);
  return { result: salePoint(venue, call) };
}

/** A guest who has not logged in simply has no addresses yet. */
function addressList({ device }: Call): Payload<AddressListReply> {
  return { list: device.loggedIn?.addresses ?? [] };
}

function addAddress(call: Call) {
  const { body } = call;
  // City, street and house are required and read in that order, so the first one missing is the
  // one the guest hears about, and nothing has been saved by then. The rest is optional. randomInt
  // leaves out its upper bound, so ids run from 1000 to 999,999.
  const address: DeliveryAddress = {
    id: randomInt(1000, 1_000_000),
    city: requiredText(body, 'city', 'Укажите город'),
    street: requiredText(body, 'street', 'Укажите улицу'),
    house: requiredText(body, 'house', 'Укажите дом'),
    bld: textOf(body, 'bld'),
    str: textOf(body, 'str'),
    apartment: textOf(body, 'apartment'),
    porch: textOf(body, 'porch'),
    level: textOf(body, 'level'),
    door_phone: textOf(body, 'door_phone'),
  };
  buyerOf(call).addresses.push(address);
  return { id: address.id };
}

function deleteAddress(call: Call) {
  const buyer = buyerOf(call);
  // An unknown id removes nothing and isn't refused; the guest just gets the list as it is.
  buyer.addresses = buyer.addresses.filter(({ id }) => id !== Number(call.body['id']));
  return { list: buyer.addresses };
}

function streetList({ body }: Call) {
  const city = cities.find(({ id }) => id === textOf(body, 'city_id'));
  // An empty `name` is contained in every street, so the whole list of the city comes back. The
  // search ignores case and matches anywhere in the name. An unknown city gives an empty list.
  const wanted = textOf(body, 'name').toLowerCase();
  const streets = city?.streets.filter((name) => name.toLowerCase().includes(wanted)) ?? [];
  return { list: streets.map((name) => ({ name })) };
}

/**
 * Worked out once, when the module loads. The streets are left out, as they are asked for
 * separately.
 */
const cityNames = cities.map(({ id, name }) => ({ id, name }));

/**
 * The two city lists hold the same cities, but one answers under `city_list` and the other under
 * `list`.
 */
export const placeEndpoints = {
  'sale-point-list': salePointList,
  'self-sale-point-list': salePointList,
  'sale-point-info': salePointInfo,
  'get-nearest-sale-point': nearestSalePoint,
  'shop-shipping-address-list': addressList,
  'shop-shipping-address-add': addAddress,
  'shop-shipping-address-delete': deleteAddress,
  'city-list': () => ({ city_list: cityNames }),
  'iiko-city-list': () => ({ list: cityNames }),
  'iiko-street-list': streetList,
} satisfies Handlers;
