const durationMs = 300;

/**
 * Slides a strip sideways until a part of it stands in the middle, or as near to it as it gets. It stops where somebody
 * touches or moves the strip: nothing slides away under a finger.
 */
export function slideToMiddle(strip: HTMLElement, part: HTMLElement) {
  const from = strip.scrollLeft;
  const to = part.offsetLeft - strip.offsetLeft - (strip.clientWidth - part.clientWidth) / 2;
  const isCalm = matchMedia('(prefers-reduced-motion: reduce)').matches;
  const start = performance.now();
  const end = new AbortController();
  for (const touch of ['pointerdown', 'touchstart', 'wheel']) {
    strip.addEventListener(touch, () => end.abort(), { passive: true, signal: end.signal });
  }
  const step = (now: number) => {
    if (end.signal.aborted) return;
    const done = isCalm ? 1 : Math.min(1, Math.max(0, now - start) / durationMs);
    strip.scrollLeft = from + (to - from) * (1 - (1 - done) ** 3);
    if (done < 1) requestAnimationFrame(step);
    else end.abort();
  };
  requestAnimationFrame(step);
}
