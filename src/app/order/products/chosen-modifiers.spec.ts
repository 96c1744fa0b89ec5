import { modifiersForRequest, modifiersFromReply, modifiersPrice } from './chosen-modifiers';

const choice = { single: { cheese: 2, bacon: 0 }, groups: { sauces: { ketchup: 1, mayonnaise: 0 } } };
const onTheWire = { single: { cheese: 2 }, groups: { ketchup: 1 } };
const definition = {
  single: [{ id: 'cheese' }, { id: 'bacon' }],
  groups: [{ id: 'sauces', name: 'Соусы', modifiers: [{ id: 'ketchup' }, { id: 'mayonnaise' }] }],
};

describe('chosen modifiers', () => {
  it('travel without what was not chosen, and without their groups', () => {
    expect(modifiersForRequest(choice)).toEqual(onTheWire);
    expect(modifiersForRequest({ single: {} })).toEqual({ single: {} });
  });

  it('come back as they were chosen', () => {
    expect(modifiersFromReply(definition, onTheWire)).toEqual(choice);
  });

  it('of a modifier that two groups offer are neither lost nor counted twice', () => {
    const sauces = [{ id: 'ketchup', price: 30 }, { id: 'mayonnaise' }];
    const offered = { groups: ['first', 'second'].map((id) => ({ id, name: id, modifiers: sauces })) };
    const first = { ketchup: 1, mayonnaise: 0 };
    const second = { ketchup: 0, mayonnaise: 1 };
    const wire = (...groups: object[]) => modifiersForRequest({ groups: Object.assign({}, ...groups) });

    expect(wire({ first }, { second })).toEqual({ groups: { ketchup: 1, mayonnaise: 1 } });
    expect(wire({ first }, { second: first })).toEqual({ groups: { ketchup: 2 } });

    const reply = { groups: { mayonnaise: 1, ketchup: 1 } };
    const swapped = { groups: { first: second, second: first } };
    expect(modifiersFromReply(offered, reply, swapped)).toEqual(swapped);
    expect(modifiersForRequest(modifiersFromReply(offered, reply))).toEqual(reply);
    expect(modifiersPrice(reply, offered)).toBe(30);
  });

  it.each([
    ['without a definition', undefined, onTheWire, {}],
    ['without chosen amounts', definition, undefined, {}],
    ['with an empty definition', { single: [], groups: [] }, onTheWire, {}],
    [
      'with an amount below zero',
      { single: [{ id: 'cheese' }] },
      { single: { cheese: -1 } },
      { single: { cheese: 0 } },
    ],
  ])('come back %s', (_name, defined, amounts, value) => {
    expect(modifiersFromReply(defined, amounts)).toEqual(value);
  });
});
