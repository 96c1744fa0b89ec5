/*
 * Checks how `readStoredCart` turns stored text into products and params: whole carts, text
 * without a cart, older forms and damaged entries.
 */
import { toShopProduct } from '../products/shop-product';
import { withUnits } from './cart-lines';
import { readStoredCart } from './stored-cart';

/**
 * Already in today's form, so a cart read back can be compared with it directly.
 */
const tea = toShopProduct({ id: 'tea', name: 'Чай', price: 90 });
const cart = { products: withUnits({}, { product: tea, count: 2 }), params: { name: 'Анна' } };

describe('a stored cart', () => {
  it('comes back as it was saved', () => {
    // `count` and `sum` are stored too but not read back; the result has only products and params.
    expect(readStoredCart(JSON.stringify({ ...cart, count: 2, sum: 180 }))).toEqual(cart);
  });

  // Covers what isn't text, JSON that breaks off, JSON that is no object, and objects whose
  // `products` is missing or a list.
  it.each([
    undefined,
    null,
    true,
    '',
    'null',
    '"cart"',
    '[1]',
    '{"count":1',
    '{"count":1,"sum":5}',
    '{"products":[]}',
  ])('is empty when it reads %s', (text) => expect(readStoredCart(text)).toEqual({ products: {} }));

  it('of an older version is read in the form of today', () => {
    const sauce = { id: 'mayo', name: 'Майонез', price: '0', defaultAmount: 1, maxAmount: 2 };
    const soup = { id: 'soup', name: 'Суп', price: 0, modifiers: { groups: {}, single: { mayo: sauce } } };
    // The old kit form: one dish or null per part, and no `groups`. The soup gets its default of
    // one `mayo`, and the empty third part disappears.
    const lunch = { ...cart.products['tea'], kit: { first: soup, second: { id: 'cake' }, third: null } };
    // The price text becomes 90, and a kit that is a list is dropped.
    const odd = { product: { ...tea, price: '90', modifiers: 5 }, kit: [] };
    const products = { lunch: { ...lunch, product: soup }, tea: { ...cart.products['tea'], ...odd } };
    expect(readStoredCart(JSON.stringify({ products })).products).toEqual({
      lunch: {
        ...cart.products['tea'],
        product: toShopProduct(soup),
        kit: {
          groups: {
            first: { id: 'soup', modifiers: { single: { mayo: 1 }, groups: {} } },
            second: { id: 'cake', modifiers: [] },
          },
        },
      },
      tea: cart.products['tea'],
    });
  });

  it('leaves out what can not be read', () => {
    // One unreadable line makes its whole entry go: `'x'` is no finite number.
    const products = {
      broken: null,
      nameless: { features: {} },
      lineless: { product: tea },
      uncounted: { product: tea, features: { '': { feature: {}, count: 'x' } } },
      ...cart.products,
    };
    const damaged = JSON.stringify({ products, count: 7, sum: 'много', params: 5 });
    expect(readStoredCart(damaged)).toEqual({ products: cart.products });
  });
});
