const durationMs = 300;

/** Slides a strip sideways until a part of it stands in the middle, or as near to it as it gets. */
export function slideToMiddle(strip: HTMLElement, part: HTMLElement) {
  const from = strip.scrollLeft;
  const to = part.offsetLeft - strip.offsetLeft - (strip.clientWidth - part.clientWidth) / 2;
  const isCalm = matchMedia('(prefers-reduced-motion: reduce)').matches;
  const start = performance.now();
  const step = (now: number) => {
    const done = isCalm ? 1 : Math.min(1, Math.max(0, now - start) / durationMs);
    strip.scrollLeft = from + (to - from) * (1 - (1 - done) ** 3);
    if (done < 1) requestAnimationFrame(step);
  };
  requestAnimationFrame(step);
}
