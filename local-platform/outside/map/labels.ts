/*
 * Chooses which names a map shows at a zoom and where they stand. Pins, given as shares of the
 * world's width, become pixels; each label then claims small squares of the map and is dropped if
 * one is already taken. So the order of calls in labelsOf is the order of importance. Points get
 * one level sign, while roads and waters get signs repeated and turned along their lines.
 */
import type { Pin, Road, Scenery } from './scenery.ts';

export interface Label {
  text: string;
  /** In pixels of the whole world at its zoom. */
  x: number;
  y: number;
  /** In degrees. */
  turn: number;
  size: number;
  look: 'town' | 'park' | 'water' | 'station' | 'road' | 'fortress';
}

/** Signs that fit on the map of a zoom without touching each other; the more important ones come first. */
export function labelsOf(scenery: Scenery, zoom: number): Label[] {
  // The world is 256 pixels wide at zoom 0 and doubles with each step: 1024 at zoom 2.
  const world = 256 * 2 ** zoom;
  const taken = new Set<string>();
  const labels: Label[] = [];

  // All or nothing: a label that touches an earlier one leaves no squares behind, so it cannot
  // block later ones.
  const put = (label: Label) => {
    const places = cellsOf(label);
    if (places.some((cell) => taken.has(cell))) return;
    places.forEach((cell) => taken.add(cell));
    labels.push(label);
  };
  // The shift down is in pixels, so it stays the same at every zoom.
  const sign = (text: string, [x, y]: Pin, look: Label['look'], size: number, down = 0) =>
    put({ text, x: x * world, y: y * world + down, turn: 0, size, look });

  const { town, neighbours, parks, waters, fortress, stations, roads } = scenery;
  if (zoom <= 11) sign(town.city, fortress.middle, 'town', 17, 30);
  if (zoom >= 9 && zoom <= 12) neighbours.forEach(({ name, middle }) => sign(name, middle, 'town', 12));
  // At zoom 13 a station has no text but still claims a small place, since widthOf gives 8 for an
  // empty text.
  if (zoom >= 13)
    stations.forEach(({ name, middle }) => sign(zoom >= 14 ? name : '', middle, 'station', 11, 17));
  if (zoom >= 13) sign(fortress.name, fortress.middle, 'fortress', 12);
  if (zoom >= 13) parks.forEach(({ name, middle }) => sign(name, middle, 'park', 11));
  if (zoom >= 12) waters.forEach(({ name, line }) => alongLine(name, line, 'water', 12, 700));

  const named = (kinds: Road['kind'][], size: number) =>
    roads
      .filter(({ kind }) => kinds.includes(kind))
      .forEach(({ name, line }) => alongLine(shorten(name), line, 'road', size, 420));
  // Big roads go before streets, which get only the room that is left.
  if (zoom >= 14) named(['avenue', 'boulevard', 'highway'], zoom >= 16 ? 12 : 11);
  if (zoom >= 15) named(['street'], zoom >= 17 ? 12 : 10);
  return labels;

  /** Again and again along a line, wherever it is straight enough. */
  function alongLine(text: string, line: Pin[], look: Label['look'], size: number, every: number) {
    if (!text) return;
    const pixels = line.map(([x, y]): Pin => [x * world, y * world]);
    const length = widthOf(text, size);
    const whole = lengthsOf(pixels).at(-1) ?? 0;
    // At least one try, even on a short line. With 1000 pixels and a sign every 420 the count is
    // 2, and the middles lie at 250 and 750.
    const count = Math.max(1, Math.round(whole / every));
    for (let index = 0; index < count; index++) {
      const middle = (whole * (index + 0.5)) / count;
      const [start, centre, end] = [middle - length / 2, middle, middle + length / 2].map((way) =>
        walk(pixels, way),
      );
      // A sign longer than its line, or one that sticks out at an end, is left out.
      if (middle < length / 2 || !start || !centre || !end) continue;
      const [x, y] = [(start[0] + end[0]) / 2, (start[1] + end[1]) / 2];
      // The middle of the straight line between both ends must lie within 4 pixels of the road
      // itself; otherwise the road bends too much under the text.
      if (Math.hypot(centre[0] - x, centre[1] - y) > 4) continue;
      // Text that would stand on its head is turned by half a circle: 120 degrees become 300.
      const turn = (Math.atan2(end[1] - start[1], end[0] - start[0]) * 180) / Math.PI;
      put({ text, x, y, size, look, turn: Math.abs(turn) > 90 ? turn + 180 : turn });
    }
  }
}

/**
 * An estimate without measuring the font: ten letters of size 12 give 67.2 + 8 = 75.2 pixels.
 */
const widthOf = (text: string, size: number) => text.length * size * 0.56 + 8;

/** The squares of 11 pixels that a label covers. */
function cellsOf({ x, y, text, size, turn }: Label): string[] {
  const half = widthOf(text, size) / 2;
  const [cos, sin] = [Math.cos((turn * Math.PI) / 180), Math.sin((turn * Math.PI) / 180)];
  const cells = new Set<string>();
  // Steps of 6 and rows 7 apart are smaller than a square of 11, so no square is jumped over
  // within the label.
  for (let along = -half; along <= half; along += 6) {
    for (const across of [-7, 0, 7]) {
      const [column, row] = [x + along * cos - across * sin, y + along * sin + across * cos];
      cells.add(`${Math.round(column / 11)},${Math.round(row / 11)}`);
    }
  }
  return [...cells];
}

/**
 * The way from the start to each point: (0,0), (3,4), (3,10) give 0, 5, 11.
 */
function lengthsOf(line: Pin[]): number[] {
  let sum = 0;
  return line.map(([x, y], index) => {
    const [px, py] = line[index - 1] ?? [x, y];
    return (sum += Math.hypot(x - px, y - py));
  });
}

/** Where one is after a way along a line. */
function walk(line: Pin[], way: number): Pin | undefined {
  const lengths = lengthsOf(line);
  // The first point at or beyond the way. On the line above, 8 falls halfway between 5 and 11,
  // which gives (3,7). A way of zero or less, or one past the end, gives undefined.
  const next = lengths.findIndex((length) => length >= way);
  if (next < 1) return undefined;
  const [from, to] = [line[next - 1]!, line[next]!];
  const share = (way - lengths[next - 1]!) / (lengths[next]! - lengths[next - 1]! || 1);
  return [from[0] + (to[0] - from[0]) * share, from[1] + (to[1] - from[1]) * share];
}

const short: [RegExp, string][] = [
  [/улица/, 'ул.'],
  [/переулок/, 'пер.'],
  [/проезд/, 'пр-д'],
  [/бульвар/, 'бул.'],
  [/проспект/, 'просп.'],
  [/набережная/, 'наб.'],
];
/**
 * Runs before the width is measured, so a shortened name fits in more places. Each pattern
 * replaces its first match only.
 */
const shorten = (name: string) => short.reduce((text, [long, sign]) => text.replace(long, sign), name);
