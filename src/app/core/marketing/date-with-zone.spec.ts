import { formatDateWithTZ } from './date-with-zone';

it.each([
  { minutesToUtc: 0, zone: '+00:00' },
  { minutesToUtc: 180, zone: '-03:00' },
  { minutesToUtc: 210, zone: '-03:30' },
  { minutesToUtc: -330, zone: '+05:30' },
])('writes a date in the zone $zone', ({ minutesToUtc, zone }) => {
  const date = new Date(2024, 2, 5, 4, 7, 9);
  date.getTimezoneOffset = () => minutesToUtc;
  expect(formatDateWithTZ(date)).toBe(`2024-03-05T04:07:09${zone}`);
});
