import { TestBed } from '@angular/core/testing';
import { MenuController } from '@ionic/angular/menu-controller';
import { provideStore } from '@ngrx/store';
import { MetricaService } from '../../core/marketing/metrica-service';
import { ImageService } from '../../core/pictures/image-service';
import { PlatformService } from '../../core/platform/platform-service';
import { StyleStateService, styleState } from '../../core/settings/style-state-service';
import { VariablesStateService } from '../../core/texts/variables-state-service';
import { NavigationActionService } from '../../actions/navigation-action-service';
import { NavigationStateService } from '../../actions/menus/navigation-state-service';
import { LeftMenuComponent } from './left-menu';

describe('LeftMenuComponent', () => {
  const steps: string[] = [];
  const items = [
    { title: 'Подарки', icon: 'gift', class: 'app-icon-gift', action: 'present_bonus', action_param: 3 },
  ];
  const doAction = vi.fn();

  async function show(isIos = false) {
    TestBed.configureTestingModule({
      providers: [
        provideStore({ [styleState.name]: styleState.reducer }),
        { provide: ImageService, useValue: { resizeContain: ({ url }: { url: string }) => url || null } },
        {
          provide: MenuController,
          useValue: { get: async () => undefined, close: async (id: string) => steps.push(`close ${id}`) },
        },
        { provide: MetricaService, useValue: { event: async () => {} } },
        { provide: NavigationActionService, useValue: { doAction } },
        { provide: NavigationStateService, useValue: { leftMenuItems: items } },
        { provide: PlatformService, useValue: { isIos } },
        { provide: VariablesStateService, useValue: { getVariable: (key: string) => key } },
      ],
    });
    const fixture = TestBed.createComponent(LeftMenuComponent);
    await fixture.whenStable();
    return fixture;
  }

  beforeEach(() => (steps.length = 0));
  afterEach(() => vi.useRealTimers());

  it.each([
    { isIos: false, pause: 0 },
    { isIos: true, pause: 300 },
  ])('closes, waits $pause ms and starts the action, iOS: $isIos', async ({ isIos, pause }) => {
    const { nativeElement } = await show(isIos);
    vi.useFakeTimers();
    const start = Date.now();
    doAction.mockImplementation(() => void steps.push(`action after ${Date.now() - start}`));
    nativeElement.querySelector('.side-menu-item').click();
    await vi.runAllTimersAsync();
    expect(steps).toEqual(['close left', `action after ${pause}`]);
    expect(doAction).toHaveBeenCalledWith({ action: 'present_bonus', action_param: 3, title: 'Подарки' });
  });

  it('follows the theme', async () => {
    const fixture = await show();
    const parts = () =>
      ['.side-menu-logo', '.divider', '.side-menu-developed-by'].filter((part) =>
        fixture.nativeElement.querySelector(part),
      );
    expect(parts()).toEqual([]);
    TestBed.inject(StyleStateService).setStyle({
      sideMenuLogoImage: 'logo.png',
      sideMenuShowDivider: true,
      sideMenuShowDevelopedBy: true,
    });
    await fixture.whenStable();
    expect(parts()).toEqual(['.side-menu-logo', '.divider', '.side-menu-developed-by']);
  });
});
