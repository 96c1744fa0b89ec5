/*
 * Checks the arithmetic of shrinking, placing and moving a pop-up out, on a fixed screen of 500 ×
 * 1000. `fit` supplies the scale that `placeOnScreen` then turns into styles, and
 * `calcAnimationDistance` is tested on a box at half its size.
 */
import type { WidgetPosition } from '../model/widget-props.ts';
import { fit } from '../page/fit.ts';
import { calcAnimationDistance, placeOnScreen } from './layout.ts';

const screen = { innerWidth: 500, innerHeight: 1000 } as Window & typeof globalThis;
const noMargins = { top: 0, right: 0, bottom: 0, left: 0 };

describe('the place of a pop-up', () => {
  // The tighter side decides: 500 / 640 gives 0.78125, though the height of 440 would fit. A page
  // of 100 × 100 stays at 1, as nothing is enlarged.
  it.each([
    [640, 440, 0.78125],
    [250, 2000, 0.5],
    [1000, 4000, 0.25],
    [500, 1000, 1],
    [100, 100, 1],
  ])('a page of %i × %i shrinks to %f', (width, height, scale) => {
    expect(fit(width, height, screen).scale).toBe(scale);
  });

  it('keeps away from what the phone needs of the screen for itself', () => {
    const { style } = document.documentElement;
    style.setProperty('--ion-safe-area-top', '50px');
    style.setProperty('--ion-safe-area-bottom', '30px');
    const whole = fit(500, 1000, screen);
    // The safe areas leave 1000 - 50 - 30 = 920 of the height, and 920 / 1000 = 0.92.
    expect(whole.scale).toBe(0.92);
    expect(placeOnScreen(at('top', 'left'), noMargins, whole).margin).toBe('50px 0px 30px 0px');
    expect(placeOnScreen(at('center', 'center'), noMargins, whole)).toMatchObject({ marginTop: '10px' });
    // The document outlives the test, so the safe areas must go or they would shift the
    // expectations below.
    style.cssText = '';
  });

  // The test above may use this because it runs after the whole `describe` body. The table of the
  // last test is built at once and needs it declared before.
  const at = (vertical: string, horizontal: string) => ({ vertical, horizontal }) as WidgetPosition;
  const halved = { width: 400, height: 300, scale: 0.5 };

  it('is at the edge also when it has shrunk, and in the middle of what the margins leave', () => {
    expect(placeOnScreen(at('top', 'right'), noMargins, halved)).toMatchObject({
      right: '-100px',
      top: '-75px',
    });
    const margins = { top: 10, right: 0, bottom: 30, left: 20 };
    expect(placeOnScreen(at('center', 'center'), margins, halved)).toMatchObject({
      left: '50%',
      top: '50%',
      marginLeft: '10px',
      marginTop: '-10px',
      transform: 'translate(-50%, -50%) scale(0.5)',
    });
  });

  it.each([
    [at('top', 'left'), { top: 150, left: 200, bottom: 1000, right: 500 }],
    [at('bottom', 'center'), { top: 1000, left: 350, bottom: 150, right: 350 }],
    [at('center', 'right'), { top: 575, left: 500, bottom: 575, right: 200 }],
  ])('decides how far it has to go to leave the screen: %o', (position, distance) => {
    expect(calcAnimationDistance(position, halved, screen)).toEqual(distance);
  });
});
