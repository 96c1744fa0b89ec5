/*
 * Checks the sizes through which a picture shrinks, as plain numbers without any canvas.
 */
import { drawingSteps } from './resize-file';

describe('drawingSteps', () => {
  const stepsOf = (width: number, height: number, target: number) =>
    drawingSteps({ width, height }, target).map((step) => `${step.width}x${step.height}`);

  // For 4000x3000 the area limit gives a factor of about 0.645, so 2581x1936 comes first; two
  // halvings then end at 1000. The panorama is held by its side instead: 4096 / 16000 is 0.256.
  it.each([
    ['a small picture stays', 400, 300, 500, []],
    ['each step halves at most', 1900, 1000, 500, ['1000x526', '500x263']],
    ['a photo first fits the largest canvas', 4000, 3000, 1000, ['2581x1936', '2000x1500', '1000x750']],
    ['an upright one keeps its shape', 3000, 4000, 1500, ['1936x2581', '1500x2000']],
    ['a panorama has a longest side, too', 16000, 1000, 2048, ['4096x256', '2048x128']],
  ])('%s', (_, width, height, target, steps) => {
    expect(stepsOf(width, height, target)).toEqual(steps);
  });
});
