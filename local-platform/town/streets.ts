import { lot, type Line, type Spot } from './geometry.ts';
import { fullStreetName, streetName } from './street-names.ts';
import type { TownPlan } from './towns.ts';

export interface Street {
  /** As guests write it: "Мясницкая". */
  name: string;
  fullName: string;
  kind: 'avenue' | 'boulevard' | 'street';
  /** Its crossings, one after the other. */
  crossings: Line;
}

const rays = 128;
const raysBetweenAvenues = 16;

/** Streets part as the town gets wider, so that its blocks stay alike: a ray begins this far from the middle. */
function beginningOf(ray: number): number {
  if (ray % 8 === 0) return 0;
  if (ray % 4 === 0) return 900;
  return ray % 2 === 0 ? 1800 : 3600;
}

/** A crossing of a ring and a ray, a little off the exact place: no town was ever drawn with a pair of compasses. */
export function crossing(radius: number, ray: number): Spot {
  const angle = (ray / rays) * 2 * Math.PI;
  const reach = radius * (1 + 0.04 * Math.sin(2 * angle + 1) + 0.025 * Math.sin(5 * angle + 2));
  const [east, north] = [reach * Math.sin(angle), reach * Math.cos(angle)];
  const bend = Math.min(90, radius / 12);
  return [
    east + bend * Math.sin(north / 800 + 1) + 24 * (lot(radius, ray) - 0.5),
    north + bend * Math.sin(east / 900 + 2) + 24 * (lot(ray, radius) - 0.5),
  ];
}

export function streetsOf(plan: TownPlan): Street[] {
  let unnamed = plan.firstName;
  const nextName = () => streetName(unnamed++);
  const street = (name: string, kind: Street['kind'], crossings: Line): Street => ({
    name,
    fullName: fullStreetName(name),
    kind,
    crossings,
  });

  const arcs = plan.rings.flatMap((radius, ring) =>
    plan.avenues.map((_, avenue) => {
      const name = plan.arcs[`${ring}:${avenue}`] ?? nextName();
      const start = avenue * raysBetweenAvenues;
      const crossings = Array.from({ length: raysBetweenAvenues + 1 }, (_, step) => start + step)
        .filter((ray) => beginningOf(ray) <= radius)
        .map((ray) => crossing(radius, ray % rays));
      const isBoulevard = plan.greatRings[0] === ring;
      const kind = isBoulevard ? 'boulevard' : plan.greatRings.includes(ring) ? 'avenue' : 'street';
      return street(name, kind, crossings);
    }),
  );

  const stages = [0, ...plan.greatRings, plan.rings.length - 1];
  const rayStreets = Array.from({ length: rays }, (_, ray) =>
    stages.slice(1).flatMap((end, stage) => {
      const radii = plan.rings.slice(stages[stage], end + 1).filter((radius) => radius >= beginningOf(ray));
      if (radii.length < 2) return [];
      const avenue = ray % raysBetweenAvenues === 0 ? plan.avenues[ray / raysBetweenAvenues] : undefined;
      const name = avenue?.[stage] ?? plan.rays[`${ray}:${stage}`] ?? nextName();
      const crossings = radii.map((radius) => crossing(radius, ray));
      return [street(name, avenue ? 'avenue' : 'street', crossings)];
    }),
  ).flat();

  return [...arcs, ...rayStreets];
}
