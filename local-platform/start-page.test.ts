/*
 * Fills a one-line template through fillStartPage and checks the resulting HTML by pattern,
 * without a browser.
 */
import { deepEqual, equal, match } from 'node:assert/strict';
import { test } from 'node:test';
import { organizations } from '../src/app/core/deployment/organizations.ts';
import { fillStartPage } from '../tools/start-page.ts';
import { localDeployment } from './deployment.ts';

const filled = (organizationId: string, files: string[] = []) =>
  fillStartPage('<!-- start page globals -->', {
    organizationId,
    organizations: ['new', 'own'].map((id) => ({ id, name: id, countryCode: id })),
    deployment: localDeployment('http://localhost:1'),
    version: '1.0.0',
    environment: {},
    files,
  });

test('a country that is new on the list does not change whose app it is', () => {
  // "new" stands first in the list, so this fails if the id is taken from there rather than from
  // organizationId.
  match(filled('own'), /ORGANIZATION_ID = "own";/);
});

test("the brand's card is there before the app's code runs, and no other one", () => {
  const cards = [
    'brulavo-XUOE548G.js',
    'lindqor-group-B-Bz93Iz.js',
    'krolm-XUOE548G.js',
    'brendo-XUOE548G.js',
  ];
  // The profile component also begins with "brulavo-" and comes first, so a match on the brand's
  // name alone would pick the wrong file.
  const files = ['brulavo-profile-component-BIhzPLa3.js', ...cards];
  // The \1 demands that the import names the same file as the preload link. Without such a pair
  // the result is undefined.
  const preloaded = (id: string) =>
    /modulepreload" href="(.*?)".*import card from '.\/\1'/s.exec(filled(id, files))?.[1];
  equal(preloaded(organizations.brulavo), 'brulavo-XUOE548G.js');
  equal(preloaded(organizations.lindqorGroup), 'lindqor-group-B-Bz93Iz.js');
  equal(preloaded(organizations.krolmKz), 'krolm-XUOE548G.js');
  equal(preloaded(organizations.brendoSecond), 'brendo-XUOE548G.js');
  equal(preloaded(organizations.ardvenko), undefined);
  equal(preloaded('own'), undefined);
});

test('the platform and its pictures are called before the app runs', () => {
  // Browsers keep connections with and without credentials apart, hence two links to one address:
  // crossorigin for calls by fetch, the plain one for pictures.
  const calls = filled('own').match(/<link rel="preconnect".*?>/g);
  deepEqual(calls, [
    '<link rel="preconnect" href="http://localhost:1" crossorigin>',
    '<link rel="preconnect" href="http://localhost:1">',
  ]);
});
