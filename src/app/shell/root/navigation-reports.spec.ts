/*
 * Runs a real router over an empty page and compares what the two services are told. The page has
 * no title, so the names come from the map, which knows two paths.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { MetricaService } from '../../core/marketing/metrica-service';
import { OrvikIntegrationService } from '../../core/marketing/orvik-integration-service';
import { NavigationReports } from './navigation-reports';

@Component({ template: '' })
class Page {}

it('reports each page by its path, whatever follows it, and first the one that is there', async () => {
  const event = vi.fn();
  const visitPage = vi.fn();
  TestBed.configureTestingModule({
    providers: [
      provideRouter([
        { path: '', pathMatch: 'full', redirectTo: 'main' },
        { path: '**', component: Page },
      ]),
      { provide: MetricaService, useValue: { map: { '/shop/cart': 'cart', '/main': 'main' }, event } },
      { provide: OrvikIntegrationService, useValue: { visitPage } },
    ],
  });
  const router = TestBed.inject(Router);
  // Navigating before `start()` gives the router a current page. The redirect makes it `/main`,
  // the first one reported.
  await router.navigateByUrl('/');
  TestBed.inject(NavigationReports).start();
  for (const address of ['/shop/cart?openList=false', '/main#cards', '/unknown']) {
    await router.navigateByUrl(address);
  }
  // Three events for four pages: `/unknown` has no name in the map. The other service still hears
  // of it, with an empty name and with queries and fragments kept.
  expect(event.mock.calls).toEqual([['main'], ['cart'], ['main']]);
  expect(visitPage.mock.calls).toEqual([
    ['/main', 'main'],
    ['/shop/cart?openList=false', 'cart'],
    ['/main#cards', 'main'],
    ['/unknown', ''],
  ]);
});
