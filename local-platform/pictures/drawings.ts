import type { CafeBrand } from '../cafe/brands.ts';
import { colors } from '../cafe/theme.ts';
import { emblem, emoji } from './emoji.ts';
import { escapeXml, type Picture } from './svg.ts';

const font = `font-family="Avenir Next, Nunito, Segoe UI, Roboto, Noto Sans, sans-serif"`;

export function words(text: string, x: number, y: number, size: number, color: string, weight = 700): string {
  return `<text x="${x}" y="${y}" ${font} font-size="${size}" font-weight="${weight}" fill="${color}">${escapeXml(text)}</text>`;
}

type Place = [x: number, y: number, side: number];

const places: Place[][] = [
  [[190, 100, 420]],
  [
    [70, 130, 360],
    [400, 170, 320],
  ],
  [
    [40, 230, 290],
    [255, 80, 290],
    [480, 240, 270],
  ],
];

/** A dish on a quiet table: one to three emojis standing in soft light. */
export function dishPicture(emojis: string[], tint: string): Picture {
  const things = emojis.map((name, index) => {
    const [x, y, side] = places[emojis.length - 1]?.[index] ?? [0, 0, 0];
    const shadow = `<ellipse cx="${x + side / 2}" cy="${y + side * 0.95}" rx="${side * 0.42}" ry="${side * 0.06}" fill="${colors.coffee}" opacity=".13"/>`;
    return shadow + emoji(name, x, y, side);
  });
  return {
    width: 800,
    height: 640,
    drawing:
      `<defs><radialGradient id="light" cx=".5" cy=".42" r=".75"><stop stop-color="#fff" stop-opacity=".85"/><stop offset="1" stop-color="#fff" stop-opacity="0"/></radialGradient></defs>` +
      `<rect width="800" height="640" fill="${tint}"/><rect width="800" height="640" fill="url(#light)"/>${things.join('')}`,
  };
}

export function logo(brand: CafeBrand, textColor: string): Picture {
  return {
    width: 150 + brand.name.length * 50,
    height: 120,
    drawing: emblem(brand.emblem, 10, 8, 104) + words(brand.name, 132, 86, 76, textColor, 800),
  };
}

/** A few letters on a coloured strip. */
export function badge(text: string, color: string): Picture {
  const width = 30 + text.length * 16;
  const middle = words(text, width / 2, 35, 24, '#fff');
  return {
    width,
    height: 52,
    drawing: `<rect width="${width}" height="52" rx="26" fill="${color}"/><g text-anchor="middle">${middle}</g>`,
  };
}

/** A square button, or a higher one: one thing, and below it what the button is for. */
export function tile(
  lines: [string, string],
  thing: string,
  tint: string,
  { height = 290, textSize = 29 } = {},
): Picture {
  const text = lines.map(
    (line, index) =>
      `<text x="150" y="${height - 68 + index * 34}" text-anchor="middle" ${font} font-size="${textSize}" font-weight="700" fill="${colors.coffee}">${escapeXml(line)}</text>`,
  );
  return {
    width: 300,
    height,
    drawing: `<rect x="8" y="8" width="284" height="${height - 16}" rx="44" fill="${tint}"/>${emoji(thing, 82, height / 2 - 109, 136)}${text.join('')}`,
  };
}

/** One thing on a white disc: marks a place, a service, a link. */
export function sign(name: string): Picture {
  return {
    width: 96,
    height: 96,
    drawing: `<circle cx="48" cy="48" r="46" fill="#fff" stroke="${colors.oat}" stroke-width="3"/>${emoji(name, 18, 18, 60)}`,
  };
}

/** The round button that brings up the guest's code. */
export function codeButton({ accent, onAccent }: CafeBrand): Picture {
  const corners = [
    [30, 30],
    [54, 30],
    [30, 54],
  ].map(
    ([x, y]) =>
      `<rect x="${x}" y="${y}" width="13" height="13" rx="3" fill="none" stroke="${onAccent}" stroke-width="4"/>`,
  );
  return {
    width: 96,
    height: 96,
    drawing:
      `<rect width="96" height="96" fill="${accent}"/>${corners.join('')}` +
      `<path d="M54 54h6v6h-6zM64 64h6v6h-6zM64 52h5v5h-5zM52 64h5v5h-5z" fill="${onAccent}"/>`,
  };
}

/** Stripes of a flag, from top to bottom, with their share of the height. */
export function flag(stripes: [color: string, share: number][]): Picture {
  let top = 0;
  const drawing = stripes.map(([color, share]) => {
    const stripe = `<rect y="${top}" width="60" height="${60 * share}" fill="${color}"/>`;
    top += 60 * share;
    return stripe;
  });
  return {
    width: 60,
    height: 60,
    drawing: `<clipPath id="round"><circle cx="30" cy="30" r="29"/></clipPath><g clip-path="url(#round)">${drawing.join('')}</g><circle cx="30" cy="30" r="29" fill="none" stroke="${colors.oat}" stroke-width="2"/>`,
  };
}

interface Banner {
  lines: string[];
  note?: string;
  emojis: [name: string, x: number, y: number, side: number, turn?: number][];
  from: string;
  to: string;
  ink: string;
  height?: number;
}

/** A wide picture with a few words at the left and things to look forward to at the right. */
export function banner({ lines, note = '', emojis, from, to, ink, height = 440 }: Banner): Picture {
  const text = lines.map((line, index) => words(line, 40, 84 + index * 58, 50, ink, 800)).join('');
  const small = note && words(note, 42, 84 + lines.length * 58 - 12, 25, ink, 500);
  return {
    width: 716,
    height,
    drawing:
      `<defs><linearGradient id="ground" x2="1" y2="1"><stop stop-color="${from}"/><stop offset="1" stop-color="${to}"/></linearGradient></defs>` +
      `<rect width="716" height="${height}" fill="url(#ground)"/><circle cx="600" cy="${height * 0.55}" r="230" fill="#fff" opacity=".12"/>` +
      emojis.map(([name, x, y, side, turn]) => emoji(name, x, y, side, turn)).join('') +
      text +
      small,
  };
}
