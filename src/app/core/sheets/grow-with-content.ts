/** A sheet that is as high as its content moves along when the content changes, instead of jumping. */
export function growWithContent(sheet: HTMLElement) {
  const frame = sheet.shadowRoot?.querySelector<HTMLElement>('.modal-wrapper');
  if (!frame || matchMedia('(prefers-reduced-motion: reduce)').matches) return;
  let height = frame.offsetHeight;
  let movement: Animation | undefined;
  new ResizeObserver(() => {
    // The movement itself changes the height, too.
    if (movement?.playState === 'running' || frame.offsetHeight === height) return;
    const former = height;
    height = frame.offsetHeight;
    if (!former || !height) return;
    movement = frame.animate(
      { height: [`${former}px`, `${height}px`] },
      { duration: 200, easing: 'ease-out' },
    );
  }).observe(frame);
}
