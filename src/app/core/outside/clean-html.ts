import createPurifier from 'dompurify';

/**
 * The one door for HTML from the platform: what could run code or load frames is taken out, formatting stays.
 * Templates use the `safeHtml` filter, which calls this.
 */
export function cleanHtml(html: unknown): string {
  if (html == null || html === '') return '';
  return createPurifier.sanitize(String(html), {
    ADD_ATTR: ['target', 'sale-point-id'],
    FORBID_TAGS: ['form', 'input', 'button', 'textarea', 'select', 'style'],
  });
}

/** Text that is put into HTML stays text. */
export function escapeHtml(text: unknown): string {
  const entities: Record<string, string> = {
    '&': '&amp;',
    '<': '&lt;',
    '>': '&gt;',
    '"': '&quot;',
    "'": '&#39;',
  };
  return String(text ?? '').replace(/[&<>"']/g, (sign) => entities[sign] ?? sign);
}
