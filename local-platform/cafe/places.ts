/*
 * Holds the cities and cafés of the demo, with their opening hours and delivery areas. Streets,
 * coordinates and areas come from the town search while the module loads, so an address has to be
 * one that the search knows. Opening hours are written as plain times and spread over the week by
 * one helper, in two forms: single values for the main hours and lists for a second shift.
 */
import type { Coordinates } from '../../src/app/core/geolocation/distance.ts';
import type { DayKey, OrderTimeSchedule } from '../../src/app/core/records/places.ts';
import { sector, streetsIn, whereIs } from '../town/search.ts';

export interface City {
  id: string;
  name: string;
  streets: string[];
}

export interface Venue extends Coordinates {
  /**
   * Payment groups and the pictures of venue pages refer to a café by this number, so a change has
   * to be made there too.
   */
  id: number;
  /**
   * Matches the `id` of a city, which is a string, unlike the id of the venue.
   */
  cityId: string;
  name: string;
  street: string;
  about: string;
  phone: string;
  hours: OrderTimeSchedule;
  moreHours?: OrderTimeSchedule;
  /** The café has written a page about it. Only then maps show it. */
  hasPage: boolean;
  /** The area it delivers to: corners in order. */
  zone: Coordinates[];
}

export const cities: City[] = [
  { id: '1', name: 'Москва', streets: streetsIn('Москва') },
  { id: '2', name: 'Казань', streets: streetsIn('Казань') },
];

export const venues: Venue[] = [
  {
    id: 5,
    cityId: '1',
    name: '«Фенек» на Чистых прудах',
    street: 'Чистопрудный бульвар, 12',
    about: 'Окна на пруд и большой стол для компании',
    phone: '74950000005',
    ...whereIs('Москва, Чистопрудный бульвар, 12'),
    hours: everyDay('10:00', '22:00'),
    hasPage: true,
    zone: sector('Москва', { from: 0, to: 44 }, { from: 0, to: 9 }),
  },
  {
    id: 7,
    cityId: '1',
    name: '«Фенек» на Патриарших',
    street: 'Малая Бронная, 20',
    about: 'Здесь пекут пиццу с трюфелем',
    phone: '74950000007',
    ...whereIs('Москва, Малая Бронная, 20'),
    hours: everyDay('08:00', '23:00'),
    hasPage: true,
    zone: sector('Москва', { from: 80, to: 128 }, { from: 0, to: 8 }),
  },
  {
    id: 9,
    cityId: '1',
    name: '«Фенек» в Сокольниках',
    street: 'Русаковская, 31',
    about: 'В двух шагах от парка, рады собакам',
    phone: '74950000009',
    ...whereIs('Москва, Русаковская, 31'),
    hours: everyDay('09:00', '15:00'),
    moreHours: secondShift('16:00', '21:00'),
    hasPage: true,
    zone: sector('Москва', { from: 4, to: 28 }, { from: 9, to: 16 }),
  },
  {
    id: 11,
    cityId: '2',
    name: '«Фенек» на Баумана',
    street: 'Баумана, 18',
    about: 'Эчпочмак к чаю — только здесь',
    phone: '78430000011',
    ...whereIs('Казань, Баумана, 18'),
    hours: everyDay('09:00', '22:00'),
    hasPage: true,
    zone: sector('Казань', { from: 0, to: 128 }, { from: 0, to: 7 }),
  },
  {
    id: 13,
    cityId: '2',
    name: '«Фенек» у Кремля',
    street: 'Кремлёвская, 6',
    about: 'Окошко с кофе навынос',
    phone: '78430000013',
    ...whereIs('Казань, Кремлёвская, 6'),
    hours: everyDay('08:00', '20:00'),
    hasPage: false,
    zone: [],
  },
];

/**
 * The list of venues above calls this while the module loads. That works because function
 * declarations are hoisted; an arrow function in a constant would not be ready yet.
 */
function everyDay(opens: string, closes: string): OrderTimeSchedule {
  return schedule((time) => time, opens, closes);
}

/**
 * Wraps each part in a list: '16:00' gives ['16'] and ['00'] for every day, where the main hours
 * would have '16' and '00'.
 */
function secondShift(opens: string, closes: string): OrderTimeSchedule {
  return schedule((time) => [time], opens, closes);
}

function schedule<Time>(form: (time: string) => Time, opens: string, closes: string) {
  const days: DayKey[] = ['mon', 'tue', 'wed', 'thu', 'fri', 'sat', 'sun'];
  // All seven days get the same value, and for a second shift that is one shared array, so it must
  // not be changed in place for a single day.
  const all = <Value>(value: Value) =>
    Object.fromEntries(days.map((day) => [day, value])) as Record<DayKey, Value>;
  // The parts stay strings, which keeps the leading zero: '09:00' becomes '09' and '00'.
  const [startHour = '', startMinute = ''] = opens.split(':');
  const [endHour = '', endMinute = ''] = closes.split(':');
  return {
    in_work: all('1'),
    time_start_hours: all(form(startHour)),
    time_start_minutes: all(form(startMinute)),
    time_end_hours: all(form(endHour)),
    time_end_minutes: all(form(endMinute)),
  };
}
