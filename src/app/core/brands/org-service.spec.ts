import { TestBed } from '@angular/core/testing';
import { organizations } from '../deployment/organizations';
import { GLOBAL_WINDOW } from '../platform/global-window';
import { OrgService } from './org-service';

function checksThatHold(organizationId?: string) {
  const windowRef = { ORGANIZATION_ID: 'an earlier organisation' as string | undefined };
  TestBed.configureTestingModule({ providers: [{ provide: GLOBAL_WINDOW, useValue: windowRef }] });
  const org = TestBed.inject(OrgService);
  windowRef.ORGANIZATION_ID = organizationId;
  const checks = Object.getOwnPropertyNames(org).filter((name) => /^is[A-Z]/.test(name));
  expect(checks).toHaveLength(49);
  return checks.filter((check) => org[check as 'isPelta']);
}

describe('OrgService', () => {
  it.each([
    ['the own brand', organizations.fennick, ['isFennick']],
    ['a country of a brand', organizations.krolmKz, ['isKrolmKz']],
    ['one organisation of a brand', organizations.brendo, ['isBrendo']],
    ['the other organisation of that brand', organizations.brendoSecond, ['isBrendo']],
    ['capital letters', organizations.fennick.toUpperCase(), []],
    ['a stranger', 'c0ffee00-0000-4000-8000-000000000000', []],
    ['none', undefined, []],
  ])('follows the organisation in force: %s', (_, organizationId, expected) => {
    expect(checksThatHold(organizationId)).toEqual(expected);
  });
});
