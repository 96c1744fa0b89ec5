/*
 * Draws one square of the map as SVG text. drawTile goes through all towns, lays the ground of
 * each first and the signs above, and View turns shares of the world into pixels of the tile;
 * shapes that lie outside yield empty strings, so far towns add nothing. Zoom decides what
 * appears: houses and yards from 15, house numbers from 17. Sceneries and labels are built once
 * and kept for as long as the process runs, so a change of a town shows only after a restart.
 */
import { escapeXml } from '../../pictures/svg.ts';
import { towns } from '../../town/search.ts';
import { labelsOf, type Label } from './labels.ts';
import { houseSquares, sceneryOf, type Pin, type Road, type Scenery } from './scenery.ts';

/** The side of a tile in pixels. */
const side = 512;

const colors = {
  country: '#f1f3e7',
  wood: '#d3e6bf',
  suburbs: '#efeae1',
  neighbour: '#e6e1d8',
  fortress: '#f0d9cb',
  park: '#cbe6b3',
  water: '#a9d4ee',
  house: '#e6dfd3',
  houseEdge: '#d5ccbd',
  street: '#ffffff',
  streetEdge: '#d8d0c2',
  avenue: '#ffe8a3',
  avenueEdge: '#e8c46c',
  green: '#b9dd9c',
  yard: '#dfeccb',
};

const labelColors: Record<Label['look'], string> = {
  town: '#4a453d',
  park: '#4f8235',
  water: '#3b7fa6',
  station: '#3f3b35',
  road: '#6b645a',
  fortress: '#9a5a3c',
};

/** Width of the roads in metres; on small maps they are drawn broader than they are. */
const roadWidths: Record<Road['kind'], { metres: number; least: (zoom: number) => number }> = {
  highway: { metres: 34, least: (zoom) => (zoom < 11 ? 2.2 : 3.5) },
  avenue: { metres: 30, least: (zoom) => (zoom < 12 ? 1 : 3) },
  boulevard: { metres: 52, least: (zoom) => (zoom < 12 ? 1 : 4) },
  street: { metres: 13, least: (zoom) => (zoom < 14 ? 1.1 : 2) },
};

const sceneries = new Map<string, Scenery>();
const labels = new Map<string, Label[]>();
/**
 * Only null and undefined count as absent, so an empty list of labels is kept too and not made
 * again.
 */
const keep = <Value>(store: Map<string, Value>, key: string, make: () => Value): Value => {
  const value = store.get(key) ?? make();
  store.set(key, value);
  return value;
};

/** One square of the map, as SVG. Its number is that of a map whose squares are 512 pixels wide. */
export function drawTile(level: number, column: number, row: number): string {
  const drawn = towns.map((town) => keep(sceneries, town.city, () => sceneryOf(town)));
  const view = new View(level, column, row);
  return (
    `<svg xmlns="http://www.w3.org/2000/svg" width="${side}" height="${side}" viewBox="0 0 ${side} ${side}">` +
    `<rect width="${side}" height="${side}" fill="${colors.country}"/>` +
    `<g stroke-linejoin="round" stroke-linecap="round">${drawn.map((scenery) => ground(scenery, view)).join('')}</g>` +
    `<g font-family="system-ui, sans-serif" text-anchor="middle">` +
    `${drawn.map((scenery) => signs(scenery, view)).join('')}</g></svg>`
  );
}

/** The part of the world that a tile shows. */
class View {
  readonly zoom: number;
  readonly world: number;
  private readonly left: number;
  private readonly top: number;

  constructor(level: number, column: number, row: number) {
    // The library counts squares of 256 pixels, so level 12 here is its zoom 13; the zoom limits
    // in the drawing code are in that count.
    this.zoom = level + 1;
    this.world = side * 2 ** level;
    this.left = column * side;
    this.top = row * side;
  }

  at([x, y]: Pin): Pin {
    // At level 1 the world is 1024 pixels wide, so a share of 0.5 lies at 512 and, in column 1, at
    // 0.
    return [x * this.world - this.left, y * this.world - this.top];
  }

  shows([x, y]: Pin, margin: number): boolean {
    return x > -margin && y > -margin && x < side + margin && y < side + margin;
  }

  /** Nothing for a line that passes by the tile. */
  path(line: Pin[], margin = 20): string {
    // The test compares the box around the line, so a line that crosses the tile without a corner
    // in it is kept. An empty line has a box from Infinity to -Infinity and yields nothing.
    const pixels = line.map((pin) => this.at(pin));
    const [xs, ys] = [pixels.map(([x]) => x), pixels.map(([, y]) => y)];
    const isSeen =
      Math.max(...xs) > -margin &&
      Math.min(...xs) < side + margin &&
      Math.max(...ys) > -margin &&
      Math.min(...ys) < side + margin;
    return isSeen ? `M${pixels.map(([x, y]) => `${x.toFixed(1)} ${y.toFixed(1)}`).join('L')}` : '';
  }

  /** The squares in which the houses of this tile stand. */
  houseSquares(): string[] {
    const size = this.world / houseSquares;
    // A house may reach out of the square of its middle, hence 40 pixels more on each side. At
    // level 14 a square is 256 pixels wide, so column c asks for 2c - 1 to 2c + 2, four squares
    // each way.
    const squares = (start: number) => {
      const [from, to] = [Math.floor((start - 40) / size), Math.floor((start + side + 40) / size)];
      return Array.from({ length: to - from + 1 }, (_, index) => from + index);
    };
    return squares(this.left).flatMap((x) => squares(this.top).map((y) => `${x},${y}`));
  }
}

function ground(scenery: Scenery, view: View): string {
  const { zoom } = view;
  const metres = (width: number) => width * scenery.metre * view.world;
  // All lines go into one path element, each with its own M; if none is seen, there is no element
  // at all.
  const fill = (lines: Pin[][], color: string, more = '') => {
    const path = lines.map((line) => view.path(line)).join('');
    return path && `<path d="${path}" fill="${color}"${more}/>`;
  };
  const stroke = (lines: Pin[][], color: string, width: number) => {
    // The width serves as margin, as a broad line can show on the tile while its middle runs
    // outside.
    const path = lines.map((line) => view.path(line, width)).join('');
    return path && `<path d="${path}" fill="none" stroke="${color}" stroke-width="${width.toFixed(1)}"/>`;
  };
  const roads = (kinds: Road['kind'][], color: string, edge: string) => {
    const chosen = kinds.map((kind) => ({
      width: Math.max(roadWidths[kind].least(zoom), metres(roadWidths[kind].metres)),
      lines: scenery.roads.filter((road) => road.kind === kind).map(({ line }) => line),
    }));
    // All edges come before all surfaces, so no edge runs across a crossing within one call.
    // Streets get edges from zoom 13, roads in the avenue colour at every zoom.
    return [
      ...chosen.map(({ lines, width }) =>
        zoom >= 13 || color === colors.avenue ? stroke(lines, edge, width + 1.4) : '',
      ),
      ...chosen.map(({ lines, width }) => stroke(lines, color, width)),
    ].join('');
  };

  const houses = zoom >= 15 ? view.houseSquares().flatMap((square) => scenery.houses.get(square) ?? []) : [];
  const boulevards = scenery.roads.filter(({ kind }) => kind === 'boulevard').map(({ line }) => line);
  const waters = scenery.waters.map(({ line, width }) =>
    stroke([line], colors.water, Math.max(1.5, metres(width))),
  );

  // Later shapes cover earlier ones: parks hide the streets and houses under them, and the big
  // roads cross above the waters.
  return [
    fill(scenery.country, colors.wood),
    fill(
      scenery.neighbours.map(({ border }) => border),
      colors.neighbour,
    ),
    fill([scenery.suburbs], zoom <= 11 ? colors.neighbour : colors.suburbs),
    fill([scenery.fortress.border], colors.fortress),
    zoom >= 12 ? roads(['street'], colors.street, colors.streetEdge) : '',
    zoom >= 15 ? fill(scenery.yards, colors.yard) : '',
    fill(
      houses.map(({ border }) => border),
      colors.house,
      ` stroke="${colors.houseEdge}" stroke-width=".7"`,
    ),
    zoom >= 10
      ? fill(
          scenery.parks.map(({ border }) => border),
          colors.park,
        )
      : '',
    ...waters,
    roads(['boulevard', 'avenue', 'highway'], colors.avenue, colors.avenueEdge),
    zoom >= 14 ? stroke(boulevards, colors.green, metres(24)) : '',
    ...(zoom >= 14 ? scenery.ponds : []).map(({ line, width }) =>
      stroke([line], colors.water, metres(width)),
    ),
  ].join('');
}

function signs(scenery: Scenery, view: View): string {
  const { zoom, world } = view;
  // Labels are placed for the whole town at one zoom, in pixels of the world. So the key needs the
  // zoom, and the position is divided by the world's width before view.at can use it.
  const all = keep(labels, `${scenery.town.city} ${zoom}`, () => labelsOf(scenery, zoom));
  const numbers = zoom >= 17 ? view.houseSquares().flatMap((square) => scenery.houses.get(square) ?? []) : [];
  return [
    ...numbers.map(({ house, middle }) => {
      const [x, y] = view.at(middle);
      return `<text x="${x.toFixed(1)}" y="${(y + 3).toFixed(1)}" font-size="9" fill="#9b9184">${house.number}</text>`;
    }),
    ...all.map((label) => {
      const [x, y] = view.at([label.x / world, label.y / world]);
      // A text can begin outside the tile and reach into it, so neighbouring tiles draw the same
      // label, each showing its part.
      return view.shows([x, y], 200) ? sign(label, x, y) : '';
    }),
  ].join('');
}

function sign({ text, look, size, turn }: Label, x: number, y: number): string {
  // A station's badge stands upright above the spot; only the text is turned.
  const spot = `translate(${x.toFixed(1)} ${y.toFixed(1)})`;
  const badge =
    look === 'station'
      ? `<g transform="${spot}"><circle cy="-17" r="8" fill="#d8412f" stroke="#fff" stroke-width="1.5"/>` +
        `<text y="-13.2" font-size="10.5" font-weight="700" fill="#fff">М</text></g>`
      : '';
  const style = look === 'water' ? ' font-style="italic"' : look === 'town' ? ' font-weight="600"' : '';
  return (
    badge +
    `<text transform="${spot} rotate(${turn.toFixed(1)})" dy=".35em" font-size="${size}" fill="${labelColors[look]}"` +
    ` stroke="#fff" stroke-opacity=".85" stroke-width="2.6" paint-order="stroke"${style}>${escapeXml(text)}</text>`
  );
}
