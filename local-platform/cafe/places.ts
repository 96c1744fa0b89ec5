import type { DayKey, OrderTimeSchedule } from '../../src/app/core/records/places.ts';

export interface Point {
  latitude: number;
  longitude: number;
}

export interface City {
  id: string;
  name: string;
  /** Where an address lies whose street nobody here knows. */
  centre: Point;
  streets: (Point & { name: string })[];
}

export interface Venue extends Point {
  id: number;
  cityId: string;
  name: string;
  street: string;
  about: string;
  phone: string;
  hours: OrderTimeSchedule;
  moreHours?: OrderTimeSchedule;
  /** The area it delivers to: corners in order. */
  zone: Point[];
}

const at = (latitude: number, longitude: number): Point => ({ latitude, longitude });

export const cities: City[] = [
  {
    id: '1',
    name: 'Москва',
    centre: at(55.7558, 37.6176),
    streets: [
      { name: 'Мясницкая', ...at(55.7638, 37.6351) },
      { name: 'Покровка', ...at(55.7601, 37.6498) },
      { name: 'Чистопрудный бульвар', ...at(55.7627, 37.6434) },
      { name: 'Малая Бронная', ...at(55.7621, 37.5951) },
      { name: 'Спиридоновка', ...at(55.7599, 37.5916) },
      { name: 'Тверская', ...at(55.7649, 37.6055) },
      { name: 'Стромынка', ...at(55.7905, 37.6953) },
      { name: 'Русаковская', ...at(55.7862, 37.6771) },
      { name: 'Рублёвское шоссе', ...at(55.7502, 37.4081) },
    ],
  },
  {
    id: '2',
    name: 'Казань',
    centre: at(55.7963, 49.1088),
    streets: [
      { name: 'Баумана', ...at(55.7887, 49.1171) },
      { name: 'Кремлёвская', ...at(55.7929, 49.1153) },
      { name: 'Пушкина', ...at(55.7902, 49.1289) },
      { name: 'Чистопольская', ...at(55.8196, 49.1227) },
    ],
  },
];

export const venues: Venue[] = [
  {
    id: 5,
    cityId: '1',
    name: '«Фенек» на Чистых прудах',
    street: 'Чистопрудный бульвар, 12',
    about: 'Окна на пруд и большой стол для компании',
    phone: '74950000005',
    ...at(55.7629, 37.6437),
    hours: everyDay('10:00', '22:00'),
    zone: [at(55.753, 37.611), at(55.78, 37.611), at(55.78, 37.668), at(55.753, 37.668)],
  },
  {
    id: 7,
    cityId: '1',
    name: '«Фенек» на Патриарших',
    street: 'Малая Бронная, 24',
    about: 'Здесь пекут пиццу с трюфелем',
    phone: '74950000007',
    ...at(55.7634, 37.5942),
    hours: everyDay('08:00', '23:00'),
    zone: [at(55.753, 37.57), at(55.78, 37.57), at(55.78, 37.611), at(55.753, 37.611)],
  },
  {
    id: 9,
    cityId: '1',
    name: '«Фенек» в Сокольниках',
    street: 'Русаковская, 31',
    about: 'В двух шагах от парка, рады собакам',
    phone: '74950000009',
    ...at(55.7889, 37.6797),
    hours: everyDay('09:00', '15:00'),
    moreHours: secondShift('16:00', '21:00'),
    zone: [at(55.78, 37.65), at(55.805, 37.66), at(55.805, 37.72), at(55.78, 37.71)],
  },
  {
    id: 11,
    cityId: '2',
    name: '«Фенек» на Баумана',
    street: 'Баумана, 44',
    about: 'Эчпочмак к чаю — только здесь',
    phone: '78430000011',
    ...at(55.7891, 49.1169),
    hours: everyDay('09:00', '22:00'),
    zone: [at(55.775, 49.09), at(55.805, 49.09), at(55.805, 49.15), at(55.775, 49.15)],
  },
];

function everyDay(opens: string, closes: string): OrderTimeSchedule {
  return schedule((time) => time, opens, closes);
}

function secondShift(opens: string, closes: string): OrderTimeSchedule {
  return schedule((time) => [time], opens, closes);
}

function schedule<Time>(form: (time: string) => Time, opens: string, closes: string) {
  const days: DayKey[] = ['mon', 'tue', 'wed', 'thu', 'fri', 'sat', 'sun'];
  const all = <Value>(value: Value) =>
    Object.fromEntries(days.map((day) => [day, value])) as Record<DayKey, Value>;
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
