/*
 * Makes the parts of the café's widgets: boxes with a place, buttons, fields and the common
 * settings of a pop-up. Elements start from `placed`, which numbers them with a counter shared by
 * the whole module, and `kit` lays the brand's colours over that. Results are plain objects to be
 * spread, so whatever is written after the spread wins.
 */
import { noAnimation } from '../../widget-engine/animations/animate.ts';
import type { ArbitraryTextProps } from '../../widget-engine/elements/arbitrary-text-element.ts';
import type { CancelProps } from '../../widget-engine/elements/cancel-element.ts';
import type { RectangleProps } from '../../widget-engine/elements/rectangle-element.ts';
import type { ButtonProps } from '../../widget-engine/model/button-props.ts';
import type { WidgetButtonAction, WidgetProps } from '../../widget-engine/model/widget-props.ts';
import type { CafeBrand } from './brands.ts';

/**
 * The hash stays out, since it is the key under which a builder is listed.
 */
export type Settings = Omit<WidgetProps, 'hash' | 'showId'>;

/** Left, top, width and height on the widget's own canvas, which is 320 wide. */
type Place = [left: number, top: number, width: number, height: number];

/**
 * Runs on over pages, widgets and calls: the same widget built twice gets other ids, so nothing
 * may count on a certain number.
 */
let elements = 0;

/**
 * Call it once for each element: two copies of one result would share an id.
 */
export const placed = (pageId: string, [left, top, width, height]: Place, radius = 0) => ({
  id: ++elements,
  pageId,
  position: { left, top },
  size: { width, height },
  corners: { topLeft: radius, topRight: radius, bottomRight: radius, bottomLeft: radius },
  animation: noAnimation,
});

/**
 * Hover and press change nothing, as the three states share one object. Altering one state in
 * place would alter them all.
 */
export const buttonLook = ({ onAccent, accent }: CafeBrand, title: string) => {
  const look = { textColor: onAccent, backgroundColor: accent, border: { size: 0, color: accent } };
  return {
    title,
    label: title,
    fontSize: 17,
    fontWeight: 600,
    states: { normal: look, hover: look, active: look },
  };
};

/**
 * The paddings suit a field of one line; a taller one sets its own after the spread.
 */
export const fieldLook = ({ ink, ash, line, page }: CafeBrand) => ({
  textColor: ink,
  placeholderColor: ash,
  backgroundColor: page,
  border: { size: 1, color: line },
  fontSize: 16,
  paddingsProps: { top: 0, right: 12, bottom: 0, left: 12 },
});

/** The parts of which the café's pop-ups are made, in the colours of its brand. */
export const kit = (brand: CafeBrand) => ({
  // Covers the whole page area from its corner, so it must stand before the other elements of its
  // page, or it would hide them.
  card: (page: string, height: number): RectangleProps => ({
    ...placed(page, [0, 0, 320, height], 24),
    elementType: 'rectangle',
    backgroundColor: brand.surface,
  }),
  // The upper corners follow the card's radius of 24. They must come after the spread, which would
  // otherwise make them square.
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
  // Only the top is free: 24 + 272 + 24 fills the width of 320.
  button: (page: string, top: number, title: string, buttonAction: WidgetButtonAction): ButtonProps => ({
    ...placed(page, [24, top, 272, 48], 24),
    ...buttonLook(brand, title),
    elementType: 'button',
    buttonAction,
  }),
  // Ends at 268 + 44 = 312, which leaves 8 to the right edge, as at the top.
  cross: (page: string): CancelProps => ({
    ...placed(page, [268, 8, 44, 44], 22),
    elementType: 'close',
    label: 'Закрыть',
    icon: '02-cancel',
    iconColor: brand.ink,
    iconSize: 24,
  }),
});

/**
 * With `satisfies` the fields are checked but still known to be there, so a widget can spread
 * `popUp.animation` and change one part of it.
 */
export const popUp = {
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
