import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { MetricaService } from '../../core/marketing/metrica-service';
import { OrvikIntegrationService } from '../../core/marketing/orvik-integration-service';
import { NavigationReports } from './navigation-reports';

@Component({ template: '' })
class Page {}

it('reports a page by its path, whatever follows it', async () => {
  const event = vi.fn();
  const state = { setRoute: vi.fn(), setTitle: vi.fn() };
  const events = { visit: vi.fn() };
  TestBed.configureTestingModule({
    providers: [
      provideRouter([{ path: '**', component: Page }]),
      { provide: MetricaService, useValue: { map: { '/shop/cart': 'cart', '/main': 'main' }, event } },
      { provide: OrvikIntegrationService, useValue: { getState: () => state, getEvents: () => events } },
    ],
  });
  TestBed.inject(NavigationReports).start();
  for (const address of ['/shop/cart?openList=false', '/main#cards', '/unknown']) {
    await TestBed.inject(Router).navigateByUrl(address);
  }
  expect(event.mock.calls).toEqual([['cart'], ['main']]);
  expect(events.visit).toHaveBeenCalledTimes(3);
});
