/*
 * Checks how raw promotions become tiles for the main page and groups for the details. Small
 * builders make the promotions, the functions under test run on them directly, and the results are
 * cut down to the few fields that matter.
 */
import type { StampsBlock, StampsCount } from '../../core/records/main-page';
import { groupsOf, isFull, tilesOf, tilesWithSubscription } from './stamp-cards';

/**
 * The title, not the name, makes a promotion a subscription, so only 'Чашки' gets one that
 * isSubscription has to recognise. The default of 6 purchases leaves 5 stamps, because the last
 * one is the present.
 */
const promotion = (name: string, counter_value: StampsCount[], max_value = 6): StampsBlock => ({
  type: 'shtamps',
  title: name === 'Чашки' ? 'Кофейный абонемент' : `${name} в подарок`,
  counter: { max_value },
  counter_value,
  shtamps_options: {
    iconSize: 'large',
    logo: 'coffee',
    surprise_logo: 'cake',
    promotion_title: name,
    promotion_description: `Правила: ${name}`,
  },
});
const at = (sale_point_name: string, value: StampsCount['value']): StampsCount => ({
  sale_point_name,
  value,
});

describe('tilesOf', () => {
  it('counts the first sale point of the last three promotions', () => {
    // Only the last three are kept, so A drops out. C takes the '2' from its first entry, Y, as a
    // number and ignores the 4 at X: 2 of 5 is 40 percent.
    const tiles = tilesOf([
      promotion('A', [at('X', 1)]),
      promotion('B', []),
      promotion('C', [at('Y', '2'), at('X', 4)]),
      promotion('D', [at('X', 5)]),
    ]);
    expect(
      tiles.map(({ name, value, maxValue, valuePercent }) => [name, value, maxValue, valuePercent]),
    ).toEqual([
      ['B', 0, 5, 0],
      ['C', 2, 5, 40],
      ['D', 5, 5, 100],
    ]);
    expect(tiles.map(isFull)).toEqual([false, false, true]);
    expect(tiles[0]).toMatchObject({ iconSize: 'large', logo: 'coffee', surpriseLogo: 'cake' });
  });

  it('draws a promotion that was set up by halves without words and stamps', () => {
    // Without a counter there is room for 0 stamps. The percentage must then be 0 and not the NaN
    // of 0 / 0, and the card isn't full although value equals maxValue.
    const [tile] = tilesOf([{ type: 'shtamps' }]);
    expect(tile).toMatchObject({ name: '', logo: '', value: 0, maxValue: 0, valuePercent: 0 });
    expect(isFull(tile)).toBe(false);
  });
});

describe('tilesWithSubscription', () => {
  it.each([
    { order: 'Чашки A B C', shown: 'A B C' },
    { order: 'A Чашки B', shown: 'A B Чашки' },
  ])('puts cups that were paid ahead last: $order', ({ order, shown }) => {
    // The cut to three comes before the reordering: cups that stand first of four are gone, while
    // cups in the middle of three move to the end.
    const tiles = tilesWithSubscription(order.split(' ').map((name) => promotion(name, [])));
    expect(tiles.map(({ name }) => name).join(' ')).toBe(shown);
  });

  it.each([
    { what: 'expire first', ends: [30, 9, 20], drawn: [1, 4, 2], value: 4 },
    { what: 'were drawn least, when all expire together', ends: [9, 9], drawn: [5, 3], value: 3 },
  ])('counts the cups that $what', ({ ends, drawn, value }) => {
    // Ends of 30, 9 and 20 put the entry with 9 in front, so its 4 is counted. With equal ends the
    // order goes by value, and 3 comes before 5.
    const entries = drawn.map((value, index) => ({ value, expire_at: ends[index] }));
    expect(tilesWithSubscription([promotion('Чашки', entries, 11)])[0]).toMatchObject({
      value,
      maxValue: 10,
    });
  });
});

describe('groupsOf', () => {
  const shown = (promotions: StampsBlock[]) =>
    groupsOf(promotions).map(({ salePoint, data }) => [
      salePoint,
      data.map(({ shortTitle, value }) => `${shortTitle} ${value}`).join(', '),
    ]);

  it('lists every promotion at every sale point, those with stamps first', () => {
    const a = promotion('A', [at('X', 2), at('Y', 1)]);
    const b = promotion('B', [at('Y', '3')]);
    const c = promotion('C', []);
    expect(shown([a, b, c])).toEqual([
      ['X', 'A 2, B 0, C 0'],
      ['Y', 'A 1, B 3, C 0'],
    ]);
    // C stands first in the input, but A has stamps at X and so gets its row before the zeros are
    // filled in.
    expect(shown([c, a])[0]).toEqual(['X', 'A 2, C 0']);
    // With no stamps anywhere there is still one group, with an empty sale point, so that the
    // promotion can be seen.
    expect(shown([c])).toEqual([['', 'C 0']]);
  });

  it('leaves out what was set up by halves', () => {
    const { counter_value, ...withoutStamps } = promotion('A', [at('X', 1)]);
    const { shtamps_options, ...withoutNames } = promotion('B', [at('X', 1)]);
    // An end of 0.5 is no whole number from 1 up, so the counter doesn't count as set up.
    const withoutEnd = promotion('C', [at('X', 1)], 0.5);
    expect(shown([withoutStamps, withoutNames, withoutEnd])).toEqual([]);
    expect(shown([withoutStamps, promotion('D', [at('', 1)])])).toEqual([['', 'D 1']]);
  });
});
