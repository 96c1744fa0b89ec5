/*
 * Runs `countCart` on small carts and compares the sums, in kopecks: 780_00 is 780 roubles. The
 * dishes and prices come from the café's real menu, so a new price there calls for new numbers
 * here. `item` makes a line of a cart, and `count` completes the request and the purse, so that a
 * test names only what it is about.
 */
import { deepEqual, equal } from 'node:assert/strict';
import { test } from 'node:test';
import type { CalcCartItem } from '../../src/app/core/records/cart.ts';
import { countCart, type Cart, type CartRequest, type Purse } from './cart.ts';

const item = (id: string, count = 1, more: Partial<CalcCartItem> = {}): CalcCartItem => ({
  id,
  count,
  feature_id: '',
  ...more,
});

/**
 * What a test gives is spread last and so beats the defaults: no code, no bonuses, no delivery and
 * no chosen café.
 */
function count(items: CalcCartItem[], more: Partial<CartRequest> = {}, purse: Partial<Purse> = {}): Cart {
  const request: CartRequest = {
    items,
    promocode: '',
    writeOffType: 'fix',
    writeOff: 0,
    isDelivered: false,
    salePointId: null,
    ...more,
  };
  return countCart(request, { bonuses: 0, presents: [], ...purse });
}

/**
 * Extras count for each dish: 220 roubles of them on a pizza of 490 make 710, and two such pizzas
 * 1420. An extra with the amount 0 adds nothing. In the last case both lines are dropped, one for
 * its unknown id and the other for its zero count.
 */
const lines: [what: string, items: CalcCartItem[], payment: number][] = [
  ['two of a kind', [item('syrniki', 2)], 780_00],
  ['a bigger size', [item('margherita', 1, { feature_id: 'cm30' })], 640_00],
  ['weighed goods with kopecks', [item('apples', 1.5)], 180_75],
  [
    'extras of their own and of a group, for each dish',
    [
      item('margherita', 2, {
        modifiers: { single: { mozzarella: 2 }, groups: { ketchup: 1, mayonnaise: 0 } },
      }),
    ],
    (490 + 180 + 40) * 2 * 100,
  ],
  [
    'a kit with what was added to one of its parts',
    [
      item('business-lunch', 1, {
        kit: {
          groups: {
            soup: { id: 'borscht' },
            drink: { id: 'cappuccino', modifiers: { groups: { milk: { 'oat-milk': 1 } } } },
          },
        },
      }),
    ],
    720_00,
  ],
  ['a dish that left the menu, and half a nothing', [item('gone'), item('tea', 0)], 0],
];

for (const [what, items, payment] of lines) {
  test(`prices ${what}`, () => equal(count(items).payment, payment));
}

test('brings small orders for a price, and large ones for nothing', () => {
  // One tea is 280 roubles, below the 900 from which delivery is free; four make 1120.
  equal(count([item('tea')], { isDelivered: true }).payment, (280 + 149) * 100);
  equal(count([item('tea', 4)], { isDelivered: true }).delivery, 0);
});

test('takes bonuses for at most half of what the dishes cost after the discount', () => {
  const dishes = [item('syrniki', 1), item('tea', 1)];
  // The dishes cost 390 + 280 = 670, and the code takes off 67. Half of the remaining 603 is
  // 301.50, cut down to 301 whole bonuses, so the 1000 asked for shrink to that. The code in small
  // letters is found all the same.
  const cart = count(dishes, { writeOff: 1000, promocode: 'фенек10' }, { bonuses: 5000 });
  equal(cart.discount, 67_00);
  equal(cart.maxWriteOff, 301);
  equal(cart.payment, 670_00 - 67_00 - 301_00);
  // Here the purse is the limit: 20 is less than half of the order.
  equal(count(dishes, { writeOffType: 'max' }, { bonuses: 20 }).writeOff, 20);
  equal(count(dishes, { writeOff: -5 }, { bonuses: 20 }).writeOff, 0);
});

/**
 * All are tried on the same 670 roubles. The breakfast code takes 20 % of the syrniki alone, 78 of
 * 390. 'constructor' is a name that plain objects inherit, and it must come out as unknown like
 * any other word.
 */
const promocodes: [code: string, discount: number, errors: string[], warnings: string[]][] = [
  ['ЗАВТРАК', 78_00, [], []],
  ['ОБЕД15', 0, [], ['Промокод действует при заказе от 1000 ₽']],
  ['ЛЕТО2020', 0, ['Истёк срок действия промокода'], []],
  ['constructor', 0, ['Промокод не найден'], []],
];

for (const [promocode, discount, errors, warnings] of promocodes) {
  test(`promo code ${promocode}`, () => {
    const cart = count([item('syrniki'), item('tea')], { promocode });
    deepEqual([cart.discount, cart.errors, cart.warnings], [discount, errors, warnings]);
    // A code that fails is reported but doesn't stop the order.
    equal(cart.canOrder, true);
  });
}

test('brings a dish with a promo code, for nothing and only once', () => {
  const doughnut = item('doughnut', 1, { is_promotional: true });
  // The second cart already holds the doughnut from an earlier count. It is dropped and brought
  // anew, so there is still one, and its 150 roubles are both added and taken off.
  for (const items of [[item('syrniki', 2)], [item('syrniki', 2), doughnut]]) {
    const { lines, discount, payment } = count(items, { promocode: 'пончик' });
    deepEqual(
      [lines.map(({ dish }) => dish.id), discount, payment],
      [['syrniki', 'doughnut'], 150_00, 780_00],
    );
  }
  // With 390 roubles the cart is below the 500 that the code asks for, so the doughnut goes.
  equal(count([item('syrniki'), doughnut], { promocode: 'пончик' }).lines.length, 1);
});

test('gives each present once, and without its extras', () => {
  const cart = count(
    [item('cappuccino', 3, { modifiers: { single: { 'vanilla-syrup': 1 } } })],
    {},
    {
      presents: ['cappuccino', 'croissant', 'cappuccino'],
    },
  );
  deepEqual(cart.presents, ['cappuccino', 'cappuccino']);
  // Two of the three cups are presents. One cup for 220 is left to pay, and the syrup in all
  // three.
  equal(cart.payment, (220 + 3 * 40) * 100);
});

test('refuses what a café does not cook', () => {
  equal(count([item('truffle-pizza')], { salePointId: 7 }).canOrder, true);
  // The dish stays in the cart with its error, and only the order is barred.
  const elsewhere = count([item('truffle-pizza')], { salePointId: 5 });
  equal(elsewhere.canOrder, false);
  equal(elsewhere.errors.length, 1);
});
