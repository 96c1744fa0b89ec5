import type { KitChoice, ShopProduct } from '../../core/records/catalog';
import type { OrderCartEntry } from '../cart-state/order-cart';
import { kitForRequest, prepareKitAfterRemote } from './kits';

const lunch: ShopProduct = {
  id: 'lunch',
  name: 'Обед',
  price: 500,
  kit: {
    groups: [
      {
        id: 'main',
        items: [
          {
            id: 'burger',
            name: 'Бургер',
            price: 300,
            modifiers: {
              groups: [
                { id: 'bread', name: 'Булка', modifiers: [{ id: 'rye' }] },
                { id: 'sauces', name: 'Соусы', modifiers: [{ id: 'ketchup' }, { id: 'mustard' }] },
              ],
            },
          },
        ],
      },
      { id: 'drink', items: [{ id: 'tea', name: 'Чай', price: 90 }] },
    ],
  },
};
const chosen: KitChoice = {
  groups: {
    main: {
      id: 'burger',
      modifiers: { single: { onion: 1 }, groups: { sauces: { ketchup: 1, mustard: 0 } } },
    },
    drink: { id: 'tea' },
  },
};
const described: KitChoice = {
  groups: {
    main: { id: 'burger', modifiers: { single: { onion: 1 }, groups: { ketchup: 1, mustard: 0 } } },
    drink: { id: 'tea' },
  },
};
const entryWith = (kit: OrderCartEntry['kit'], product = lunch): OrderCartEntry => ({
  product,
  features: {},
  count: 1,
  sum: 0,
  kit,
});

describe('a chosen kit', () => {
  it.each<[name: string, entry: OrderCartEntry, sent: unknown]>([
    ['with the modifiers of its dishes out of their groups', entryWith(chosen), described],
    ['as the platform has described it', entryWith(undefined, { ...lunch, kit_info: described }), described],
    ['of a product card, without groups', entryWith({ drink: null }), { drink: null, groups: {} }],
    ['not at all when there is none', entryWith(undefined), undefined],
  ])('is sent %s', (_name, entry, sent) => expect(kitForRequest(entry)).toEqual(sent));

  it('comes back with the modifiers in the group that holds exactly them', () => {
    expect(prepareKitAfterRemote(described, entryWith(chosen))).toEqual({
      groups: { ...chosen.groups, drink: { id: 'tea', modifiers: { groups: {} } } },
    });
  });

  it('comes back as the platform describes it when nothing else is known', () => {
    expect(prepareKitAfterRemote(described, undefined)).toBe(described);
    expect(prepareKitAfterRemote(described, entryWith(chosen, { ...lunch, kit: undefined }))).toBe(described);
  });

  it('loses a dish that the kit no longer offers', () => {
    const sold = { groups: { ...described.groups, drink: { id: 'coffee' } } };
    expect(Object.keys(prepareKitAfterRemote(sold, entryWith(chosen))!.groups)).toEqual(['main']);
  });
});
