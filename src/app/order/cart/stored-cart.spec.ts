import { withUnits } from './cart-lines';
import { withTotals } from './cart-totals';
import { readStoredCart } from './stored-cart';

const tea = { id: 'tea', name: 'Чай', price: 90 };
const cart = { ...withTotals(withUnits({}, { product: tea, count: 2 }), {}), params: { name: 'Анна' } };

describe('a stored cart', () => {
  it('comes back as it was saved', () => {
    expect(readStoredCart(JSON.stringify(cart))).toEqual(cart);
  });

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
  ])('is none when it reads %s', (text) => expect(readStoredCart(text)).toBeUndefined());

  it('leaves out what can not be read, and counts the rest anew', () => {
    const products = {
      broken: null,
      nameless: { features: {} },
      lineless: { product: tea },
      uncounted: { product: tea, features: { '': { feature: {}, count: 'x' } } },
      ...cart.products,
    };
    const damaged = JSON.stringify({ products, count: 7, sum: 'много', params: 5 });
    expect(readStoredCart(damaged)).toEqual({ products: cart.products, count: 2, sum: 180 });
  });
});
