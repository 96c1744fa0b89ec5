/*
 * Turns the plan of a town into shapes on the map of the world. Shapes are worked out in metres
 * east and north of the town's middle, where distances and bends are simple, and become shares of
 * the world's width and height only at the end, through at and pin. Streets and houses come from
 * the town; woods, yards, suburbs and the bends of highways are drawn by lot, with names and
 * numbers as seeds. The houses are sorted by map square, so that a tile can look up the few it
 * needs.
 */
import type { Coordinates } from '../../../src/app/core/geolocation/distance.ts';
import {
  beside,
  between,
  lot,
  pairs,
  placeOn,
  smooth,
  spotOf,
  type Line,
  type Spot,
} from '../../town/geometry.ts';
import type { House, Town } from '../../town/houses.ts';
import { crossing } from '../../town/streets.ts';
import type { Area } from '../../town/towns.ts';

/** A spot on the whole world's map, from 0 to 1 to the east and to the south. */
export type Pin = [x: number, y: number];

export interface Road {
  name: string;
  kind: 'highway' | 'avenue' | 'boulevard' | 'street';
  line: Pin[];
}

/** Everything that can be seen of a town, in the order in which it lies upon each other. */
export interface Scenery {
  town: Town;
  /** Share of the world's width that a metre takes here. */
  metre: number;
  country: Pin[][];
  suburbs: Pin[];
  neighbours: { name: string; border: Pin[]; middle: Pin }[];
  fortress: { name: string; border: Pin[]; middle: Pin };
  parks: { name: string; border: Pin[]; middle: Pin }[];
  waters: { name: string; width: number; line: Pin[] }[];
  ponds: { width: number; line: Pin[] }[];
  /** Lawns and trees behind the houses. */
  yards: Pin[][];
  roads: Road[];
  stations: { name: string; middle: Pin }[];
  /** By the square of the world in which they stand. */
  houses: Map<string, { house: House; border: Pin[]; middle: Pin }[]>;
}

/** The squares are those of this zoom. */
export const houseSquares = 2 ** 15;

/**
 * The Mercator projection of web maps, for degrees: longitude 90 at the equator gives [0.75, 0.5],
 * and north has the smaller y. At the poles y has no finite value.
 */
export function pin({ latitude, longitude }: Coordinates): Pin {
  const sine = Math.sin((latitude * Math.PI) / 180);
  return [(longitude + 180) / 360, 0.5 - Math.log((1 + sine) / (1 - sine)) / (4 * Math.PI)];
}

export function sceneryOf(town: Town): Scenery {
  const { plan, middle } = town;
  const at = (spot: Spot): Pin => pin(placeOn(middle, spot));
  // The plan gives latitude and longitude, but blob works in metres.
  const known = ([latitude, longitude]: [number, number]): Spot => spotOf(middle, { latitude, longitude });
  const area = ({ name, middle, reach }: Area) => ({
    name,
    middle: at(known(middle)),
    border: blob(known(middle), reach, name).map(at),
  });
  const last = plan.rings.at(-1) ?? 0;

  const highways = plan.avenues.map((names, avenue): Road => {
    const start = crossing(last, avenue * 16);
    // Measured from north towards east, which is why sine gives the east part and cosine the north
    // part below.
    const direction = Math.atan2(start[0], start[1]);
    // Kilometres beyond the last ring. The first point gets no turn, so the highway starts in line
    // with the avenue's crossing; further out a draw of 0.75 turns it by 0.14 × 0.25 = 0.035
    // radians.
    const course = [0, 3, 7, 12, 20, 32, 50, 75].map((away, index): Spot => {
      const angle = direction + (index ? 0.14 * (lot(names.join(), index) - 0.5) : 0);
      const reach = Math.hypot(...start) + away * 1000;
      return [reach * Math.sin(angle), reach * Math.cos(angle)];
    });
    return { name: names.at(-1) ?? '', kind: 'highway', line: smooth(course).map(at) };
  });
  const outerRing = [...blob([0, 0], [plan.outerRing, plan.outerRing * 1.1], 'ring', 0.05)];
  // The first point is repeated because a stroked line, unlike a filled shape, does not close
  // itself.
  const ringRoad: Road = { name: '', kind: 'highway', line: [...outerRing, outerRing[0]!].map(at) };

  const houses: Scenery['houses'] = new Map();
  for (const house of town.houses) {
    const middle = at(house.middle);
    // A house is filed under the square of its middle alone, even if it reaches into the next one.
    // The key must have the form that View.houseSquares builds: a share of 0.5 gives 16384.
    const square = middle.map((share) => Math.floor(share * houseSquares)).join();
    houses.set(square, [...(houses.get(square) ?? []), { house, middle, border: house.corners.map(at) }]);
  }

  return {
    town,
    metre: at([1, 0])[0] - at([0, 0])[0],
    country: woods(plan.outerRing).map((line) => line.map(at)),
    suburbs: blob([0, 0], [plan.outerRing * 0.97, plan.outerRing * 1.05], 'suburbs', 0.12).map(at),
    neighbours: plan.neighbours.map(({ name, place }) => area({ name, middle: place, reach: [2600, 2100] })),
    fortress: {
      name: plan.fortress.name,
      middle: at([0, 0]),
      border: blob([0, 0], [plan.fortress.radius, plan.fortress.radius], 'fortress', 0.12).map(at),
    },
    parks: plan.parks.map(area),
    waters: plan.waters.map(({ name, width, course }) => ({
      name,
      width,
      line: smooth(course.map(known)).map(at),
    })),
    ponds: plan.ponds.map(({ width, course }) => ({ width, line: course.map(known).map(at) })),
    yards: town.streets.flatMap(({ name, crossings }) =>
      pairs(crossings)
        .filter((_, index) => lot(name, index, 'yard') < 0.6)
        .map(([from, to], index) => {
          // Here index counts the stretches left by the filter, not all stretches of the street.
          const [middle] = beside([between(from, to, 0.5), to], 75 + 25 * lot(name, index));
          return blob(middle!, [26 + 22 * lot(index, name), 24 + 16 * lot(name, 1)], name, 0.5).map(at);
        }),
    ),
    roads: [
      ...highways,
      ringRoad,
      ...suburbanRoads(last, plan.outerRing).map((line): Road => ({
        name: '',
        kind: 'street',
        line: line.map(at),
      })),
      ...town.streets.map(({ fullName, kind, crossings }) => ({
        name: fullName,
        kind,
        line: crossings.map(at),
      })),
    ],
    stations: plan.stations.map(({ name, ring, ray }) => ({
      name,
      middle: at(crossing(plan.rings[ring] ?? 0, ray)),
    })),
    houses,
  };
}

/** Between the last houses of the town and its outer ring only roads are drawn. */
function suburbanRoads(from: number, to: number): Line[] {
  // From 4000 to 9000 this gives five radii: 4000, 5100, 6200, 7300 and 8400. The first is the
  // town's own last ring, so it starts the rays but gets no ring.
  const radii = Array.from({ length: Math.floor((to - from) / 1100) + 1 }, (_, index) => from + index * 1100);
  // Even rays up to 126, then 0 again, which closes the rings.
  const all = Array.from({ length: 65 }, (_, index) => (index * 2) % 128);
  const rings = radii.slice(1).map((radius) => all.map((ray) => crossing(radius, ray)));
  const rays = all.map((ray) => radii.map((radius) => crossing(radius, ray)));
  return [...rings, ...rays];
}

/** A round shape that nature or history has bent. */
function blob([east, north]: Spot, [width, height]: [number, number], seed: string, bend = 0.18): Line {
  const corners = Array.from({ length: 14 }, (_, index): Spot => {
    const angle = (index / 14) * 2 * Math.PI;
    // With a bend of 0.18, a draw of 0.5 leaves 0.91 of the width and height.
    const reach = 1 - bend * lot(seed, index);
    return [east + width * reach * Math.sin(angle), north + height * reach * Math.cos(angle)];
  });
  return smooth([...corners, corners[0]!], 2);
}

function woods(from: number): Line[] {
  const step = 8500;
  const steps = Array.from({ length: 21 }, (_, index) => (index - 10) * step);
  return steps.flatMap((east) =>
    steps
      .filter((north) => Math.hypot(east, north) > from * 1.3 && lot(east, north) < 0.5)
      .map((north) => {
        // Squaring the draw makes big woods rarer: 0.5 gives 3375 metres, not 4750.
        const size = 2000 + 5500 * lot(north, east) ** 2;
        const middle: Spot = [east + 7000 * lot(east, north, 1), north + 7000 * lot(east, north, 2)];
        return blob(middle, [size * (0.8 + 0.9 * lot(east, 3, north)), size], `${east},${north}`, 0.5);
      }),
  );
}
