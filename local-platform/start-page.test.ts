import { equal, match } from 'node:assert/strict';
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
  match(filled('own'), /ORGANIZATION_ID = "own";/);
});

test("the brand's card is fetched beside the app's code, and nothing else", () => {
  const files = ['brulavo-profile-component-BIhzPLa3.js', 'brulavo-XUOE548G.js', 'lindqor-group-B-Bz93Iz.js'];
  const preloaded = (id: string) => /modulepreload" href="(.*?)"/.exec(filled(id, files))?.[1];
  equal(preloaded(organizations.brulavo), 'brulavo-XUOE548G.js');
  equal(preloaded(organizations.lindqorGroup), 'lindqor-group-B-Bz93Iz.js');
  equal(preloaded(organizations.krolm), undefined);
  equal(preloaded('own'), undefined);
});
