import type { Coordinates } from '../../src/app/core/geolocation/distance.ts';
import { distance, placeOn, spotOf, type Spot } from './geometry.ts';
import { build, type House, type Town } from './houses.ts';
import { crossing, type Street } from './streets.ts';
import { towns as plans } from './towns.ts';

export const towns: Town[] = plans.map(build);

export interface Address extends Coordinates {
  /** All of it: "Россия, Москва, Мясницкая улица, 15". */
  line: string;
  city: string;
  street: string;
  /** Empty when only the street is known. */
  house: string;
}

/** The town whose name stands in a text. */
const townIn = (text: string) => towns.find(({ city }) => plain(text).includes(plain(city)));

function townOf(name: string): Town {
  const town = townIn(name);
  if (!town) throw new Error(`There is no town "${name}"`);
  return town;
}

/** The names of a town's streets, as guests write them. */
export const streetsIn = (city: string): string[] =>
  townOf(city)
    .streets.map(({ name }) => name)
    .sort(alphabetically);

/** Where an address lies. Of a street that nobody knows it is only clear that it isn't far from the middle. */
export function locateIn(city: string, address: string): Coordinates | undefined {
  const town = townIn(city);
  return town && (findAddress(`${town.city}, ${address}`) ?? placeOn(town.middle, crossing(900, 8)));
}

/** For addresses that must be there. */
export function whereIs(text: string): Coordinates {
  const address = findAddress(text);
  if (!address?.house || !text.endsWith(` ${address.house}`)) throw new Error(`There is no house at ${text}`);
  return { latitude: address.latitude, longitude: address.longitude };
}

interface Span {
  from: number;
  to: number;
}

/** The border of a part of the town, along its streets: between two rays and two rings, of which 0 is the middle. */
export function sector(city: string, rays: Span, rings: Span): Coordinates[] {
  const { middle, plan } = townOf(city);
  const arc = (ring: number) =>
    Array.from({ length: (rays.to - rays.from) / 2 + 1 }, (_, index) =>
      placeOn(middle, ring ? crossing(plan.rings[ring] ?? 0, (rays.from + 2 * index) % 128) : [0, 0]),
    );
  return [...arc(rings.to), ...(rings.from ? arc(rings.from).reverse() : [middle])];
}

/** The house that an address names, or at least its street. What stands around the names doesn't matter. */
export function findAddress(text: string): Address | undefined {
  const named = townIn(text);
  for (const town of named ? [named] : towns) {
    const found = findIn(town, plain(text));
    if (found) return found;
  }
  return undefined;
}

function findIn(town: Town, words: string): Address | undefined {
  const street = longest(town.streets.filter(({ name }) => words.includes(plain(name))));
  if (!street) return undefined;
  const wanted = words.slice(words.indexOf(plain(street.name)) + street.name.length);
  const number = /\d[^\s,]*/.exec(wanted)?.[0];
  const house = number && houseOn(town, street, number);
  return house ? addressOf(town, house) : middleOf(town, street);
}

/** The house in which, or next to which, a place lies. Far from any town there is none. */
export function addressAt(place: Coordinates): Address | undefined {
  let nearest: Address | undefined;
  let shortest = 1500;
  for (const town of towns) {
    const spot = spotOf(town.middle, place);
    let closest: House | undefined;
    for (const house of town.houses) {
      const way = distance(spot, house.middle);
      if (way < shortest) [shortest, closest] = [way, house];
    }
    if (closest) nearest = addressOf(town, closest);
  }
  return nearest;
}

const mostSuggestions = 8;

/** Whole addresses for what a guest has typed so far; once the street is clear, with its houses. */
export function suggestAddresses(text: string): string[] {
  const words = plain(text)
    .split(/[\s,]+/)
    .filter(Boolean);
  if (!words.length) return [];
  const number = words.length > 1 && /^\d+[кс\d]*$/.test(words.at(-1)!) ? words.pop() : undefined;
  const found = towns.flatMap((town) =>
    town.streets
      .filter((street) => words.every((word) => beginsAWord(`${town.city} ${street.fullName}`, word)))
      .map((street) => ({ town, street })),
  );
  if (found.length > 1 && !number)
    return found.slice(0, mostSuggestions).map(({ town, street }) => lineOf(town.city, street));
  return found
    .flatMap(({ town, street }) =>
      town.houses
        .filter((house) => house.street === street && house.number.startsWith(number ?? ''))
        .sort((one, other) => parseInt(one.number) - parseInt(other.number))
        .map((house) => lineOf(town.city, street, house.number)),
    )
    .slice(0, mostSuggestions);
}

const lineOf = (city: string, street: Street, house = '') =>
  ['Россия', city, street.fullName, house].filter(Boolean).join(', ');

const alphabetically = new Intl.Collator('ru').compare;

const plain = (text: string) => text.toLowerCase().replaceAll('ё', 'е').trim();

const beginsAWord = (text: string, beginning: string) =>
  plain(text)
    .split(/[\s-]+/)
    .some((word) => word.startsWith(beginning));

/** "Малая Бронная" rather than a "Бронная" that stands in it. */
const longest = (streets: Street[]) =>
  streets.reduce<Street | undefined>(
    (best, next) => (next.name.length > (best?.name.length ?? 0) ? next : best),
    undefined,
  );

/** The house with this number; where it is missing, the one with the next. */
function houseOn({ houses }: Town, street: Street, number: string): House | undefined {
  const own = houses.filter((house) => house.street === street);
  const gap = (house: House) => Math.abs(parseInt(house.number) - parseInt(number));
  return own.find((house) => house.number === number) ?? own.sort((one, other) => gap(one) - gap(other))[0];
}

function addressOf(town: Town, { street, number, middle }: House): Address {
  return address(town, street, number, middle);
}

function middleOf(town: Town, street: Street): Address {
  const crossing = street.crossings[Math.floor(street.crossings.length / 2)] ?? [0, 0];
  return address(town, street, '', crossing);
}

const address = ({ city, middle }: Town, street: Street, house: string, spot: Spot): Address => ({
  line: lineOf(city, street, house),
  city,
  street: street.fullName,
  house,
  ...placeOn(middle, spot),
});
