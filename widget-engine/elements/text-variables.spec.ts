/*
 * Checks how resolveVariables draws and fills in values, with Math.random fixed so that each draw
 * is predictable. The same fixed number picks the entry from the list and, for numbers and price
 * ranges, the value within it.
 */
import { resolveVariables } from './text-variables.ts';

describe('the variables of a text', () => {
  const draw = (random: number, ...variables: Parameters<typeof resolveVariables>[1]) => {
    vi.spyOn(Math, 'random').mockReturnValue(random);
    return resolveVariables('N и N, P за C', variables);
  };

  it('have one value wherever they stand, drawn from all that there are', () => {
    const other = { type: 'other', label: 'N', variables: [{ value: 'чай' }, { value: '$&' }] } as const;
    expect(draw(0, { ...other, variables: [...other.variables] })).toBe('чай и чай, P за C');
    // 0.99 of two entries is 1.98, rounded down to index 1. "$&" must come out literally, though
    // in a replacement string it would mean the matched text.
    expect(draw(0.99, { ...other, variables: [...other.variables] })).toBe('$& и $&, P за C');
  });

  it.each([
    [[7], 0.99, '7'],
    [[1, 3], 0, '1'],
    [[1, 3], 0.99, '2'],
    [[5, 5], 0.99, '5'],
  ])('of %j, %f draws %s', (value, random, drawn) => {
    const drawnText = draw(random, { type: 'integer', label: 'N', variables: [{ value }] });
    expect(drawnText).toBe(`${drawn} и ${drawn}, P за C`);
  });

  it('name a product with its price', () => {
    const product = (value: object) => ({
      type: 'product' as const,
      label: 'P C',
      variables: [{ value: { productName: 'Суп', ...value } }],
    });
    expect(draw(0.99, product({ price: 300 }))).toBe('N и N, Суп за 300');
    // 0.99 * (200 - 100) + 100 is 199: the upper price itself is not drawn.
    expect(draw(0.99, product({ priceFrom: 100, priceTo: 200 }))).toBe('N и N, Суп за 199');
  });
});
