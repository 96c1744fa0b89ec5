/*
 * Checks with fake frames and a fake clock that slideToMiddle reaches its goal, and that a touch
 * leaves the strip where it was.
 */
import { slideToMiddle } from './slide-to';

describe('a strip that slides', () => {
  beforeEach(() => {
    vi.useFakeTimers({ toFake: ['requestAnimationFrame', 'performance'] });
    vi.stubGlobal('matchMedia', () => ({ matches: false }));
  });
  afterEach(() => {
    vi.useRealTimers();
    vi.unstubAllGlobals();
  });

  it.each([
    ['comes to its end', undefined, 100],
    ['stops under a finger', 'pointerdown', 0],
  ])('%s', (_, touch, end) => {
    const strip = document.createElement('div');
    const part = document.createElement('button');
    // The other offsets and the widths are 0 here, so the goal is 100 - 0 - 0 / 2 = 100.
    Object.defineProperty(part, 'offsetLeft', { value: 100 });
    slideToMiddle(strip, part);
    if (touch) strip.dispatchEvent(new Event(touch));
    vi.advanceTimersByTime(1000);
    expect(strip.scrollLeft).toBe(end);
  });
});
