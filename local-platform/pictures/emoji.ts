import { readFile } from 'node:fs/promises';
import { join } from 'node:path';
import { syrniki } from './syrniki.ts';

interface IconSet {
  icons: Record<string, { body: string }>;
  width: number;
}

const packages = join(import.meta.dirname, '../../node_modules/@iconify-json');
const readSet = async (name: string) =>
  JSON.parse(await readFile(join(packages, name, 'icons.json'), 'utf8')) as IconSet;

const rich = await readSet('fluent-emoji');
rich.icons['syrniki'] = { body: syrniki };
const plain = await readSet('fluent-emoji-flat');

/** One emoji, drawn into the square whose upper left corner and side are given. */
export const emoji = (name: string, x: number, y: number, side: number, turn = 0) =>
  place(rich, name, x, y, side, turn);

/** The sign of a brand: a few plain shapes, as quick to draw as the pictures that brands really have. */
export const emblem = (name: string, x: number, y: number, side: number) => place(plain, name, x, y, side);

function place(set: IconSet, name: string, x: number, y: number, side: number, turn = 0): string {
  const icon = set.icons[name];
  if (!icon) throw new Error(`There is no emoji "${name}".`);
  const drawing = `<svg x="${x}" y="${y}" width="${side}" height="${side}" viewBox="0 0 ${set.width} ${set.width}">${icon.body}</svg>`;
  if (!turn) return drawing;
  return `<g transform="rotate(${turn} ${x + side / 2} ${y + side / 2})">${drawing}</g>`;
}
