import { TestBed } from '@angular/core/testing';
import { organizations } from '../deployment/organizations';
import { GLOBAL_WINDOW } from '../platform/global-window';
import { OrgService } from './org-service';

describe('OrgService', () => {
  it.each([
    ['the own brand', organizations.fennick, 'fennick', 'OrderCodePage'],
    ['a country of a brand', organizations.krolmKz, 'krolmKz', 'OrderCodePage'],
    ['a brand with rules of its own', organizations.pelta, 'pelta', 'OrderCodeTypePage'],
    ['the other organisation of a brand', organizations.brendoSecond, 'brendo', 'OrderCodePage'],
    ['capital letters', organizations.fennick.toUpperCase(), undefined, 'OrderCodePage'],
    ['none', undefined, undefined, 'OrderCodePage'],
  ])('follows the organisation in force: %s', (_, organizationId, brand, buyerCodeOpens) => {
    const windowRef = { ORGANIZATION_ID: organizations.galvoria as string | undefined };
    TestBed.configureTestingModule({ providers: [{ provide: GLOBAL_WINDOW, useValue: windowRef }] });
    const org = TestBed.inject(OrgService);
    expect(org.rules.buyerCodeOpens).toBe('profile');
    windowRef.ORGANIZATION_ID = organizationId;
    expect(org.brand).toBe(brand);
    expect(org.rules.buyerCodeOpens).toBe(buyerCodeOpens);
  });
});
