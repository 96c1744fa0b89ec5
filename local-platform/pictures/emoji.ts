import { readFile } from 'node:fs/promises';
import { join } from 'node:path';
import { syrniki } from './syrniki.ts';

interface IconSet {
  icons: Record<string, { body: string }>;
  width: number;
}

const file = join(import.meta.dirname, '../../node_modules/@iconify-json/fluent-emoji/icons.json');
const set = JSON.parse(await readFile(file, 'utf8')) as IconSet;
set.icons['syrniki'] = { body: syrniki };

/** One emoji of the set, drawn into the square whose upper left corner and side are given. */
export function emoji(name: string, x: number, y: number, side: number, turn = 0): string {
  const icon = set.icons[name];
  if (!icon) throw new Error(`There is no emoji "${name}".`);
  const drawing = `<svg x="${x}" y="${y}" width="${side}" height="${side}" viewBox="0 0 ${set.width} ${set.width}">${icon.body}</svg>`;
  if (!turn) return drawing;
  return `<g transform="rotate(${turn} ${x + side / 2} ${y + side / 2})">${drawing}</g>`;
}
