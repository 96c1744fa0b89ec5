/*
 * Translates the look in a widget's props into inline styles: colours, fonts, borders, pictures
 * and icons. Nothing is kept between calls; the functions write to the element they are given or
 * return a value for it.
 */
import { cssUrl } from '../../src/app/core/outside/addresses.ts';
import type { Border, Icon } from '../model/button-props.ts';
import { make, ownFont, px, UNIQ_ID } from '../names.ts';

export interface TextLook {
  textColor?: string;
  backgroundColor?: string;
  fontSize?: number;
  fontWeight?: string | number;
  fontFamily?: string;
  textAlign?: string;
  border?: Border;
}

/** Colours, font and border of an element. Each value stays within its own declaration. */
export function setLook({ style }: HTMLElement, look: TextLook) {
  // An empty string takes the inline value away, so a missing prop falls back to the style sheet.
  // The border differs: without one, the present border stays.
  style.color = look.textColor ?? '';
  style.backgroundColor = look.backgroundColor ?? '';
  style.fontSize = look.fontSize ? px(look.fontSize) : '';
  style.fontWeight = String(look.fontWeight ?? '');
  style.fontFamily = fontOf(look.fontFamily);
  style.textAlign = look.textAlign ?? '';
  if (look.border) style.border = borderOf(look.border);
}

/** The engine's own font of this name, or else the phone's. */
function fontOf(families = ''): string {
  // '"Open Sans", Arial' gives Open Sans without its quotes; the whole list follows behind the
  // engine's own font as a fallback.
  const [first = ''] = families.replace(/["']/g, '').split(',');
  return first && `${ownFont(first.trim())}, ${families}`;
}

/** Sizes come as 1, "1" and "1px". */
export const sizeOf = (border?: Border) => parseFloat(String(border?.size)) || 0;

/**
 * A size of "2px" gives "2px solid …", a missing one "0px solid …".
 */
export const borderOf = (border: Border) => `${sizeOf(border)}px solid ${border.color}`;

export interface Picture {
  imageUrl?: string;
  backgroundSize?: string;
  backgroundPosition?: { horizontal: string; vertical: string };
}

export function setPicture(
  { style }: HTMLElement,
  { imageUrl, backgroundSize, backgroundPosition }: Picture,
) {
  style.backgroundImage = cssUrl(imageUrl);
  style.backgroundSize = backgroundSize ?? '';
  style.backgroundPosition = `${backgroundPosition?.horizontal ?? 'center'} ${backgroundPosition?.vertical ?? 'center'}`;
  style.backgroundRepeat = 'no-repeat';
}

/** Nothing where no icon is to be seen. */
export function makeIcon(icon: Icon | undefined, ...suffixes: string[]): HTMLElement | undefined {
  if (!icon?.class || icon.position === 'none') return undefined;
  const element = make('span', ...suffixes);
  // `classList.add` throws on empty names and on names with spaces, hence the split and the
  // filter.
  element.classList.add(...icon.class.replace('orvik', `${UNIQ_ID}-icon`).split(' ').filter(Boolean));
  return element;
}
