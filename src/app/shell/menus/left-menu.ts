import {
  afterRenderEffect,
  ChangeDetectionStrategy,
  Component,
  computed,
  ElementRef,
  inject,
} from '@angular/core';
import { MenuController } from '@ionic/angular/menu-controller';
import { ImageService } from '../../core/pictures/image-service';
import { PlatformService } from '../../core/platform/platform-service';
import type { MenuItem } from '../../core/records/start';
import { StyleStateService } from '../../core/settings/style-state-service';
import { VarTextPipe } from '../../core/texts/var-text-pipe';
import { NavigationActionService } from '../../actions/navigation-action-service';
import { NavigationStateService } from '../../actions/menus/navigation-state-service';
import { AppMetricaIdDirective } from '../../ui/analytics/app-metrica-id-directive';
import { closeSideMenu } from './close-side-menu';

/** On iOS an action that starts right after the menu has closed meets the rest of its animation. */
const pauseOnIos = 300;

/** The content of the side menu. Brands style it by the ids and classes of its elements. */
@Component({
  selector: 'app-left-menu',
  imports: [AppMetricaIdDirective, VarTextPipe],
  templateUrl: './left-menu.html',
  styleUrl: './left-menu.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LeftMenuComponent {
  private readonly actions = inject(NavigationActionService);
  private readonly images = inject(ImageService);
  private readonly menus = inject(MenuController);
  private readonly navigation = inject(NavigationStateService);
  private readonly platform = inject(PlatformService);
  private readonly styleState = inject(StyleStateService);

  protected readonly items = computed(() => this.navigation.leftMenuItems);
  protected readonly style = computed(() => this.styleState.getStyleStateInstance());
  protected readonly logoImageUrl = computed(() =>
    this.images.resizeContain({
      width: 150,
      height: 150,
      url: this.style().sideMenuLogoImage,
      coefficient: 2,
    }),
  );

  constructor() {
    const menu = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    // The menu is still out of sight. Its icons would be fetched, one by one, when it opens.
    afterRenderEffect(() => {
      this.items();
      menu.querySelectorAll('i').forEach(fetchDrawing);
    });
  }

  protected async onClick({ action, action_param, title }: MenuItem) {
    await closeSideMenu(this.menus);
    const pause = this.platform.isIos ? pauseOnIos : 0;
    setTimeout(() => this.actions.doAction({ action, action_param, title }), pause);
  }
}

function fetchDrawing(icon: Element) {
  const [, address] = /url\("(.+)"\)/.exec(getComputedStyle(icon).maskImage) ?? [];
  if (address) new Image().src = address;
}
