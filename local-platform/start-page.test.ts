import { match } from 'node:assert/strict';
import { test } from 'node:test';
import { fillStartPage } from '../tools/start-page.ts';
import { localDeployment } from './deployment.ts';

test('a country that is new on the list does not change whose app it is', () => {
  const page = fillStartPage('<!-- start page globals -->', {
    organizationId: 'own',
    organizations: ['new', 'own'].map((id) => ({ id, name: id, countryCode: id })),
    deployment: localDeployment('http://localhost:1'),
    version: '1.0.0',
    environment: {},
  });
  match(page, /ORGANIZATION_ID = "own";/);
});
