/** What each place is to show: markup that comes after newer one is late. */
const newest = new WeakMap<Node, string>();

/**
 * Shows a text that may be formatted. Most texts aren't: what takes code out of markup is as large as half of the engine,
 * and only fetched for those that are. Until then, and where it can't be fetched, the text stands there as it is.
 */
export async function showMarkup(place: HTMLElement | ShadowRoot, markup: unknown): Promise<void> {
  const html = String(markup ?? '');
  newest.set(place, html);
  const { body } = new DOMParser().parseFromString(html, 'text/html');
  const isFormatted = !!body.childElementCount;
  body.querySelectorAll('script, style').forEach((code) => code.remove());
  place.textContent = body.textContent;
  if (!isFormatted) return;
  try {
    const { cleanHtml } = await import('../../src/app/core/outside/clean-html.ts');
    if (newest.get(place) === html) place.innerHTML = cleanHtml(html);
  } catch (error) {
    console.warn('Texts are shown without their formatting', error);
  }
}
