import type { Modifier, ModifierGroup, ModifiersValue } from '../../core/records/catalog';
import {
  firstValue,
  groupControls,
  isComplete,
  missingIn,
  type ModifierControl,
  prepareModifiers,
  withAmount,
} from './modifier-rules';

const groupOf = (group: Partial<ModifierGroup>, ...modifiers: Partial<Modifier>[]): ModifierGroup => ({
  id: 'g',
  name: 'Соусы',
  ...group,
  modifiers: modifiers.map((modifier, index) => ({ id: 'abc'[index], ...modifier })),
});
const single = (modifier: Partial<Modifier>) => prepareModifiers({ single: [{ id: 'a', ...modifier }] });
const inGroup = (group: ModifierGroup) => prepareModifiers({ groups: [group] });
const chosen = (amounts: Record<string, number>): ModifiersValue => ({ single: {}, groups: { g: amounts } });

describe('a single modifier', () => {
  it.each<[modifier: Partial<Modifier>, type: string, range: [number, number], preset: number]>([
    [{}, 'checkbox', [0, 0], 0],
    [{ minAmount: 1, maxAmount: 1 }, 'checkbox', [1, 1], 1],
    [{ minAmount: 2 }, 'incrementer', [2, 2], 2],
    [{ maxAmount: '3' }, 'incrementer', [0, 3], 0],
    [{ minAmount: null, maxAmount: '' }, 'checkbox', [0, 0], 0],
    [{ minAmount: -1, maxAmount: 'x' }, 'checkbox', [0, 0], 0],
    [{ minAmount: 0, maxAmount: 3, defaultAmount: 5 }, 'incrementer', [0, 3], 3],
    [{ minAmount: 1, maxAmount: 3, defaultAmount: -2 }, 'incrementer', [1, 3], 1],
    [{ minAmount: 0, maxAmount: 3, defaultAmount: '2' }, 'incrementer', [0, 3], 2],
    [{ minAmount: 3, maxAmount: 2 }, 'incrementer', [3, 2], 3],
  ])('%o', (modifier, type, [minAmount, maxAmount], preset) => {
    const prepared = single(modifier);
    expect(prepared.single[0]).toMatchObject({ type, minAmount, maxAmount });
    expect(firstValue(prepared)).toEqual({ single: { a: preset }, groups: {} });
  });

  it('stays as the guest has left it, within its present range', () => {
    const prepared = single({ minAmount: 0, maxAmount: 2, defaultAmount: 1 });
    const again = (a: number | undefined) =>
      firstValue(prepared, { single: a === undefined ? {} : { a } }).single;
    expect([again(0), again(2), again(5), again(undefined)]).toEqual([
      { a: 0 },
      { a: 2 },
      { a: 2 },
      { a: 1 },
    ]);
  });
});

describe('a group of modifiers', () => {
  const one = { maxAmount: 1 };

  it.each<[name: string, group: ModifierGroup, type: string, preset: Record<string, number>]>([
    ['one is needed', groupOf({ minAmount: 1, maxAmount: 1 }, one, one), 'radio', { a: 1, b: 0 }],
    ['one may be chosen', groupOf({ minAmount: 0, maxAmount: 1 }, one, one), 'radio', { a: 0, b: 0 }],
    [
      'several are suggested where one may be chosen',
      groupOf(
        { minAmount: 0, maxAmount: 1 },
        one,
        { maxAmount: 2, defaultAmount: 2 },
        { ...one, defaultAmount: 1 },
      ),
      'radio',
      { a: 0, b: 1, c: 0 },
    ],
    ['there is no maximum', groupOf({ minAmount: 1 }, one, one), 'default', { a: 0, b: 0 }],
    ['the maximum is null', groupOf({ maxAmount: null }, one), 'radio', { a: 0 }],
    [
      'nobody has limits of their own',
      groupOf({ maxAmount: 9, childRestrictions: false }, { maxAmount: 1, defaultAmount: 4 }),
      'default',
      { a: 4 },
    ],
    [
      'their own limits hold for the suggestion only',
      groupOf({ maxAmount: 9 }, { maxAmount: 1, defaultAmount: 4 }),
      'default',
      { a: 1 },
    ],
  ])('when %s', (_name, group, type, preset) => {
    const prepared = inGroup(group);
    expect(prepared.groups[0].type).toBe(type);
    expect(firstValue(prepared).groups).toEqual({ g: preset });
  });

  it('finds an earlier choice sorted by groups as well as all in one', () => {
    const prepared = inGroup(groupOf({ maxAmount: 3 }, { defaultAmount: 0 }, { minAmount: 1, maxAmount: 1 }));
    const expected = { single: {}, groups: { g: { a: 2, b: 0 } } };
    expect(firstValue(prepared, { groups: { g: { a: 2, b: 0 } } })).toEqual(expected);
    expect(firstValue(prepared, { groups: { a: 2, b: 0 } })).toEqual(expected);
  });

  it.each<[sum: number, range: [least: number, most: number], missing: number]>([
    [0, [0, 99], 1],
    [1, [0, 99], 0],
    [2, [0, 2], 0],
  ])('of one to two, with %d chosen', (sum, [least, most], missing) => {
    const prepared = inGroup(groupOf({ minAmount: 1, maxAmount: 2 }, one, one));
    const value = chosen({ a: sum, b: 0 });
    expect(groupControls(prepared.groups[0], value)[0]).toMatchObject({ type: 'incrementer', least, most });
    expect(missingIn(prepared.groups[0], value)).toBe(missing);
    expect(isComplete(prepared, value)).toBe(!missing);
  });

  it.each<[name: string, minAmount: number, amounts: Record<string, number>, free: string]>([
    ['nothing', 1, { a: 0, b: 0, c: 0 }, 'abc'],
    ['the least', 1, { a: 1, b: 0, c: 0 }, 'abc'],
    ['the most', 1, { a: 1, b: 1, c: 0 }, 'ab'],
    ['exactly what is needed', 2, { a: 1, b: 1, c: 0 }, 'ab'],
  ])(
    'whose modifiers are ticked lets the guest change their mind about %s',
    (_, minAmount, amounts, free) => {
      const limits = { minAmount, maxAmount: 2, childRestrictions: true };
      const [group] = inGroup(groupOf(limits, one, one, one)).groups;
      const controls = groupControls(group, chosen(amounts));
      expect(controls.map(({ type }) => type)).toEqual(['checkbox', 'checkbox', 'checkbox']);
      const isFree = ({ least, most }: ModifierControl) => least < most;
      expect(controls.filter(isFree).map(({ id }) => id)).toEqual([...free]);
    },
  );

  it.each([
    ['without modifiers', groupOf({ minAmount: 1, maxAmount: 3 }), {}],
    [
      'with too few',
      groupOf({ minAmount: 3, maxAmount: 5, childRestrictions: true }, one, one),
      { a: 1, b: 1 },
    ],
    ['whose maximum is below its minimum', groupOf({ minAmount: 2, maxAmount: 1 }, one, one), { a: 1, b: 0 }],
  ])('%s never keeps a dish from being ordered', (_name, group, most) => {
    expect(isComplete(inGroup(group), chosen(most))).toBe(true);
  });

  it('of which one may be chosen gives up the former one', () => {
    const prepared = inGroup(groupOf({ minAmount: 0, maxAmount: 1 }, one, one));
    const [group] = prepared.groups;
    const second = withAmount(withAmount(firstValue(prepared), 'a', 1, group), 'b', 1, group);
    expect(second.groups).toEqual({ g: { a: 0, b: 1 } });
    expect(withAmount(second, 'b', 0, group).groups).toEqual({ g: { a: 0, b: 0 } });
  });
});
