import { countAfterTap, firstCount, portionsOf, stepOf } from './product-amounts';

describe('the amounts in which a product is sold', () => {
  it.each([
    [{}, 1, 1],
    [{ quantity_increment: 0, quantity_min: 0 }, 1, 0],
    [{ quantity_increment: -2, quantity_min: 3 }, 1, 3],
    [{ quantity_increment: 0.1, quantity_min: 0.3 }, 0.1, 0.3],
  ])('%o: steps of %d, at first %d', (product, step, first) => {
    expect([stepOf(product), firstCount(product)]).toEqual([step, first]);
  });

  it.each([
    ['plus from nothing', 0, 1, 3],
    ['minus from the least', 3, 2, 0],
    ['plus above it', 3, 4, 4],
  ])('%s', (_name, before, after, count) => {
    expect(countAfterTap({ quantity_min: 3 }, before, after)).toBe(count);
    expect(countAfterTap({}, before, after)).toBe(after);
  });

  it.each([
    ['the least first', { quantity_min: 2, quantity_increment: 1 }, 0, 3, [2, 1]],
    ['single steps', { quantity_min: 2 }, 3, 2, [1, 1]],
    ['steps without binary dust', { quantity_increment: 0.1 }, 0.1, 0.7 - 0.4, [0.1, 0.1, 0.1]],
    ['no step where nothing changes', {}, 2, 0, []],
    ['steps of one for an increment of nothing', { quantity_increment: 0 }, 0, 2, [1, 1]],
  ])('go into the cart in %s', (_name, product, inCart, difference, portions) => {
    expect(portionsOf(product, inCart, difference)).toEqual(portions);
  });
});
