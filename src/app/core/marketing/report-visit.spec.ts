/*
 * Renders a small component that reports once by itself in `ngAfterViewInit` and once through
 * `reportVisit`, and compares the order of the two in a shared list.
 */
import { AfterViewInit, Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { OrvikIntegrationService } from './orvik-integration-service';
import { reportVisit } from './report-visit';

const reports: string[] = [];

@Component({ template: 'A sheet' })
class SheetComponent implements AfterViewInit {
  constructor() {
    // Called first yet expected last, since it only registers a callback for after the rendering.
    reportVisit('some-modal');
  }

  ngAfterViewInit() {
    reports.push('goal of the screen');
  }
}

it('reports a screen once it is shown, behind what the screen reports itself', async () => {
  const orvik = { getEvents: () => ({ visit: (name: string) => reports.push(name) }) };
  TestBed.configureTestingModule({ providers: [{ provide: OrvikIntegrationService, useValue: orvik }] });
  const screen = TestBed.createComponent(SheetComponent);
  await screen.whenStable();
  screen.detectChanges();
  expect(reports).toEqual(['goal of the screen', 'some-modal']);
});
