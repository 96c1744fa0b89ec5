import { TestBed } from '@angular/core/testing';
import type { ActivatedRouteSnapshot, RouterStateSnapshot } from '@angular/router';
import { AlertService } from '../dialogs/alert-service';
import { KnownPages } from './known-pages';
import type { PageData } from './page-data';
import { pageLoader } from './page-loader';

describe('pageLoader', () => {
  it('opens a known page at once, but never with what it has shown for another place', async () => {
    let place = 'Тверская';
    const load = vi.fn(async () => ({ place }));
    TestBed.configureTestingModule({ providers: [{ provide: AlertService, useValue: {} }] });
    TestBed.inject(KnownPages).dependOn(() => place);
    const loader = pageLoader({ place: '' }, () => load);
    const open = () =>
      TestBed.runInInjectionContext(() =>
        loader({} as ActivatedRouteSnapshot, { url: '/menu' } as RouterStateSnapshot),
      ) as Promise<PageData<{ place: string }>>;

    const page = await open();
    expect(await open()).toBe(page);

    place = 'Арбат';
    await page.reload();
    place = 'Тверская';
    expect((await open()).content()).toEqual({ place });
  });
});
