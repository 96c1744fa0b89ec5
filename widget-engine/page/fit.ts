/** A page with the widget's margins, and the factor by which it has to shrink to fit the screen. */
export interface PageSize {
  width: number;
  height: number;
  scale: number;
}

export function fit(width: number, height: number, { innerWidth, innerHeight } = window): PageSize {
  return { width, height, scale: Math.min(1, innerWidth / width, innerHeight / height) };
}
