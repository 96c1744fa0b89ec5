import { TestBed } from '@angular/core/testing';
import { KnownPages } from './known-pages';
import { PageData } from './page-data';

it('remembers the page that the guest keeps coming back to, however many others are seen', () => {
  const pages = TestBed.inject(KnownPages);
  const menu = new PageData({}, async () => ({}));
  pages.keep('menu', menu);
  for (let dish = 0; dish < 40; dish++) {
    pages.keep(`dish ${dish}`, new PageData({}, async () => ({})));
    expect(pages.find('menu')).toBe(menu);
  }
  expect(pages.find('dish 0')).toBeUndefined();
});
