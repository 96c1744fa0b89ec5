/*
 * Checks that a table's code survives a new start of the app for an hour, through what the tab has
 * stored.
 */
import { TestBed } from '@angular/core/testing';
import { CLOCK } from '../../core/platform/clock';
import { TableOnItsWay } from './table-on-its-way';

describe('TableOnItsWay', () => {
  it.each([
    { minutes: 50, code: 'table-3' },
    { minutes: 70, code: null },
  ])('a page that starts anew after $minutes minutes goes on to $code', ({ minutes, code }) => {
    let now = new Date(2027, 0, 2, 20);
    const start = () => {
      TestBed.resetTestingModule();
      TestBed.configureTestingModule({ providers: [{ provide: CLOCK, useValue: () => now }] });
      return TestBed.inject(TableOnItsWay);
    };
    start().keepCode('table-3');
    // The limit is 60 minutes: after 50 the code is read back, after 70 keep() removes it.
    now = new Date(2027, 0, 2, 20, minutes);
    const table = start();
    table.keep();
    expect(table.code()).toBe(code);
  });
});
