import { NgComponentOutlet } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  effect,
  ElementRef,
  inject,
  Injector,
  signal,
  Type,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Title } from '@angular/platform-browser';
import { IonApp } from '@ionic/angular/ion-app';
import { IonMenu } from '@ionic/angular/ion-menu';
import { IonRouterOutlet } from '@ionic/angular/ion-router-outlet';
import { filter, firstValueFrom } from 'rxjs';
import { AppLoadingStateService } from '../core/app-state/app-loading-state-service';
import { AppStateService } from '../core/app-state/app-state-service';
import { BootstrapService } from '../core/app-state/bootstrap-service';
import { CodeOnDemand } from '../core/dialogs/code-on-demand';
import { OutsideLinks } from '../core/navigation/outside-links';
import { PlatformService } from '../core/platform/platform-service';
import { waitAtMost } from '../core/requests/guards';
import { StyleStateService } from '../core/settings/style-state-service';
import { VariablesStateService } from '../core/texts/variables-state-service';
import { AppLoadingService } from '../main-page/loading/app-loading-service';
import { TableOnItsWay } from '../order/table/table-on-its-way';
import { PreloadAfterStart } from './preload-after-start';
import { KeyboardHeight } from './root/keyboard-height';
import { LoginInAllTabs } from './root/login-in-all-tabs';
import { LostPictures } from './root/lost-pictures';
import { SplashScreenFollower } from './root/splash-screen';
import { TableSign } from './root/table-sign';
import { WaitingSign } from './root/waiting-sign';
import { AppStartService } from './start/app-start-service';
import { StartColors } from './start/start-colors';
import { themeCss } from './start/theme';

const patienceWithColors = 50;

const loadSideMenu = async () => (await import('./menus/left-menu')).LeftMenuComponent;

/** The frame of the whole app: the side menu, and the outlet in which every page is shown. */
@Component({
  selector: 'app-root',
  imports: [IonApp, IonMenu, IonRouterOutlet, NgComponentOutlet, TableSign, WaitingSign],
  templateUrl: './app-root.html',
  styleUrl: './app-root.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AppRootComponent {
  private readonly appLoading = inject(AppLoadingService);
  private readonly appState = inject(AppStateService);
  private readonly bootstrap = inject(BootstrapService);
  private readonly code = inject(CodeOnDemand);
  private readonly injector = inject(Injector);
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly keyboard = inject(KeyboardHeight);
  private readonly loading = inject(AppLoadingStateService);
  private readonly loginInAllTabs = inject(LoginInAllTabs);
  private readonly lostPictures = inject(LostPictures);
  /** Listens from the first dialog on. */
  protected readonly outsideLinks = inject(OutsideLinks);
  private readonly preload = inject(PreloadAfterStart);
  private readonly splashScreen = inject(SplashScreenFollower);
  private readonly start = inject(AppStartService);
  private readonly startColors = inject(StartColors);
  private readonly style = inject(StyleStateService);
  private readonly texts = inject(VariablesStateService);
  private readonly title = inject(Title);
  private readonly barOfBrowser = document.querySelector('meta[name=theme-color]');

  private readonly platform = inject(PlatformService);
  protected readonly isWeb = this.platform.isWeb;
  /** The side menu is out of sight: it may come after the first page. */
  protected readonly menu = signal<Type<unknown> | null>(null);
  protected readonly isTableOnItsWay = inject(TableOnItsWay).isAwaited;
  private readonly theme = computed(() => themeCss(this.style.getStyleStateInstance()));

  constructor() {
    this.showName();
    void this.showTheme();
    void this.start.start();
    void this.run();
  }

  /** Whoever opened the menu with a keyboard goes on where they were. */
  protected focusMenuButton() {
    const button = this.host.querySelector('.ion-page:not(.ion-page-hidden) ion-menu-button');
    // The menu holds the focus until it has told everybody that it is closed.
    setTimeout(() => button?.shadowRoot?.querySelector('button')?.focus());
  }

  /** Usually it is there: nobody misses it before it is opened. */
  protected async openMenu() {
    if (!this.menu()) this.menu.set((await this.code.fetch(loadSideMenu)) ?? null);
  }

  private async run() {
    void this.keyboard.start();
    this.splashScreen.start();
    this.lostPictures.start();
    await firstValueFrom(this.appState.readyToLoad());
    // The main page takes the splash screen away itself, once it is there.
    if (!this.appLoading.isMainPageLoading()) this.loading.setSplashScreenState(false);
    this.loginInAllTabs.start();
    await this.preload.fetch(async () => this.menu.set(await loadSideMenu()));
  }

  private showName() {
    this.texts
      .getReactiveVariable('organization.header.title')
      .pipe(filter(Boolean), takeUntilDestroyed())
      .subscribe((name) => this.title.setTitle(name));
  }

  /** One style element, the first inside the root: other screens read the brand's rules from it. */
  private async showTheme() {
    const element = document.createElement('style');
    this.host.prepend(element);
    // A known device has the brand's colours in a moment, and nothing to show before.
    await waitAtMost(patienceWithColors, this.bootstrap.settled());
    const follow = () => {
      const style = this.style.getStyleStateInstance();
      element.textContent = this.theme();
      this.platform.setMaxWidth(style.appMaxWidth);
      this.startColors.keep(style);
      this.barOfBrowser?.setAttribute('content', style.navBackgroundColor ?? '');
    };
    effect(follow, { injector: this.injector });
  }
}
