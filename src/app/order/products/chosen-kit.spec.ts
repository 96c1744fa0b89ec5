/*
 * Pins down how a kit, a dish put together from one item per group, is proposed, cleaned up,
 * priced and sent. The same choice appears in two forms: the app files modifier amounts under
 * their group, the platform gives them back without it. The pricing cases accept both, and the
 * request uses the platform's form.
 */
import type { KitChoice, ShopProduct } from '../../core/records/catalog';
import { firstKit, kitForRequest, kitTotal, paidExtras, stillOffered, withItem } from './chosen-kit';

const tea: ShopProduct = { id: 'tea', name: 'Чай', price: 90 };
/**
 * Both priced modifiers have kopecks, which shows the rounding in the totals below. Mustard has no
 * price at all.
 */
const burger: ShopProduct = {
  id: 'burger',
  name: 'Бургер',
  price: 300,
  modifiers: {
    single: [{ id: 'onion', price: '49.90' }],
    groups: [{ id: 'sauces', name: 'Соусы', modifiers: [{ id: 'ketchup', price: 20.5 }, { id: 'mustard' }] }],
  },
};
/**
 * The tea stands in two groups, so an item has to be looked up within its own group. The cake
 * group offers nothing and is sent as null.
 */
const lunch: ShopProduct = {
  id: 'lunch',
  name: 'Обед',
  price: 500,
  kit: {
    groups: [
      { id: 'main', items: [tea, burger] },
      { id: 'drink', items: [tea] },
      { id: 'cake', items: [] },
    ],
  },
};
/**
 * An amount of 0 is kept: mustard is offered but not taken.
 */
const chosen: KitChoice = {
  groups: {
    main: {
      id: 'burger',
      modifiers: { single: { onion: 2 }, groups: { sauces: { ketchup: 1, mustard: 0 } } },
    },
    drink: { id: 'tea', modifiers: [] },
  },
};
/** As the platform gives it back. */
const described: KitChoice = {
  groups: {
    main: { id: 'burger', modifiers: { single: { onion: 2 }, groups: { ketchup: 1, mustard: 0 } } },
    drink: { id: 'tea', modifiers: [] },
  },
};

describe('a chosen kit', () => {
  it('is sent with the modifiers out of their groups, and the dishes once more beside them', () => {
    expect(kitForRequest(chosen, lunch)).toEqual({ ...described, main: burger, drink: tea, cake: null });
  });

  it('goes back as the platform has described it', () => {
    // The same object is expected, not a copy: a description from the platform goes before the
    // choice passed in.
    expect(kitForRequest(chosen, { ...lunch, kit_info: described })).toBe(described);
    expect(kitForRequest(undefined, lunch)).toBeUndefined();
  });

  it.each([{ empty: [] }, { empty: {} }])('is none for a dish that came back with $empty', ({ empty }) => {
    expect(kitForRequest(empty as KitChoice, tea)).toBeUndefined();
  });

  // The kit's price covers its dishes, and extras are added in whole roubles: 500 + 2 × 49 + 1 ×
  // 20 = 618. In the third case the tea offers no onion, and in the fourth the burger isn't among
  // the drinks, so nothing is added.
  it.each([
    ['as it was chosen', chosen, 618],
    ['as the platform gives it back', described, 618],
    [
      'with modifiers that its dish doesn’t offer',
      { groups: { drink: { ...chosen.groups['main'], id: 'tea' } } },
      500,
    ],
    ['with a dish that isn’t sold any more', { groups: { drink: chosen.groups['main'] } }, 500],
    ['without anything chosen', { groups: {} }, 500],
  ])('costs %s', (_name, choice, total) => expect(kitTotal(lunch, choice)).toBe(total));

  it('costs whole kopecks', () => {
    // The kit's own kopecks stay: 420.09 + 118 = 538.09. toBe compares exactly, so a sum with a
    // floating-point tail would fail.
    expect(kitTotal({ ...lunch, price: 420.09 }, chosen)).toBe(538.09);
  });

  // A required group gets its first item, and a modifier group with a minimum of 1 its first
  // modifier, here medium. Changing from tea to steak must lead to the same proposal as starting
  // with it.
  it('has its dishes as the café suggests them, where nobody asks what is added', () => {
    const modifiers = [{ id: 'medium' }, { id: 'rare' }];
    const doneness = { id: 'doneness', name: 'Прожарка', minAmount: 1, maxAmount: 1, modifiers };
    const steak: ShopProduct = { id: 'steak', name: 'Стейк', price: 900, modifiers: { groups: [doneness] } };
    const main = { id: 'main', required: true, items: [steak, tea] };
    const proposed = {
      groups: {
        main: { id: 'steak', modifiers: { single: {}, groups: { doneness: { medium: 1, rare: 0 } } } },
      },
    };
    expect(firstKit({ ...lunch, kit: { groups: [main] } }, undefined)).toEqual(proposed);
    expect(withItem({ groups: { main: { id: 'tea', modifiers: [] } } }, main, steak)).toEqual(proposed);
  });

  it('costs unasked only what its dishes can’t do without, and says so', () => {
    const sauces = [
      { id: 'truffle', name: 'Трюфель', price: 90, maxAmount: 1 },
      { id: 'ketchup', name: 'Кетчуп', price: 20.5, maxAmount: 1 },
      { id: 'mustard', name: 'Горчица', price: 30, maxAmount: 1 },
    ];
    // Two sauces are compulsory, and the cheapest two are taken, not the first two: ketchup and
    // mustard instead of truffle at 90.
    const limits = { minAmount: 2, maxAmount: 3, childRestrictions: true };
    const fries: ShopProduct = {
      id: 'fries',
      name: 'Картофель',
      price: 200,
      modifiers: {
        single: [
          { id: 'cheese', name: 'Сыр', price: 49, maxAmount: 1, defaultAmount: 1 },
          { id: 'salt', name: 'Соль', maxAmount: 1, defaultAmount: 1 },
        ],
        groups: [{ id: 'sauces', name: 'Соусы', ...limits, modifiers: sauces }],
      },
    };
    const kit = { ...lunch, kit: { groups: [{ id: 'side', required: true, items: [fries] }] } };
    const unasked = firstKit(kit, undefined);
    // Both single modifiers have a default amount of 1, but the cheese costs 49 and is left out,
    // while the free salt stays.
    expect(unasked.groups['side'].modifiers).toEqual({
      single: { cheese: 0, salt: 1 },
      groups: { sauces: { truffle: 0, ketchup: 1, mustard: 1 } },
    });
    // Only what costs something is listed, so the salt is missing, and 20.5 shows as 20. The total
    // agrees: 500 + 20 + 30 = 550.
    expect(paidExtras(fries, unasked.groups['side'])).toEqual([
      { name: 'Кетчуп', price: 20 },
      { name: 'Горчица', price: 30 },
    ]);
    expect(kitTotal(kit, unasked)).toBe(550);
  });

  it('starts anew where its dish is gone', () => {
    // Coffee isn't offered among the drinks, and the lunch has no soup group. Both go, and the
    // burger keeps its modifiers.
    const earlier = { groups: { ...chosen.groups, drink: { id: 'coffee' }, soup: { id: 'borscht' } } };
    expect(stillOffered(lunch, earlier)).toEqual({ groups: { main: chosen.groups['main'] } });
    expect(stillOffered(lunch, undefined)).toEqual({ groups: {} });
  });

  it('forgets what its dish is no longer served with', () => {
    // The amounts come in the platform's form and leave in the app's: ketchup returns to its
    // sauces, mustard is filled in with 0, and bacon and chilli, which the burger doesn't offer,
    // are dropped.
    const modifiers = { single: { onion: 2, bacon: 1 }, groups: { ketchup: 1, chilli: 1 } };
    expect(stillOffered(lunch, { groups: { main: { id: 'burger', modifiers } } })).toEqual({
      groups: { main: chosen.groups['main'] },
    });
  });
});
