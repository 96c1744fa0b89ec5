import type { Coordinates } from '../../src/app/core/geolocation/distance.ts';

/** Metres from the middle of a city: to the east and to the north. Everything in it is laid out in these. */
export type Spot = [east: number, north: number];
export type Line = Spot[];

const metresPerDegree = 111_320;
const narrowing = (latitude: number) => Math.cos((latitude * Math.PI) / 180);

export function placeOn({ latitude, longitude }: Coordinates, [east, north]: Spot): Coordinates {
  return {
    latitude: latitude + north / metresPerDegree,
    longitude: longitude + east / metresPerDegree / narrowing(latitude),
  };
}

export function spotOf(middle: Coordinates, { latitude, longitude }: Coordinates): Spot {
  return [
    (longitude - middle.longitude) * metresPerDegree * narrowing(middle.latitude),
    (latitude - middle.latitude) * metresPerDegree,
  ];
}

export const distance = ([x1, y1]: Spot, [x2, y2]: Spot) => Math.hypot(x2 - x1, y2 - y1);

/** A spot between two others: 0 is the first, 1 the second. */
export const between = ([x1, y1]: Spot, [x2, y2]: Spot, share: number): Spot => [
  x1 + (x2 - x1) * share,
  y1 + (y2 - y1) * share,
];

export const pairs = (line: Line): [Spot, Spot][] =>
  line.slice(1).map((spot, index) => [line[index] ?? spot, spot]);

/** Asked for each house of a town and each bend of its rivers: it had better be quick. */
export function distanceToLine([x, y]: Spot, line: Line): number {
  let nearest = Infinity;
  for (let index = 1; index < line.length; index++) {
    const [x1, y1] = line[index - 1]!;
    const [x2, y2] = line[index]!;
    const [width, height] = [x2 - x1, y2 - y1];
    const along = ((x - x1) * width + (y - y1) * height) / (width * width + height * height || 1);
    const share = along < 0 ? 0 : along > 1 ? 1 : along;
    const [dx, dy] = [x - x1 - share * width, y - y1 - share * height];
    nearest = Math.min(nearest, dx * dx + dy * dy);
  }
  return Math.sqrt(nearest);
}

/** Cuts the corners of a line until it flows. */
export function smooth(line: Line, rounds = 3): Line {
  if (!rounds) return line;
  const cut = pairs(line).flatMap(([from, to]) => [between(from, to, 0.25), between(from, to, 0.75)]);
  return smooth([line[0]!, ...cut.slice(1, -1), line.at(-1)!], rounds - 1);
}

/** The line that runs beside another one, to its left; a negative distance leads to its right. */
export function beside(line: Line, metres: number): Line {
  return line.map((spot, index) => {
    const [x1, y1] = line[Math.max(0, index - 1)]!;
    const [x2, y2] = line[Math.min(line.length - 1, index + 1)]!;
    const length = Math.hypot(x2 - x1, y2 - y1) || 1;
    return [spot[0] - ((y2 - y1) / length) * metres, spot[1] + ((x2 - x1) / length) * metres];
  });
}

/** Always the same number from 0 to 1 for the same words: the town looks alike on every day. */
export function lot(...words: (string | number)[]): number {
  let hash = 2_166_136_261;
  for (const sign of words.join()) hash = Math.imul(hash ^ sign.charCodeAt(0), 16_777_619);
  hash ^= hash >>> 15;
  return ((Math.imul(hash, 2_246_822_519) ^ (hash >>> 13)) >>> 0) / 2 ** 32;
}
