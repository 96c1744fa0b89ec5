import createPurifier from 'dompurify';
import { linkClass } from './addresses';
import { playerAddress } from './player-address';

/**
 * By these classes an element of an article, or of what a brand tells of a café, means something to the app: the screen
 * that shows the text does it on a tap.
 */
const actionClasses = [
  'order-delivery',
  'booking',
  'menu',
  'route',
  'yandex-taxi',
  'close-window',
  'booking-galvoria',
  'take-gift-galvoria',
  'telephone',
  'earn-bonuses',
  'invite-friend',
  'present-bonuses',
  'choose-sale-point',
] as const;

export type ActionClass = (typeof actionClasses)[number];

createPurifier.addHook('afterSanitizeAttributes', (element) => {
  if (['a', 'area'].includes(element.localName)) element.classList.add(linkClass);
  if (element.localName === 'button') keepAction(element);
  if (element.localName === 'iframe') keepPlayer(element);
});

/**
 * The one door for HTML from the platform: what could run code is taken out, formatting stays, and so do the players of
 * videos. Templates use the `safeHtml` filter, which calls this.
 */
export function cleanHtml(html: unknown): string {
  if (html == null || html === '') return '';
  return createPurifier.sanitize(String(html), {
    ADD_ATTR: ['target', 'sale-point-id'],
    ADD_TAGS: ['iframe'],
    // Links to messengers and maps keep their addresses. Which of them open is decided with the tap.
    ALLOW_UNKNOWN_PROTOCOLS: true,
    FORBID_TAGS: ['form', 'input', 'textarea', 'select', 'style'],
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

/** A button that means nothing to the app is no more than its text. */
function keepAction(button: Element) {
  const hasAction = actionClasses.some((name) => button.classList.contains(name));
  if (hasAction) button.setAttribute('type', 'button');
  else button.replaceWith(...button.childNodes);
}

/** Of a frame only the player's address and its shape are taken: what it may do, the app decides. */
function keepPlayer(frame: Element) {
  const address = playerAddress(frame.outerHTML);
  if (!address) return frame.remove();
  const [width, height] = ['width', 'height'].map((side) => parseInt(frame.getAttribute(side) ?? '', 10));
  frame.getAttributeNames().forEach((name) => frame.removeAttribute(name));
  const attributes = {
    title: 'Видео',
    sandbox: 'allow-scripts allow-same-origin allow-presentation allow-popups',
    allow: 'autoplay; encrypted-media; fullscreen; picture-in-picture',
    style: `width: 100%; border: 0; aspect-ratio: ${width && height ? `${width} / ${height}` : '16 / 9'}`,
    src: address,
  };
  Object.entries(attributes).forEach(([name, value]) => frame.setAttribute(name, value));
}
