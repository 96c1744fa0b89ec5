/** A page with the widget's margins, and the factor by which it has to shrink to fit the screen. */
export interface PageSize {
  width: number;
  height: number;
  scale: number;
}

/** What the phone keeps for itself at the edges of the screen: there a cross to close with can't be tapped. */
export function safeArea() {
  const styles = getComputedStyle(document.documentElement);
  const at = (edge: string) => parseFloat(styles.getPropertyValue(`--ion-safe-area-${edge}`)) || 0;
  return { top: at('top'), bottom: at('bottom') };
}

export function fit(width: number, height: number, { innerWidth, innerHeight } = window): PageSize {
  const { top, bottom } = safeArea();
  return { width, height, scale: Math.min(1, innerWidth / width, (innerHeight - top - bottom) / height) };
}
