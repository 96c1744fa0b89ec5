import { inputBinding, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideAppStores } from '../../testing/app-stores';
import { organizations, type Brand } from '../core/deployment/organizations';
import { NavService } from '../core/navigation/nav-service';
import { PageData } from '../core/page-data/page-data';
import { GLOBAL_WINDOW } from '../core/platform/global-window';
import { PlatformService } from '../core/platform/platform-service';
import type { MainPageContent } from '../core/records/main-page';
import type { AppSettings } from '../core/records/start';
import { AppSettingsStateService } from '../core/settings/app-settings-state-service';
import { StyleStateService } from '../core/settings/style-state-service';
import { BrandCards } from './brand-cards';
import { MainPageBlockCardComponent } from './main-page-block-card-component';

describe('balance cards', () => {
  const nav = { openModal: vi.fn(async () => undefined), profileView: vi.fn(async () => true) };
  const reload = vi.fn(async () => {});

  async function show(
    brand: Brand,
    content: Partial<MainPageContent>,
    { margin = 0, brandPicturesAddress = 'https://store/' } = {},
  ) {
    vi.clearAllMocks();
    TestBed.configureTestingModule({
      providers: [
        provideAppStores(),
        { provide: NavService, useValue: nav },
        { provide: PlatformService, useValue: { width: 375, height: 667 } },
        {
          provide: GLOBAL_WINDOW,
          useValue: {
            location: new URL('https://app/'),
            ORGANIZATION_ID: organizations[brand],
            DEPLOYMENT: { pictureServiceAddress: 'https://sizes/', brandPicturesAddress },
          },
        },
      ],
    });
    const codeTypes = { common_code_type: 1, card_payment_code_type: 3 };
    TestBed.inject(AppSettingsStateService).setData(codeTypes as AppSettings);
    TestBed.inject(StyleStateService).setStyle({ blockBalanceHorizontalMargin: margin });
    await TestBed.inject(BrandCards).load();
    const data = new PageData(content as MainPageContent, async () => content as MainPageContent);
    vi.spyOn(data, 'reload').mockImplementation(reload);
    const fixture = TestBed.createComponent(MainPageBlockCardComponent, {
      bindings: [
        inputBinding('block', signal({ type: 'balance', params: { balance_card_payment_code: true } })),
        inputBinding('data', signal(data)),
      ],
    });
    fixture.detectChanges();
    const host: HTMLElement = fixture.nativeElement;
    return { data, host, find: (selector: string) => host.querySelector<HTMLElement>(selector)!, fixture };
  }

  it.each([
    { margin: 0, height: (375 * 292) / 1240, requested: '0x88' },
    { margin: 16, height: (343 * 292) / 1240, requested: '0x81' },
  ])(
    'the card of fennick fills the screen beside margins of $margin',
    async ({ margin, height, requested }) => {
      const { find } = await show('fennick', { isLoggedIn: false }, { margin });
      const { style } = find('block-card-fennick .fennick-auth-card-content');
      expect(parseFloat(style.height)).toBeCloseTo(height);
      expect(style.backgroundImage).toContain(
        `https://sizes/${requested}/https://store/tmq-upload/brands/fennick/img/authnew1.png`,
      );
    },
  );

  it('a guest logs in on the card of fennick, a buyer reads the bonuses and opens the profile', async () => {
    const { data, find, fixture } = await show('fennick', { isLoggedIn: false });
    const login = find('[role=button]');
    expect(login.ariaLabel).toBe('Войти');
    login.click();
    expect(nav.openModal).toHaveBeenCalledExactlyOnceWith('LoginPage');
    await vi.waitFor(() => expect(reload).toHaveBeenCalledOnce());

    const card = { balance_present: '120', balance_accumulated: 35, balance_action: 0 };
    data.fill({ isLoggedIn: true, card } as unknown as MainPageContent);
    fixture.detectChanges();
    expect(find('.fennick-balance-action').textContent.trim()).toBe('0');
    expect(find('.fennick-balance-value').textContent.trim()).toBe('155');
    find('.fennick-balance-value').click();
    expect(nav.profileView).toHaveBeenCalledOnce();
  });

  it('a build without the brand’s pictures has the default card, on which a guest finds the login', async () => {
    const { find } = await show('fennick', { isLoggedIn: false }, { brandPicturesAddress: '' });
    expect(find('block-card-default .register-button')).not.toBeNull();
  });

  it.each([
    { brand: 'plumeta', sheet: 'OrderCodePage' },
    { brand: 'pelta', sheet: 'OrderCodeTypePage' },
    { brand: 'galvoria', sheet: undefined },
  ] as const)('the code of $brand opens $sheet', async ({ brand, sheet }) => {
    const { find } = await show(brand, { isLoggedIn: true, card: {} });
    find('block-card-default .balance-button-center').click();
    const codes = {
      cardPaymentEnabled: true,
      cardPaymentSelected: false,
      commonCodeEnabled: false,
      codeTypeCommon: 1,
      codeTypePayment: 3,
    };
    expect(nav.openModal.mock.calls).toEqual(sheet ? [[sheet, codes]] : []);
    expect(nav.profileView).toHaveBeenCalledTimes(sheet ? 0 : 1);
  });
});
