import { TestBed } from '@angular/core/testing';
import { type ActivatedRouteSnapshot, Router, type RouterStateSnapshot } from '@angular/router';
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

  it.each([
    { front: '/menu?categoryId=5', underWay: undefined, isTold: true },
    { front: '/main', underWay: '/menu', isTold: true },
    { front: '/main', underWay: undefined, isTold: false },
    { front: '/cart', underWay: '/order', isTold: false },
  ])('tells of a failed menu on $front, on the way to $underWay: $isTold', async (guest) => {
    const error = vi.fn();
    const currentNavigation = () => guest.underWay && { extractedUrl: guest.underWay };
    TestBed.configureTestingModule({
      providers: [
        { provide: AlertService, useValue: { error } },
        { provide: Router, useValue: { url: guest.front, currentNavigation } },
      ],
    });
    const loader = pageLoader({}, () => () => Promise.reject(new Error('offline')));
    const page = TestBed.runInInjectionContext(() =>
      loader({} as ActivatedRouteSnapshot, { url: '/menu' } as RouterStateSnapshot),
    );
    await expect(page).rejects.toThrow('offline');
    expect(error).toHaveBeenCalledTimes(guest.isTold ? 1 : 0);
  });
});
