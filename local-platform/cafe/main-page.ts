import type {
  BlockStyle,
  MainPageBlock,
  PictureButton,
  StampsBlock,
} from '../../src/app/core/records/main-page.ts';
import { storedPicture } from '../pictures/store.ts';
import type { CafeBrand } from './brands.ts';
import { dishOf } from './menu/menu.ts';
import { colors } from './theme.ts';

const frame: BlockStyle = {
  marginVertical: 8,
  marginHorizontal: 16,
  borderWidthVertical: 0,
  borderWidthHorizontal: 0,
};
const picture: BlockStyle = {
  ...frame,
  buttonHeight: 44,
  buttonInnerSpacing: 8,
  buttonOuterSpacing: 12,
  buttonBackgroundColor: colors.milk,
  buttonTextColor: colors.coffee,
  buttonOpacity: 1,
  customCss: '.element > .block { border-radius: 20px; } .element .block-button { border-radius: 14px; }',
};
const note = ({ ash, ink, surface }: CafeBrand): BlockStyle => ({
  ...frame,
  customCss: `
    .block { padding: 16px 20px; border-radius: 20px; background: ${surface}; color: ${ink}; }
    h3 { margin: 0 0 4px; font-size: 1.0625rem; }
    p { margin: 0; font-size: 0.9375rem; line-height: 1.4; color: ${ash}; }`,
});

const favourites = ['syrniki', 'burger', 'four-cheeses', 'cappuccino', 'napoleon'];

const tile = (origin: string, name: string, title: string, action_code: string): PictureButton => ({
  title,
  action_code,
  file: storedPicture(origin, `tiles/${name}`),
  element_code: `main-${name}`,
});

/** A note that opens a pop-up. */
const call = (brand: CafeBrand, id: number, popUp: string, text: string): MainPageBlock => ({
  id,
  type: 'text',
  title: popUp,
  style: note(brand),
  text_content: {
    text,
    action_code: 'orvik_widget',
    action_params: popUp,
    element_code: `main-${popUp}`,
  },
});

/** For guests whom the café doesn't know yet: their number is enough to begin with. */
const invitation = (brand: CafeBrand) =>
  call(brand, 11, 'club', '<h3>Вступить в клуб</h3><p>Нужны только имя и телефон.</p>');

export const surveyBlock = (brand: CafeBrand) =>
  call(brand, 12, 'survey', '<h3>Пройти опрос</h3><p>Три шага, и подарок ваш.</p>');

/** What the guest sees first, from top to bottom. The stamps are there once the guest is known, an invitation to the club until then. */
export function mainPageBlocks(origin: string, brand: CafeBrand, stamps?: StampsBlock[]): MainPageBlock[] {
  // There the showcase of a button decides how the order is had.
  const showcase = brand.id === 'hazmira' ? { product_showcase_id: 1 } : {};
  return [
    {
      id: 1,
      type: 'balance',
      title: 'Бонусная карта',
      params: { balance_detailed: false, balance_generate_code: true, balance_card_payment_code: true },
    },
    ...(stamps ?? []),
    {
      id: 2,
      type: 'image_with_buttons',
      title: 'Завтрак весь день',
      image: storedPicture(origin, 'banners/breakfast'),
      image_param: { width: 716, height: 440 },
      action: 'content_item',
      action_param: 'breakfast-all-day',
      element_code: 'main-breakfast',
      style: picture,
      button3: { title: 'Заказать', action: 'shop', element_code: 'main-shop', ...showcase },
      button4: { title: 'Кафе рядом', action: 'sale_point_map', element_code: 'main-map' },
    },
    {
      id: 3,
      type: 'slider',
      title: 'Любимое',
      slider_options: {
        show_slider_mode: 'main',
        slides_per_view: '2',
        slides_offset: '30',
        space_between: '12',
      },
      slider_content: [],
      style: frame,
      cashbox_products: favourites.flatMap((id) => {
        const dish = dishOf(id);
        const images_url = [storedPicture(origin, `dishes/${id}`)];
        return dish ? [{ id, name: dish.name, price: dish.price, images_url, ...showcase }] : [];
      }),
    },
    {
      id: 4,
      type: 'text',
      title: 'Бонусы',
      style: note(brand),
      text_content: {
        text: '<h3>Один бонус — один рубль</h3><p>Возвращаем до 10&nbsp;% с каждого заказа. Бонусами можно оплатить половину следующего.</p>',
        action_code: 'content_item',
        action_params: 'bonuses',
        element_code: 'main-bonuses',
      },
    },
    {
      id: 8,
      type: 'block_with_buttons',
      title: 'Вместе вкуснее',
      image_param: { width: 300, height: 290 },
      style: { ...frame, marginHorizontal: 13 },
      block_options: { slides_per_view: 3 },
      block_content: [
        tile(origin, 'friend', 'Пригласить друга', 'invite_friend_code'),
        tile(origin, 'bonuses', 'Подарить бонусы', 'present_bonus'),
        tile(origin, 'code', 'Ввести промокод', 'promocode'),
      ],
    },
    {
      id: 9,
      type: 'image_with_buttons',
      title: 'Подарок за знакомство',
      image: storedPicture(origin, 'banners/present'),
      image_param: { width: 716, height: 270 },
      action: 'orvik_widget',
      action_param: 'welcome',
      element_code: 'main-present',
      style: picture,
    },
    ...(stamps ? [] : [invitation(brand)]),
    {
      id: 5,
      type: 'image_with_buttons',
      title: 'Обед за 650 ₽',
      image: storedPicture(origin, 'banners/lunch'),
      image_param: { width: 716, height: 270 },
      action: 'shop_group',
      action_param: 'combos',
      ...showcase,
      element_code: 'main-lunch',
      style: picture,
    },
    {
      id: 6,
      type: 'image_with_buttons',
      title: 'Антоновка из-под Тулы',
      image: storedPicture(origin, 'banners/farm'),
      image_param: { width: 716, height: 330 },
      action: 'content_item',
      action_param: 'farm',
      element_code: 'main-farm',
      style: picture,
    },
    { id: 10, type: 'widget', title: 'Как вам у нас?', widget_hash: 'rating' },
  ];
}
