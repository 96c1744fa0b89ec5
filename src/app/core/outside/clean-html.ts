import createPurifier, { type Config } from 'dompurify';
import { linkClass } from './addresses';
import { playerAddress } from './player-address';

interface CleaningConfig extends Config {
  /** Missing where every button stays. */
  buttonClasses?: readonly string[];
}

createPurifier.addHook('afterSanitizeAttributes', (element, _, config) => {
  if (['a', 'area'].includes(element.localName)) element.classList.add(linkClass);
  if (element.localName === 'button') keepButton(element, (config as CleaningConfig).buttonClasses);
  if (element.localName === 'iframe') keepPlayer(element);
});

// Old editors put styles into these signs, which say nothing there. Those inside quotes belong to a drawn picture.
const commentSigns = /(\/\*.*?\*\/|"(?:\\.|[^"\\])*"|'(?:\\.|[^'\\])*')|<!--|-->/gs;

// Styles that hold a tag, as a drawn picture is one, would be left out whole. CSS can write its "<" in another way.
createPurifier.addHook('uponSanitizeElement', (element) => {
  if (element.nodeName !== 'STYLE') return;
  const rules = element.textContent!.replace(commentSigns, '$1');
  element.textContent = rules.replace(/<(?=[\w/!])/g, '\\3c ');
});

/**
 * The one door for HTML from the platform: what could run code is taken out, formatting stays, and so do the players of
 * videos. Templates use the `safeHtml` filter, which calls this.
 *
 * Buttons stay where the screen that shows the text does something on a tap: it names the classes that it knows.
 */
export function cleanHtml(html: unknown, buttonClasses: readonly string[] = []): string {
  return clean(html, { buttonClasses, FORBID_TAGS: [...fields, 'style'] });
}

/** For a text that stands in a shadow root: its styles reach nothing else, so they stay, and so do its buttons. */
export function cleanStyledHtml(html: unknown): string {
  // Styles at the beginning would count as the head of a page, which is left out.
  return clean(html, { FORBID_TAGS: fields, FORCE_BODY: true });
}

const fields = ['form', 'input', 'textarea', 'select'];

function clean(html: unknown, more: CleaningConfig): string {
  if (html == null || html === '') return '';
  const config: CleaningConfig = {
    ADD_ATTR: ['target', 'sale-point-id'],
    ADD_TAGS: ['iframe'],
    // Links to messengers and maps keep their addresses. Which of them open is decided with the tap.
    ALLOW_UNKNOWN_PROTOCOLS: true,
    ...more,
  };
  return createPurifier.sanitize(String(html), config);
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

/** A button that means nothing to the app is no more than its text. */
function keepButton(button: Element, classes?: readonly string[]) {
  const isKept = !classes || classes.some((name) => button.classList.contains(name));
  if (isKept) button.setAttribute('type', 'button');
  else button.replaceWith(...button.childNodes);
}

/** Of a frame only the player's address and its shape are taken: what it may do, the app decides. */
function keepPlayer(frame: Element) {
  const address = playerAddress(frame.outerHTML);
  if (!address) return frame.remove();
  const shape = shapeOf(frame as HTMLElement);
  frame.getAttributeNames().forEach((name) => frame.removeAttribute(name));
  const attributes = {
    title: 'Видео',
    sandbox: 'allow-scripts allow-same-origin allow-presentation allow-popups',
    allow: 'autoplay; encrypted-media; fullscreen; picture-in-picture',
    style: `width: 100%; border: 0; ${shape}`,
    src: address,
  };
  Object.entries(attributes).forEach(([name, value]) => frame.setAttribute(name, value));
}

/**
 * Many codes lay the player over a box that has its shape from a padding in percent: there it fills the box. Over any
 * other one it would cover the text.
 */
function shapeOf(frame: HTMLElement): string {
  const { position, paddingTop, paddingBottom } = frame.parentElement?.style ?? {};
  const isBoxForPlayer = position === 'relative' && `${paddingTop}${paddingBottom}`.includes('%');
  if (isBoxForPlayer && frame.style.position === 'absolute')
    return 'position: absolute; inset: 0; height: 100%';
  // A side in percent says nothing of the shape.
  const [width, height] = ['width', 'height'].map((side) =>
    Number(frame.getAttribute(side)?.replace('px', '')),
  );
  return `aspect-ratio: ${width && height ? `${width} / ${height}` : '16 / 9'}`;
}
