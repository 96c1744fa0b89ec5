/*
 * Reads the source of the brand cards as text and checks each picture named in it against the
 * store's list.
 */
import { deepEqual } from 'node:assert/strict';
import { globSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { test } from 'node:test';
import { isBrandPicture } from './brand-picture-paths.ts';

const brands = join(import.meta.dirname, '../../src/app/brand-cards/brands');

test('the store has every picture that the cards ask for', () => {
  const missing = globSync(`${brands}/*/*.ts`).flatMap((file) => {
    const source = readFileSync(file, 'utf8');
    const folder = /folder: '(.*)'/.exec(source)?.[1];
    const pictures = [...source.matchAll(/'([^'\s]+\.(?:jpg|png|svg))'/g)].map(([, path = '']) => path);
    // The folder is joined without adding a slash after it, so the card must end it with one; a
    // path with a leading slash skips the folder.
    const addresses = pictures.map((path) => (path.startsWith('/') ? path : `/${folder}${path}`));
    return addresses.filter((address) => !isBrandPicture(`/brand-pictures${address}`));
  });
  deepEqual(missing, []);
});
