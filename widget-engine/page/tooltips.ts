/*
 * Works out where a tooltip stands and how it fades. The page writes the returned top and left to
 * the tooltip's style and plays the fade on mouseenter and mouseleave.
 */
import { noAnimation } from '../animations/animate.ts';
import type { WidgetElementProps } from '../model/widget-props.ts';

export const tooltipAnimation = {
  ...noAnimation,
  appearance: 'fade',
  appearanceDuration: 200,
  disappearance: 'fade',
  disappearanceDuration: 200,
};

type Box = Pick<WidgetElementProps, 'position' | 'size'>;

const gap = 10;

/** Beside what it explains, from the same edge on. */
export function calcTooltipPosition(
  target: Box,
  { tooltip, position, size }: Box & Pick<WidgetElementProps, 'tooltip'>,
) {
  if (tooltip?.manuallyPosition && tooltip.manuallyPositionValues) return tooltip.manuallyPositionValues;
  const { top, left } = target.position;
  switch (tooltip?.position) {
    case 'left':
      return { top, left: left - size.width - gap };
    case 'right':
      // A target at left 100 and 200 wide gives 100 + 200 + 10 = 310.
      return { top, left: left + target.size.width + gap };
    case 'top':
      return { top: top - size.height - gap, left };
    case 'bottom':
      return { top: top + target.size.height + gap, left };
  }
  console.warn('Tooltip position is undefined');
  // Without a known side it stays where its own props place it.
  return position;
}
