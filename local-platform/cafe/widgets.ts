import type { ArbitraryTextProps } from '../../widget-engine/elements/arbitrary-text-element.ts';
import type { CancelProps } from '../../widget-engine/elements/cancel-element.ts';
import type { CheckboxProps } from '../../widget-engine/elements/checkbox-element.ts';
import type { PhoneTextProps } from '../../widget-engine/elements/phone-text-element.ts';
import type { RectangleProps } from '../../widget-engine/elements/rectangle-element.ts';
import type { StarRatingProps } from '../../widget-engine/elements/star-rating-element.ts';
import type { TextAreaProps } from '../../widget-engine/elements/text-area-element.ts';
import type { TextProps } from '../../widget-engine/elements/text-element.ts';
import type { ButtonProps, TmqButtonProps } from '../../widget-engine/model/button-props.ts';
import type {
  WidgetAnimation,
  WidgetButtonAction,
  WidgetProps,
} from '../../widget-engine/model/widget-props.ts';
import { storedPicture } from '../pictures/store.ts';
import type { CafeBrand } from './brands.ts';
import { colors } from './theme.ts';

type Settings = Omit<WidgetProps, 'hash' | 'showId'>;

const still: WidgetAnimation = {
  appearance: 'none',
  appearanceDuration: 0,
  appearanceDelay: 0,
  disappearance: 'none',
  disappearanceDuration: 0,
  disappearanceDelay: 0,
};

/** Left, top, width and height on the widget's own canvas, which is 320 wide. */
type Place = [left: number, top: number, width: number, height: number];

let elements = 0;

const placed = (pageId: string, [left, top, width, height]: Place, radius = 0) => ({
  id: ++elements,
  pageId,
  position: { left, top },
  size: { width, height },
  corners: { topLeft: radius, topRight: radius, bottomRight: radius, bottomLeft: radius },
  animation: still,
});

const buttonLook = ({ onAccent, accent }: CafeBrand, title: string) => {
  const look = { textColor: onAccent, backgroundColor: accent, border: { size: 0, color: accent } };
  return {
    title,
    label: title,
    fontSize: 17,
    fontWeight: 600,
    states: { normal: look, hover: look, active: look },
  };
};

const fieldLook = ({ ink, ash, line, page }: CafeBrand) => ({
  textColor: ink,
  placeholderColor: ash,
  backgroundColor: page,
  border: { size: 1, color: line },
  fontSize: 16,
  paddingsProps: { top: 0, right: 12, bottom: 0, left: 12 },
});

/** The parts of which the café's pop-ups are made, in the colours of its brand. */
const kit = (brand: CafeBrand) => ({
  card: (page: string, height: number): RectangleProps => ({
    ...placed(page, [0, 0, 320, height], 24),
    elementType: 'rectangle',
    backgroundColor: brand.surface,
  }),
  picture: (page: string, place: Place, imageUrl: string): RectangleProps => ({
    ...placed(page, place),
    corners: { topLeft: 24, topRight: 24, bottomRight: 0, bottomLeft: 0 },
    elementType: 'rectangle',
    imageUrl,
    backgroundSize: 'cover',
  }),
  heading: (page: string, place: Place, textContent: string): ArbitraryTextProps => ({
    ...placed(page, place),
    elementType: 'arbitraryText',
    textContent,
    textColor: brand.ink,
    textAlign: 'center',
    fontSize: 22,
    fontWeight: 700,
    lineHeight: 28,
  }),
  text: (page: string, place: Place, textContent: string): ArbitraryTextProps => ({
    ...placed(page, place),
    elementType: 'arbitraryText',
    textContent,
    textColor: brand.ash,
    textAlign: 'center',
    fontSize: 15,
    lineHeight: 22,
  }),
  button: (page: string, top: number, title: string, buttonAction: WidgetButtonAction): ButtonProps => ({
    ...placed(page, [24, top, 272, 48], 24),
    ...buttonLook(brand, title),
    elementType: 'button',
    buttonAction,
  }),
  cross: (page: string): CancelProps => ({
    ...placed(page, [268, 8, 44, 44], 22),
    elementType: 'close',
    label: 'Закрыть',
    icon: '02-cancel',
    iconColor: brand.ink,
    iconSize: 24,
  }),
});

const popUp = {
  margins: { top: 16, right: 16, bottom: 16, left: 16 },
  position: { vertical: 'center', horizontal: 'center' },
  overlay: { use: true, color: 'rgba(0, 0, 0, 0.5)', clickable: true },
  animationMode: 'page',
  animation: {
    appearance: 'fadeUp',
    appearanceDuration: 250,
    appearanceDelay: 0,
    disappearance: 'fade',
    disappearanceDuration: 150,
    disappearanceDelay: 0,
  },
} satisfies Partial<Settings>;

/** A code for the first order. */
function welcome(origin: string, brand: CafeBrand): Settings {
  const { card, picture, heading, text, button, cross } = kit(brand);
  return {
    ...popUp,
    pages: [{ id: 'present' }, { id: 'code' }],
    elementsProps: [
      card('present', 392),
      picture('present', [0, 0, 320, 196], storedPicture(origin, 'widgets/present')),
      heading('present', [8, 208, 304, 44], 'Подарок за знакомство'),
      text('present', [16, 244, 288, 72], 'Скидка 10 % на первый заказ — просто введите промокод в корзине.'),
      button('present', 320, 'Узнать промокод', { type: 'page', pageId: 'code' }),
      // The picture is light under every brand.
      { ...cross('present'), iconColor: colors.coffee },
      card('code', 256),
      text('code', [16, 44, 288, 38], 'Ваш промокод'),
      heading('code', [16, 76, 288, 44], 'ФЕНЕК10'),
      text('code', [16, 116, 288, 72], 'Действует во всех кафе и при доставке'),
      button('code', 184, 'Спасибо', { type: 'submit' }),
      cross('code'),
    ],
  };
}

/** Makes a buyer of a guest who is not one yet. */
function club(_origin: string, brand: CafeBrand): Settings {
  const { card, heading, text, button, cross } = kit(brand);
  const name: TextProps = {
    ...placed('form', [24, 120, 272, 48], 12),
    ...fieldLook(brand),
    elementType: 'textInput',
    name: 'firstName',
    placeholder: 'Имя',
    required: { use: true, message: 'Как к вам обращаться?' },
  };
  const phone: PhoneTextProps = {
    ...placed('form', [24, 188, 272, 48], 12),
    ...fieldLook(brand),
    elementType: 'phoneInput',
    name: 'phone',
    label: 'Телефон',
    required: { use: true, message: 'Нужен номер телефона' },
  };
  const consent: CheckboxProps = {
    ...placed('form', [24, 256, 272, 44]),
    elementType: 'checkbox',
    name: 'allowPersonal',
    label: 'Согласен на обработку персональных данных',
    checkbox: { size: 24, color: brand.ash, checkedColor: brand.accent },
    required: { use: true, message: 'Нужно ваше согласие' },
  };
  const join: TmqButtonProps = {
    ...placed('form', [24, 316, 272, 48], 24),
    ...buttonLook(brand, 'Вступить'),
    elementType: 'tmqButton',
    buyerGroup: { id: 1 },
    registrationChannel: { id: 1 },
    tmqButtonActionRegistered: { type: 'submitAndPage', pageId: 'joined' },
    tmqButtonActionExists: { type: 'page', pageId: 'known' },
  };
  return {
    ...popUp,
    pages: [{ id: 'form' }, { id: 'joined' }, { id: 'known' }],
    elementsProps: [
      card('form', 388),
      heading('form', [16, 28, 288, 44], 'Клуб «Фенек»'),
      text('form', [16, 68, 288, 44], 'Бонусы с каждого заказа'),
      name,
      phone,
      { ...text('form', [56, 259, 240, 44], 'Согласен на обработку данных'), textAlign: 'left' },
      // Over its text, which is to be tapped as well.
      consent,
      join,
      cross('form'),
      card('joined', 220),
      heading('joined', [16, 32, 288, 44], 'Вы в клубе!'),
      text('joined', [16, 76, 288, 60], 'Войдите в приложение с этим номером — бонусная карта уже ждёт.'),
      button('joined', 148, 'Отлично', { type: 'cancel' }),
      card('known', 220),
      heading('known', [16, 32, 288, 44], 'Мы уже знакомы'),
      text('known', [16, 76, 288, 60], 'С этим номером карта у вас уже есть. Войдите, чтобы её увидеть.'),
      button('known', 148, 'Хорошо', { type: 'cancel' }),
    ],
  };
}

/** Part of the main page: stars, and a few words where they are few. */
function rating(_origin: string, brand: CafeBrand): Settings {
  const { card, heading, text, button } = kit(brand);
  const wide = (page: string, height: number) => ({ ...card(page, height), size: { width: 358, height } });
  const stars: StarRatingProps = {
    ...placed('stars', [35, 52, 288, 56]),
    elementType: 'star-rating',
    name: 'customNumber',
    starsCount: 5,
    fontSize: 48,
    activeStarColor: brand.accent,
    unActiveStarColor: brand.ash,
    starActions: [1, 2, 3, 4, 5].map((star) =>
      star < 4
        ? { star, actionType: 'page', pageId: 'words' }
        : { star, actionType: 'submitAndPage', pageId: 'thanks' },
    ),
  };
  const words: TextAreaProps = {
    ...placed('words', [24, 60, 310, 88], 12),
    ...fieldLook(brand),
    elementType: 'textArea',
    name: 'customText',
    color: brand.ink,
    placeholder: 'Что нам исправить?',
    paddingsProps: { top: 12, right: 12, bottom: 12, left: 12 },
    required: { use: true, message: 'Напишите пару слов' },
  };
  const send = button('words', 168, 'Отправить', { type: 'submitAndPage', pageId: 'thanks' });
  return {
    ...popUp,
    overlay: { use: false, color: '', clickable: false },
    margins: { top: 8, right: 16, bottom: 8, left: 16 },
    animation: { ...popUp.animation, appearance: 'fade' },
    pages: [{ id: 'stars' }, { id: 'words' }, { id: 'thanks' }],
    elementsProps: [
      wide('stars', 128),
      heading('stars', [16, 8, 326, 44], 'Как вам у нас?'),
      stars,
      wide('words', 236),
      heading('words', [16, 8, 326, 44], 'Нам жаль'),
      words,
      { ...send, position: { left: 43, top: 168 } },
      wide('thanks', 128),
      heading('thanks', [16, 20, 326, 44], 'Спасибо!'),
      text('thanks', [16, 60, 326, 44], 'Ваша оценка делает нас лучше'),
    ],
  };
}

/** What the café has set up at the marketing service, by hash. */
export const widgets: Record<string, (origin: string, brand: CafeBrand) => Settings> = {
  club,
  rating,
  welcome,
};
