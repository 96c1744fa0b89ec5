import { withUnits } from './cart-lines';
import { readStoredCart } from './stored-cart';

const tea = { id: 'tea', name: 'Чай', price: 90 };
const cart = { products: withUnits({}, { product: tea, count: 2 }), params: { name: 'Анна' } };

describe('a stored cart', () => {
  it('comes back as it was saved', () => {
    expect(readStoredCart(JSON.stringify({ ...cart, count: 2, sum: 180 }))).toEqual(cart);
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
  ])('is empty when it reads %s', (text) => expect(readStoredCart(text)).toEqual({ products: {} }));

  it('leaves out what can not be read', () => {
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
