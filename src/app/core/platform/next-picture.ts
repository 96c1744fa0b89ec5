/**
 * Settles when the browser has drawn what stands in the page now: work that can wait begins behind it. In a tab that
 * nobody looks at there are no pictures.
 */
export async function nextPicture(): Promise<void> {
  const drawn = new Promise((resolve) => requestAnimationFrame(() => setTimeout(resolve)));
  await Promise.race([drawn, new Promise((resolve) => setTimeout(resolve, 300))]);
}
