/*
 * Checks that the 50 organisations have distinct identifiers; a set drops repeats, so one copied
 * identifier gives 49.
 */
import { organizations } from './organizations';

it('gives every brand an organisation of its own', () => {
  const identifiers = Object.values(organizations);
  expect(new Set(identifiers).size).toBe(50);
});
