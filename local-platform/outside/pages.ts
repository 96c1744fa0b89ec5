/*
 * Builds a plain HTML page in the colours of the café, shared by the pages that play foreign
 * services.
 */
import { colors } from '../cafe/theme.ts';
import { escapeXml } from '../pictures/svg.ts';

/** A page of somebody else's service: a few words and the ways to go on. */
export function outsidePage(title: string, body: string): string {
  // The title is escaped, but the body is put in as markup, so whoever calls this must escape the
  // values in it. Links and buttons look alike unless they have the class quiet.
  return `<!doctype html>
<html lang="ru">
  <meta charset="utf-8">
  <meta name="viewport" content="width=device-width">
  <title>${escapeXml(title)}</title>
  <style>
    body { margin: 0; padding: 32px 24px; font: 17px/1.5 system-ui; color: ${colors.coffee}; text-align: center }
    .sum { font-size: 40px; font-weight: 700; margin: 8px 0 32px }
    button, a { display: block; box-sizing: border-box; width: 100%; padding: 14px; margin: 12px 0; border: 0;
      border-radius: 14px; background: ${colors.pine}; color: #fff; font: 600 17px system-ui; text-decoration: none }
    .quiet { background: none; color: ${colors.ash} }
  </style>
  <body>${body}</body>
</html>`;
}
