import { modifiersForRequest, modifiersFromReply } from './chosen-modifiers';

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
