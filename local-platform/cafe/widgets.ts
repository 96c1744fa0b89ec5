import type { ArbitraryTextProps } from '../../widget-engine/elements/arbitrary-text-element.ts';
import type { CancelProps } from '../../widget-engine/elements/cancel-element.ts';
import type { RectangleProps } from '../../widget-engine/elements/rectangle-element.ts';
import type { ButtonProps } from '../../widget-engine/model/button-props.ts';
import type {
  WidgetAnimation,
  WidgetButtonAction,
  WidgetProps,
} from '../../widget-engine/model/widget-props.ts';
import { storedPicture } from '../pictures/store.ts';
import type { CafeBrand } from './brands.ts';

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
  button: (page: string, top: number, title: string, buttonAction: WidgetButtonAction): ButtonProps => {
    const look = {
      textColor: brand.onAccent,
      backgroundColor: brand.accent,
      border: { size: '0px', color: brand.accent },
    };
    return {
      ...placed(page, [24, top, 272, 48], 24),
      elementType: 'button',
      title,
      label: title,
      buttonAction,
      fontSize: 17,
      fontWeight: 600,
      states: { normal: look, hover: look, active: look },
    };
  },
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
      cross('present'),
      card('code', 256),
      text('code', [16, 44, 288, 38], 'Ваш промокод'),
      heading('code', [16, 76, 288, 44], 'ФЕНЕК10'),
      text('code', [16, 116, 288, 72], 'Действует во всех кафе и при доставке'),
      button('code', 184, 'Спасибо', { type: 'submit' }),
      cross('code'),
    ],
  };
}

/** What the café has set up at the marketing service, by hash. */
export const widgets: Record<string, (origin: string, brand: CafeBrand) => Settings> = { welcome };
