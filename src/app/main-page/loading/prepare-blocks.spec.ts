import type { MainPageBlock, SliderBlock, StampsBlock } from '../../core/records/main-page';
import { prepareBlocks } from './prepare-blocks';

describe('prepareBlocks', () => {
  const stamps = (title: string, value: number | string, max_value?: number): StampsBlock => ({
    type: 'shtamps',
    title,
    counter_value: [{ value }],
    ...(max_value ? { counter: { max_value } } : {}),
  });

  it('puts all stamp cards where the first one stood, full ones empty again', () => {
    const blocks = prepareBlocks([
      { type: 'image_with_buttons' },
      stamps('Кофе', 6, 6),
      { type: 'text' },
      stamps('Пицца', '6', 6),
      { type: 'slider' },
      stamps('Чай', 3),
    ]);
    const [image, cards, text, slider, ...more] = blocks;
    expect([image, text, slider].map(({ type }) => type)).toEqual(['image_with_buttons', 'text', 'slider']);
    expect(more).toEqual([]);
    expect(cards).toMatchObject({
      title: 'Кофе',
      isCommon: true,
      data: [stamps('Кофе', 0, 6), stamps('Пицца', '6', 6), stamps('Чай', 3)],
    });
    expect(prepareBlocks(blocks)).toEqual(blocks);
  });

  it('makes an offer of a slider with products, be they none', () => {
    const carrier: SliderBlock = {
      id: 8,
      type: 'slider',
      title: 'Любимое',
      slider_content: [{ file: 'own.png' }],
      cashbox_products: [
        { id: 3, name: 'Латте', price: 210, images_url: ['latte.png'], product_showcase_id: 5 },
      ],
    };
    const [offer, emptyOffer, plain] = prepareBlocks([
      carrier,
      { type: 'slider', slider_content: null, cashbox_products: [] },
      { type: 'slider', id: 9 },
    ]);
    expect(offer).toMatchObject({
      title: 'Добавьте к заказу',
      is_from_main_recommendation: true,
      slider_content: [
        { file: 'own.png' },
        {
          file: 'latte.png',
          action_code: 'shop_product',
          action_params: 3,
          parent_slider_id: 8,
          showcase_id: 5,
        },
      ],
    });
    expect(offer).not.toHaveProperty('id');
    expect(emptyOffer).toMatchObject({ title: 'Добавьте к заказу', slider_content: [] });
    expect(plain).toEqual({ type: 'slider', id: 9, is_from_main_recommendation: false });
    expect(carrier.slider_content).toHaveLength(1);
  });

  it('lets the margins of the theme win, and keeps the rest of the style', () => {
    const blocks: MainPageBlock[] = [{ type: 'text', style: { marginVertical: 1, borderColor: 'red' } }];
    const margins = { marginVertical: 8, marginHorizontal: 16 };
    expect(prepareBlocks(blocks, margins)[0].style).toEqual({ ...margins, borderColor: 'red' });
    expect(prepareBlocks(blocks)[0].style).toEqual({ marginVertical: 1, borderColor: 'red' });
  });
});
