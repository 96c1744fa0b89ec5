/*
 * Builds the CSS for the glyphs by reading one SVG from disk for each name and writing it into
 * that name's rule as a mask. It needs Node and the installed icon package, and a drawing that
 * isn't found makes the whole call throw.
 */
import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { UNIQ_ID } from '../names.ts';

/** The glyphs that a widget can name, and the drawings that show them. */
const drawings: Record<string, string> = {
  'icon-left-hand': 'hand-left',
  'icon-right-hand': 'hand-right',
  'icon-heart-empty': 'heart-outline',
  'icon-heart': 'heart',
  'icon-cog': 'settings',
  'icon-edit': 'create',
  'icon-pencil': 'pencil',
  'icon-check': 'checkmark',
  'icon-cancel': 'close',
  'icon-beer': 'beer',
  'icon-tag': 'pricetag',
  'icon-tags': 'pricetags',
  'icon-login': 'log-in',
  'icon-logout': 'log-out',
  'icon-01-cancel': 'close-outline',
  'icon-thumbs-up': 'thumbs-up',
  'icon-02-cancel': 'close',
  'icon-05-cancel': 'close-circle-outline',
  'icon-bookmark-empty': 'bookmark-outline',
  'icon-paper-plane-empty': 'paper-plane-outline',
  'icon-03-cancel': 'close-circle',
  'icon-thumbs-down': 'thumbs-down',
  'icon-floppy': 'save',
  'icon-calendar': 'calendar',
  'icon-phone': 'call',
  'icon-2-down-open': 'chevron-down',
  'icon-2-up-open': 'chevron-up',
};

/**
 * Resolved from this module's own folder, so the working directory doesn't matter.
 */
const folder = join(import.meta.dirname, '../../node_modules/ionicons/dist/svg');

/** Glyphs are as large and as coloured as the text around them. */
export function iconStyles(): string {
  const glyph = `[class*='${UNIQ_ID}-icon-']`;
  const rules = Object.entries(drawings).map(([name, drawing]) => {
    const svg = readFileSync(join(folder, `${drawing}.svg`), 'utf8');
    // Encoding keeps quotes and # in the SVG from ending the string or the URL early.
    return `.${UNIQ_ID}-${name}::before { mask-image: url("data:image/svg+xml,${encodeURIComponent(svg)}"); }`;
  });
  // The shared rules must come first: the mask shorthand also resets mask-image, and with equal
  // specificity the later rule wins.
  return [
    `${glyph} { display: inline-flex; align-items: center; justify-content: center; }`,
    `${glyph}::before { content: ''; width: 1em; height: 1em; background: currentcolor; mask: center / contain no-repeat; }`,
    ...rules,
  ].join('\n');
}
