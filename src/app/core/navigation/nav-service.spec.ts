import { Component, effect } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { provideIonicAngular } from '@ionic/angular/provide';
import { provideAppStores } from '../../../testing/app-stores';
import { GLOBAL_WINDOW } from '../platform/global-window';
import { PlatformService } from '../platform/platform-service';
import { ModalCtrlService } from '../sheets/modal-ctrl-service';
import { NavService, ProfileTab } from './nav-service';

@Component({ template: '' })
class Page {}

describe('NavService', () => {
  let nav: NavService;
  let isPromocodeOpen: boolean;

  beforeEach(() => {
    isPromocodeOpen = true;
    TestBed.configureTestingModule({
      providers: [
        provideAppStores(),
        provideIonicAngular(),
        provideRouter([
          { path: 'promocode', component: Page, canActivate: [() => isPromocodeOpen] },
          { path: '**', component: Page },
        ]),
      ],
    });
    nav = TestBed.inject(NavService);
  });

  it.each<{ go: () => Promise<boolean>; address: string }>([
    { go: () => nav.profileView(), address: '/profile/view' },
    { go: () => nav.profileView(ProfileTab.CARDS), address: '/profile/view#cards' },
    {
      go: () => nav.profileEditAndScrollBottom(undefined, true),
      address: '/profile/view?isEditProfile=true',
    },
    { go: () => nav.shopCategoryList(), address: '/shop/category-list?isScrollToCategory=false' },
    {
      go: () => nav.shopCategoryList(12),
      address: '/shop/category-list?isScrollToCategory=true&categoryId=12',
    },
    { go: () => nav.salePointList(), address: '/sale_point/list?openList=false' },
    { go: () => nav.socialEarnBonusItem('vk', '3%/4'), address: '/social/earn_bonus_item/vk/3%25%2F4' },
  ])('leads to $address', async ({ go, address }) => {
    await go();
    expect(TestBed.inject(Router).url).toBe(address);
  });

  it('leaves no way back from the main page, though two ask for it at once', async () => {
    void nav.main();
    await nav.main();
    expect(TestBed.inject(NavController).consumeTransition().direction).toBe('root');
  });

  it('closes the sheets that lie over a page when that is there, even if it was before', async () => {
    const closeSheets = vi.fn();
    vi.spyOn(TestBed.inject(ModalCtrlService), 'closeLater').mockReturnValue(closeSheets);
    isPromocodeOpen = false;
    await nav.promocode();
    expect(closeSheets).not.toHaveBeenCalled();
    isPromocodeOpen = true;
    await nav.promocode();
    expect(closeSheets).toHaveBeenCalledTimes(1);
    await nav.promocode();
    expect(closeSheets).toHaveBeenCalledTimes(2);
  });

  it('leads from an effect once', async () => {
    const main = vi.spyOn(nav, 'main');
    TestBed.runInInjectionContext(() => effect(() => void nav.main()));
    TestBed.tick();
    await new Promise((resolve) => setTimeout(resolve));
    TestBed.tick();
    expect(main).toHaveBeenCalledOnce();
  });

  it('opens outside addresses in a window that knows nothing of the app, and no scripts at all', async () => {
    const open = vi.spyOn(window, 'open').mockReturnValue(null);
    vi.spyOn(console, 'warn').mockImplementationOnce(() => {});
    await nav.externalUrl('https://maps.example/?q=1');
    await nav.externalUrl('javascript:alert(1)');
    await nav.externalUrl(' WWW.site.example/menu');
    expect(open.mock.calls).toEqual([
      ['https://maps.example/?q=1', '_blank', 'noopener'],
      ['https://www.site.example/menu', '_blank', 'noopener'],
    ]);
  });

  it('hands an address over to a phone as one that any of them opens', async () => {
    vi.spyOn(TestBed.inject(PlatformService), 'isNativePlatform').mockReturnValue(true);
    // The plugin's form for browsers takes the phone's place.
    const open = vi.spyOn(window, 'open').mockReturnValue(window);
    await nav.externalUrl('tel:+7 (495) 123-45-67');
    expect(open).toHaveBeenLastCalledWith('tel:+7%20(495)%20123-45-67', '_blank');
  });

  it('stays in its window for a page of the app, and for the app itself', async () => {
    const open = vi.spyOn(window, 'open').mockReturnValue(null);
    await nav.externalUrl(`${document.baseURI}#/promocode?text=-10%`);
    await nav.externalUrl('#');
    expect(TestBed.inject(Router).url).toBe('/promocode?text=-10%25');
    expect(open).not.toHaveBeenCalled();
  });
});

it('starts anew on the main page, though its data would never come', () => {
  const history = { replaceState: vi.fn() };
  const location = { reload: vi.fn() };
  TestBed.configureTestingModule({
    providers: [
      provideAppStores(),
      provideRouter([{ path: 'main', component: Page, resolve: { data: () => new Promise(() => {}) } }]),
      provideIonicAngular(),
      { provide: GLOBAL_WINDOW, useValue: { history, location } },
      { provide: PlatformService, useValue: {} },
    ],
  });
  TestBed.inject(NavService).mainWithReload();
  expect(history.replaceState).toHaveBeenCalledWith(null, '', '#/main');
  expect(location.reload).toHaveBeenCalledOnce();
});
