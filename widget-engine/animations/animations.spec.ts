/*
 * Checks the generated keyframes as text, and the showing and hiding of a box with a clock that
 * the test moves itself. `framesOf` shortens a style sheet to one line for each frame, which the
 * table of cases compares.
 */
import { animate, noAnimation } from './animate.ts';
import { AnimationsListService } from './animations-list-service.ts';

const list = new AnimationsListService();
/**
 * Four different numbers, so that a mixed-up side shows in the result.
 */
const distance = { top: 100, bottom: 800, left: 120, right: 60 };

/** The frames of the plain rule, shortened to where they are and how much is seen of them. */
function framesOf(name: string, direction: 'show' | 'close') {
  const styles = list.getProps(name, direction, distance)?.styles ?? '';
  const plain = styles.slice(styles.indexOf('@keyframes'));
  return [...plain.matchAll(/(\d+%) \{(.*?)\}/g)].map(([, at, frame = '']) => {
    // The space in front keeps `-webkit-transform` from being read as `transform`.
    const read = (property: string) => new RegExp(` ${property}: (.*?);`).exec(frame)?.[1];
    return [at, read('transform'), read('opacity')].join(' ');
  });
}

describe('animations', () => {
  it.each([
    [
      'bounceUp',
      'show',
      ['0% translateY(800px) 0', '50% translateY(0px) 1', '75% translateY(80px) 1', '100% translateY(0px) 1'],
    ],
    [
      'bounceUp',
      'close',
      ['0% translateY(0px) 1', '25% translateY(80px) 1', '50% translateY(0px) 1', '100% translateY(800px) 0'],
    ],
    ['fadeDown', 'show', ['0% translateY(-100px) 0', '100% translateY(0px) 1']],
    ['fadeLeft', 'show', ['0% translateX(-120px) 0', '100% translateX(0px) 1']],
    ['rotate', 'close', ['0% rotate(0) 1', '100% rotate(180deg) 0']],
    ['rotateUpLeft', 'close', ['0% rotate(0deg) 1', '100% rotate(-90deg) 0']],
    ['zoom', 'close', ['0% scale(1) 1', '100% scale(0) 1']],
  ] as const)('%s, %s', (name, direction, frames) => {
    expect(framesOf(name, direction)).toEqual(frames);
  });

  it('hides a box when its animation has ended, unless it was called back meanwhile', async () => {
    vi.useFakeTimers();
    const box = document.body.appendChild(document.createElement('div'));
    const fading = {
      ...noAnimation,
      disappearance: 'fade',
      disappearanceDuration: 200,
      disappearanceDelay: 100,
    };
    const leaving = animate(box, fading, 'close');
    // A delay of 100 and a duration of 200 end at 300, so one millisecond before that the box and
    // its style element must still be there.
    vi.advanceTimersByTime(299);
    expect(box.style.display).toBe('');
    expect(document.querySelectorAll('style')).toHaveLength(1);
    vi.advanceTimersByTime(1);
    await leaving;
    expect(box.style.display).toBe('none');
    expect(document.querySelectorAll('style')).toHaveLength(0);

    void animate(box, fading, 'close');
    void animate(box, noAnimation, 'show');
    await vi.runAllTimersAsync();
    // The later call is now the newest of the box, so the earlier one no longer hides it when its
    // time is up.
    expect(box.style.display).toBe('block');
    vi.useRealTimers();
  });
});
