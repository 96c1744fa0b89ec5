export type Rgb = readonly [red: number, green: number, blue: number];

const black: Rgb = [0, 0, 0];
const white: Rgb = [255, 255, 255];

/** What a text needs to be read by everybody: the ratio of the accessibility guidelines. */
const enough = 4.5;

const reader = document.createElement('i');
const rgb = /^rgba?\((.*)\)$/;

/**
 * Whatever a brand has written that CSS takes for a colour, as the browser reads it; nothing for anything else. Through
 * a transparent one its ground is seen.
 */
export function parseColor(color: string | undefined, ground = white): Rgb | undefined {
  reader.style.color = '';
  reader.style.color = color?.trim() ?? '';
  if (!reader.style.color) return undefined;
  const [, parts] = rgb.exec(reader.style.color) ?? rgb.exec(colorOfName()) ?? [];
  if (!parts) return undefined;
  const [red = 0, green = 0, blue = 0, opacity = 1] = parts.split(',').map(Number);
  return mix(ground, [red, green, blue], opacity);
}

/** Names, such as "tomato", become numbers only on the page, which costs the browser more. */
function colorOfName(): string {
  document.head.append(reader);
  const { color } = getComputedStyle(reader);
  reader.remove();
  return color;
}

export const hex = (color: Rgb) => `#${color.map((part) => part.toString(16).padStart(2, '0')).join('')}`;

/** From 1 for the same colour to 21 for black on white. */
export function contrast(one: Rgb, other: Rgb): number {
  const [darker = 0, lighter = 0] = [brightness(one), brightness(other)].sort((a, b) => a - b);
  return (lighter + 0.05) / (darker + 0.05);
}

function brightness(color: Rgb): number {
  const [red = 0, green = 0, blue = 0] = color.map((part) => {
    const share = part / 255;
    return share <= 0.04045 ? share / 12.92 : ((share + 0.055) / 1.055) ** 2.4;
  });
  return 0.2126 * red + 0.7152 * green + 0.0722 * blue;
}

export function mix(one: Rgb, other: Rgb, shareOfOther: number): Rgb {
  const [red = 0, green = 0, blue = 0] = one.map((part, index) =>
    Math.round(part + ((other[index] ?? 0) - part) * shareOfOther),
  );
  return [red, green, blue];
}

/** So dark that what lies on it should be dark as well. A strong red is not. */
export const isNight = (ground: Rgb) => brightness(ground) < 0.08;

const isLegible = (text: Rgb, grounds: readonly Rgb[]) =>
  grounds.every((ground) => contrast(text, ground) >= enough);

/** The first of the wished colours that can be read; else black or white. */
export function legibleOn(ground: Rgb, ...wishes: (Rgb | undefined)[]): Rgb {
  const legible = wishes.find((wish) => wish && isLegible(wish, [ground]));
  return legible ?? (contrast(white, ground) >= enough ? white : black);
}

/** The colour itself where it can be read, else moved towards the text colour as little as possible. */
export function legibleShade(color: Rgb, text: Rgb, grounds: readonly Rgb[]): Rgb {
  for (let step = 0; step < 20; step++) {
    const shade = mix(color, text, step / 20);
    if (isLegible(shade, grounds)) return shade;
  }
  return text;
}
