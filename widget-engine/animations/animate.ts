import type { WidgetAnimation } from '../model/widget-props.ts';
import { AnimationsListService, type AnimationDistance, type Direction } from './animations-list-service.ts';

const rules = new AnimationsListService();

/**
 * The newest animation of a box, and when it begins. It decides whether the box is seen: a tooltip may be called back
 * while it still fades.
 */
const newest = new WeakMap<HTMLElement, { begins: number }>();

export const noAnimation: WidgetAnimation = {
  appearance: 'none',
  appearanceDuration: 0,
  appearanceDelay: 0,
  disappearance: 'none',
  disappearanceDuration: 0,
  disappearanceDelay: 0,
};

/** Shows or hides a box with its animation, and resolves when that has ended. */
export async function animate(
  box: HTMLElement,
  animation: WidgetAnimation,
  direction: Direction,
  distance?: AnimationDistance,
): Promise<void> {
  const isShown = direction === 'show';
  const { name, duration, delay, easing } = isShown
    ? {
        name: animation.appearance,
        duration: animation.appearanceDuration,
        delay: animation.appearanceDelay,
        easing: 'ease-out',
      }
    : {
        name: animation.disappearance,
        duration: animation.disappearanceDuration,
        delay: animation.disappearanceDelay,
        easing: 'ease-in',
      };
  const before = newest.get(box);
  const run = { begins: Date.now() + delay };
  newest.set(box, run);
  // What is still to come doesn't come in order to leave.
  if (!isShown && before && before.begins > Date.now()) {
    box.style.display = 'none';
    return;
  }
  const rule = rules.getProps(name, direction, distance);
  if (isShown) box.style.display = 'block';
  box.style.animation = 'none';
  let style: HTMLStyleElement | undefined;
  if (rule) {
    style = document.createElement('style');
    style.textContent = rule.styles;
    box.before(style);
    const ending = isShown ? 'appearance' : 'disappearance';
    box.style.animation = `${rule.keyframe}-${ending} ${duration}ms ${easing} ${delay}ms both`;
  }
  await new Promise((resolve) => setTimeout(resolve, rule ? duration + delay : 0));
  if (!isShown && newest.get(box) === run) box.style.display = 'none';
  style?.remove();
}
