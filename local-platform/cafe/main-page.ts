import type { MainPageBlock } from '../../src/app/core/records/main-page.ts';
import { storedPicture } from '../pictures/store.ts';
import { colors } from './theme.ts';

const frame = { marginVertical: 8, marginHorizontal: 16, borderWidthVertical: 0, borderWidthHorizontal: 0 };
const buttons = {
  buttonHeight: 40,
  buttonInnerSpacing: 8,
  buttonOuterSpacing: 12,
  buttonBackgroundColor: colors.milk,
  buttonTextColor: colors.coffee,
  buttonOpacity: 1,
};
const rounded = '.element > .block { border-radius: 20px; } .element .block-button { border-radius: 14px; }';

export function mainPageBlocks(origin: string): MainPageBlock[] {
  return [
    {
      id: 1,
      type: 'balance',
      title: 'Бонусная карта',
      params: { balance_detailed: false, balance_generate_code: true, balance_card_payment_code: false },
    },
    {
      id: 2,
      type: 'image_with_buttons',
      title: 'Сегодня в кафе',
      image: storedPicture(origin, 'banners/order'),
      image_param: { width: 716, height: 440 },
      action: 'catalog',
      element_code: 'main-order',
      style: { ...frame, ...buttons, customCss: rounded },
      button1: { title: 'Меню', action: 'catalog', element_code: 'main-order-menu' },
      button2: { title: 'Кафе на карте', action: 'sale_point_map', element_code: 'main-order-map' },
    },
  ];
}
