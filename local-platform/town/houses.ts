import {
  between,
  distance,
  distanceToLine,
  lot,
  pairs,
  smooth,
  spotOf,
  type Line,
  type Spot,
} from './geometry.ts';
import { streetsOf, type Street } from './streets.ts';
import type { TownPlan } from './towns.ts';

export interface House {
  street: Street;
  /** "12", or "12с1" for the building in its yard. */
  number: string;
  middle: Spot;
  corners: Line;
}

export interface Town extends Pick<TownPlan, 'city' | 'middle'> {
  plan: TownPlan;
  streets: Street[];
  houses: House[];
}

/** From the middle of a road to the front of its houses. */
const setback = { avenue: 26, boulevard: 38, street: 14 };
/** Free ground at the ends of a block. */
const corner = 34;

export function build(plan: TownPlan): Town {
  const streets = streetsOf(plan);
  const isFree = freeGround(plan);
  const isApart = neighbours();
  const houses = streets
    .toSorted((one, other) => setback[other.kind] - setback[one.kind])
    .flatMap((street) => [...housesAlong(street, 1), ...housesAlong(street, -1)])
    .filter(({ middle }) => isFree(middle) && isApart(middle));
  return { plan, city: plan.city, middle: plan.middle, streets, houses };
}

/** Nobody lives in parks, in rivers and on their banks. */
function freeGround(plan: TownPlan): (spot: Spot) => boolean {
  const place = ([latitude, longitude]: [number, number]) => spotOf(plan.middle, { latitude, longitude });
  const waters = plan.waters.map(({ width, course }) => ({
    bank: width / 2 + 45,
    line: smooth(course.map(place), 2),
  }));
  const parks = plan.parks.map(({ middle, reach }) => ({ middle: place(middle), reach }));
  return (spot) =>
    waters.every(({ line, bank }) => distanceToLine(spot, line) > bank) &&
    parks.every(
      ({ middle, reach }) =>
        Math.hypot((spot[0] - middle[0]) / (reach[0] + 25), (spot[1] - middle[1]) / (reach[1] + 25)) > 1,
    );
}

/** Round a corner two houses may claim the same ground: the first one keeps it. */
function neighbours(): (spot: Spot) => boolean {
  const least = 27;
  const taken = new Map<string, Spot[]>();
  const square = ([east, north]: Spot, right = 0, up = 0) =>
    `${Math.floor(east / least) + right},${Math.floor(north / least) + up}`;
  const steps = [-1, 0, 1];
  return (spot) => {
    const around = steps.flatMap((right) => steps.flatMap((up) => taken.get(square(spot, right, up)) ?? []));
    if (around.some((other) => distance(spot, other) < least)) return false;
    taken.set(square(spot), [...(taken.get(square(spot)) ?? []), spot]);
    return true;
  };
}

/** The houses of one side: even numbers to the left, odd ones to the right. */
function housesAlong(street: Street, side: 1 | -1): House[] {
  let number = side === 1 ? 0 : -1;
  return pairs(street.crossings).flatMap(([from, to]) => {
    const length = distance(from, to) - 2 * corner;
    const count = Math.max(0, Math.floor(length / 44));
    return Array.from({ length: count }).flatMap((_, index) => {
      number += 2;
      const dice = lot(street.name, number);
      const depth = 13 + 9 * lot(number, street.name);
      const front = setback[street.kind];
      const along = {
        start: corner + (index / count) * length + 3 + 6 * dice,
        width: length / count - 8 - 8 * dice,
      };
      const house = (name: string, back: number, depth: number): House => ({
        street,
        number: name,
        ...groundBeside(from, to, along, side * back, side * depth),
      });
      const hasYard = dice < 0.3 && index > 0 && index < count - 1;
      const inYard = `${number}${dice < 0.15 ? 'с1' : 'к2'}`;
      return [
        house(String(number), front, depth),
        ...(hasYard ? [house(inYard, front + depth + 16, 12)] : []),
      ];
    });
  });
}

/** A rectangle to the left of the way between two spots, or with negative measures to its right. */
function groundBeside(
  from: Spot,
  to: Spot,
  { start, width }: { start: number; width: number },
  back: number,
  depth: number,
): Pick<House, 'corners' | 'middle'> {
  const length = distance(from, to);
  const [toEast, toNorth] = [(to[0] - from[0]) / length, (to[1] - from[1]) / length];
  const at = (along: number, away: number): Spot => {
    const [x, y] = between(from, to, along / length);
    return [x - toNorth * away, y + toEast * away];
  };
  const end = start + width;
  return {
    corners: [at(start, back), at(end, back), at(end, back + depth), at(start, back + depth)],
    middle: at(start + width / 2, back + depth / 2),
  };
}
