/*
 * Checks which café serves an address, with the real venues and streets, and tries the test for a
 * border on a made-up shape.
 */
import { equal } from 'node:assert/strict';
import { test } from 'node:test';
import { isInside, locate, nearestVenue } from './zones.ts';

const addresses: [city: string, street: string, venue: number | undefined][] = [
  ['Москва', 'Мясницкая', 5],
  ['г. Москва', 'ул. Малая Бронная', 7],
  ['Москва', 'рублевское шоссе', undefined],
  ['Казань', 'Баумана', 11],
  ['Тула', 'Ленина', undefined],
  ['', '', undefined],
];

for (const [city, street, venue] of addresses) {
  test(`${city}, ${street} is served by ${venue}`, () => {
    const place = locate({ city, street });
    equal(place && nearestVenue(place)?.id, venue);
  });
}

test('a notch in the border is outside', () => {
  const corners = [
    [0, 0],
    [4, 0],
    [4, 4],
    [2, 1],
    [0, 4],
  ].map(([latitude = 0, longitude = 0]) => ({ latitude, longitude }));
  // The line to the east meets the notch's corner at (2, 1). It counts as one crossing from 0.5,
  // and as none from 2.
  equal(isInside({ latitude: 2, longitude: 0.5 }, corners), true);
  equal(isInside({ latitude: 2, longitude: 2 }, corners), false);
});
