import { tidyReply } from './tidy-reply';

describe('a reply behind its door', () => {
  const one = { id: 1 };
  const two = { id: 2 };

  it.each([
    ['a list', [one, two], [one, two]],
    ['a record with numbers for keys', { 0: one, 7: two }, [one, two]],
    ['a list with an odd entry', [null, one], [one]],
    ['null', null, []],
    ['nothing', undefined, []],
    ['no list at all', false, []],
  ])('has a list where the platform has written %s', (_, category_list, expected) => {
    const reply = tidyReply('shop-root-category-list-page', { success: true, category_list });
    expect(reply).toEqual({ success: true, category_list: expected });
  });

  it('keeps every message, whatever it stands in', () => {
    expect(
      tidyReply('shop-calc-cart', { errorMessages: { code: 'Нет такого кода' }, warningMessages: 'Дорого' }),
    ).toEqual({ errorMessages: ['Нет такого кода'], warningMessages: ['Дорого'], blocks: [] });
  });

  it('has lists further down too, and changes nothing else', () => {
    const settings = { payment_types: { 100: 'Наличные' }, sale_points: { 3: one }, brands: null };
    expect(tidyReply('app-start', { shop_settings: settings })).toEqual({
      shop_settings: { payment_types: { 100: 'Наличные' }, sale_points: [one], brands: null },
    });
    const blocks = { 0: { type: 'slider', slider_content: { 0: one } }, 1: { type: 'text' } };
    expect(tidyReply('main-page', { blocks })).toMatchObject({
      blocks: [{ type: 'slider', slider_content: [one] }, { type: 'text' }],
    });
    const recommended = { blocks: { 0: { cashbox_products: { 5: two } } } };
    expect(tidyReply('shop-calc-cart', recommended)).toMatchObject({ blocks: [{ cashbox_products: [two] }] });
    expect(tidyReply('app-start', { success: true })).toEqual({ success: true });
  });
});
