import type { ProductRecord, ShopProduct } from '../../core/records/catalog';
import { toProductRows, toShopProduct, withModifiersByName } from './shop-product';

const pizza: ProductRecord = { id: '7', name: 'Пицца', price: 500 };
const large = { feature_id: 'large', is_default: false, price_diff: 90 };
const cheese = { id: 'cheese', maxAmount: 2 };
const cheeseInfo = { cheese: { name: 'Сыр', price: 0 } };
const namedCheese = { ...cheese, name: 'Сыр', price: 0 };

describe('the app’s product', () => {
  it.each<[from: string, record: Partial<ProductRecord>, expected: Partial<ShopProduct>]>([
    ['a catalogue’s flags', { active: false, hidden: true }, { is_active: false, is_hidden: true }],
    ['a flag without a value', { active: null }, { is_active: false }],
    ['flags that are numbers', { active: 0 }, { is_active: false }],
    ['what the phone has kept of them', { is_active: 1 }, { is_active: true }],
    ['no flag at all', {}, { is_active: undefined }],
    ['a calculated cart’s flag without a value', { is_active: null }, { is_active: undefined }],
    ['a calculated cart’s flag that is a number', { is_active: 0 }, { is_active: false }],
    [
      'a calculated cart’s flags',
      { is_active: false, is_hidden: true },
      { is_active: false, is_hidden: true },
    ],
    [
      'amounts that are texts, missing or nonsense',
      { price: '120.50', old_price: null, quantity_min: '0', quantity_increment: 'x' },
      { price: 120.5, old_price: undefined, quantity_min: 0, quantity_increment: undefined },
    ],
    [
      'what is left without a name or a variant',
      { name: null, features: { small: null, large } } as object,
      { name: '', features: { large } },
    ],
    [
      'several pictures',
      { images_url: ['a', 'b'], image_url: 'c' },
      { images_url: ['a', 'b'], image_url: 'a' },
    ],
    ['the text of a list of pictures', { images_url: '["a"]' }, { images_url: ['a'], image_url: 'a' }],
    ['one picture', { images_url: [], image_url: 'c' }, { images_url: ['c'], image_url: 'c' }],
    ['one picture in a list', { image_url: ['c'] }, { images_url: ['c'], image_url: 'c' }],
    ['the picture of a category', { full_image_url: 'd' }, { images_url: ['d'], image_url: 'd' }],
    ['no picture', { images_url: '[]', image_url: '' }, { images_url: [], image_url: undefined }],
    [
      'modifiers by their ids, with names and prices beside them',
      {
        modifiers: { single: { cheese }, groups: { g: { id: 'g', name: 'Сыры', modifiers: { cheese } } } },
        modifiers_info: cheeseInfo,
      },
      { modifiers: { single: [namedCheese], groups: [{ id: 'g', name: 'Сыры', modifiers: [namedCheese] }] } },
    ],
    [
      'modifiers one after another, with names and prices of their own',
      { modifiers: { single: [namedCheese] }, modifiers_info: { single: { cheese: 2 } } },
      { modifiers: { single: [namedCheese] } },
    ],
    [
      'a modifier without a price',
      { modifiers: { single: [{ ...cheese, price: null }] } } as object,
      { modifiers: { single: [{ ...cheese, price: undefined }] } },
    ],
    ['an empty choice', { modifiers: { groups: [] } }, { modifiers: { groups: [] } }],
    ['no choice at all', { modifiers: null }, { modifiers: {} }],
    [
      'a kit by ids, with products inside',
      { kit: { groups: { g: { id: 'g', items: { 7: { ...pizza, price: '90', active: true } } } } } },
      {
        kit: {
          groups: [{ id: 'g', items: [expect.objectContaining({ id: '7', price: 90, is_active: true })] }],
        },
      },
    ],
  ])('is made of %s', (_from, record, expected) => {
    expect(toShopProduct({ ...pizza, ...record })).toMatchObject(expected);
  });

  it('comes out of lists and maps alike, one odd entry left out', () => {
    const names = (list: unknown) => toProductRows(list as ProductRecord[]).map(({ name }) => name);
    const soup = { id: 'soup', name: 'Суп', price: 300, modifiers: { groups: [null, { id: 'g' }] } };
    expect(names([soup, null, pizza])).toEqual(['Суп', 'Пицца']);
    expect(names({ soup, 7: pizza, odd: 'text' })).toEqual(['Пицца', 'Суп']);
    expect(names(undefined)).toEqual([]);
  });

  it('can have its modifiers by name', () => {
    const modifiers = [
      { id: '1', name: 'Ёлка' },
      { id: '2', name: 'Ель' },
      { id: '3', name: 'Дуб' },
    ];
    const product = toShopProduct({ ...pizza, modifiers: { groups: [{ id: 'g', name: '', modifiers }] } });
    const names = (of: ShopProduct) => of.modifiers?.groups?.[0].modifiers.map(({ name }) => name);
    expect(names(withModifiersByName(product))).toEqual(['Дуб', 'Ёлка', 'Ель']);
    expect(names(product)).toEqual(['Ёлка', 'Ель', 'Дуб']);
  });
});
