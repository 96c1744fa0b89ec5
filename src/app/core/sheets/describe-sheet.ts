/**
 * A screen reader tells the name of a sheet, which the kit takes from an attribute alone, and doesn't offer its handle:
 * that is for fingers.
 */
export function describeSheet(element: HTMLIonModalElement) {
  element.shadowRoot?.querySelector('.modal-handle')?.setAttribute('aria-hidden', 'true');
  const heading = element.querySelector('h1, h2, p')?.textContent?.trim();
  const dialog = element.shadowRoot?.querySelector('[role="dialog"]');
  if (heading) dialog?.setAttribute('aria-label', heading);
}
