/*
 * Checks that the page links inside each pop-up's settings are complete.
 */
import { deepEqual, equal, ok } from 'node:assert/strict';
import { test } from 'node:test';
import { brandNamed } from './cafe/brands.ts';
import { widgets } from './cafe/widgets.ts';

test('every button of a pop-up leads to a page that there is', () => {
  for (const [hash, settings] of Object.entries(widgets)) {
    const { pages = [], elementsProps } = settings('http://localhost', brandNamed('fennick'));
    const known = pages.map(({ id }) => id);
    // Searching the JSON text finds links at any depth.
    const named = [...JSON.stringify(elementsProps).matchAll(/"pageId":"(\w+)"/g)].map(([, id]) => id);
    ok(named.length);
    // Equal sets also rule out pages that no button opens; the hash names the failing pop-up.
    deepEqual([hash, [...new Set(named)].sort()], [hash, known.sort()]);
    equal(new Set(elementsProps.map(({ id }) => id)).size, elementsProps.length);
  }
});
