/*
 * Checks the address search against the generated towns, so a change to their layout or to the
 * numbers drawn by lot can change the houses expected here.
 */
import { deepEqual, equal } from 'node:assert/strict';
import { test } from 'node:test';
import { addressAt, findAddress, suggestAddresses } from './search.ts';

test('an address leads to a place, and the place back to the address', () => {
  for (const written of [
    'Москва, Мясницкая улица, 15к2',
    'Казань, улица Баумана, 18',
    'Москва, улица Новый Арбат, 3',
  ]) {
    const line = `Россия, ${written}`;
    const found = findAddress(written);
    equal(found?.line, line);
    equal(addressAt(found)?.line, line);
  }
});

test('what a guest has typed so far leads to whole addresses', () => {
  deepEqual(suggestAddresses('мал брон'), [
    ...['1', '2', '3', '4', '5', '6', '6к2', '7'].map(
      (house) => `Россия, Москва, Малая Бронная улица, ${house}`,
    ),
  ]);
  // The last word is taken as the beginning of a house number, so "18" finds 18с1 as well.
  deepEqual(suggestAddresses('каз бау 18'), [
    'Россия, Казань, улица Баумана, 18',
    'Россия, Казань, улица Баумана, 18с1',
  ]);
  deepEqual(suggestAddresses('  '), []);
});
