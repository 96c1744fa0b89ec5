/*
 * Turns a position, margins and a scaled page size into CSS, and works out how far the box must
 * travel to be off the screen. Both functions rely on the scale changing what is drawn but not the
 * room the box takes in the layout.
 */
import type { AnimationDistance } from '../animations/animations-list-service.ts';
import type { Sides, WidgetPosition } from '../model/widget-props.ts';
import { safeArea, type PageSize } from '../page/fit.ts';

/** A box shrinks about its centre: so much free space is then on each side of it. */
export const calcWrapperOffset = (size: number, scale: number) => (size - size * scale) / 2;

/** The styles that put a pop-up in its place: at an edge, or in the middle of what the margins leave. */
export function placeOnScreen(
  { vertical, horizontal }: WidgetPosition,
  { right, left, ...margins }: Sides,
  { width, height, scale }: PageSize,
) {
  const safe = safeArea();
  const top = margins.top + safe.top;
  const bottom = margins.bottom + safe.bottom;
  // A box 400 wide at scale 0.5 is drawn with 100 free on each side, so `-100px` pulls its visible
  // edge to the screen's edge.
  const dx = `${-calcWrapperOffset(width, scale)}px`;
  const dy = `${-calcWrapperOffset(height, scale)}px`;
  const isAside = horizontal === 'left' || horizontal === 'right';
  const isAtEdge = vertical === 'top' || vertical === 'bottom';
  // The single margins must follow the shorthand, which would otherwise overwrite them. Margins of
  // 20 left and 0 right move the middle by 10.
  const place = {
    margin: `${top}px ${right}px ${bottom}px ${left}px`,
    ...(!isAside && { marginLeft: `${(left - right) / 2}px` }),
    ...(!isAtEdge && { marginTop: `${(top - bottom) / 2}px` }),
  };
  return {
    ...place,
    [isAside ? horizontal : 'left']: isAside ? dx : '50%',
    [isAtEdge ? vertical : 'top']: isAtEdge ? dy : '50%',
    transform: `translate(${isAside ? '0' : '-50%'}, ${isAtEdge ? '0' : '-50%'}) scale(${scale})`,
  };
}

export function calcAnimationDistance(
  { vertical, horizontal }: WidgetPosition,
  size: PageSize,
  { innerWidth, innerHeight } = window,
): AnimationDistance {
  const width = size.width * size.scale;
  const height = size.height * size.scale;
  const toSide = { near: width, far: innerWidth, centre: (innerWidth + width) / 2 };
  const toEdge = { near: height, far: innerHeight, centre: (innerHeight + height) / 2 };
  // Leaving by its own side takes a box its drawn size, by the opposite side the full screen, and
  // from the middle half of both together: (500 + 200) / 2 = 350.
  const way = (own: string, side: string, opposite: string) =>
    own === side ? 'near' : own === opposite ? 'far' : 'centre';
  return {
    top: toEdge[way(vertical, 'top', 'bottom')],
    bottom: toEdge[way(vertical, 'bottom', 'top')],
    left: toSide[way(horizontal, 'left', 'right')],
    right: toSide[way(horizontal, 'right', 'left')],
  };
}
