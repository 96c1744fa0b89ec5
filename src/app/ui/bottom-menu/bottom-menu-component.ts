import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { injectForTap } from '../../core/app-state/inject-behind-page';
import { NavService } from '../../core/navigation/nav-service';
import { KeyboardService } from '../../core/platform/keyboard-service';
import { PlatformService } from '../../core/platform/platform-service';
import type { MenuItem } from '../../core/records/start';
import { StyleStateService } from '../../core/settings/style-state-service';
import { NavigationStateService } from '../../actions/menus/navigation-state-service';
import { AppMetricaIdDirective } from '../analytics/app-metrica-id-directive';

/** Two actions lead to the catalogue. */
const pageOf = (action: string | undefined) => (action === 'catalog' ? 'shop' : action);

/**
 * The tab bar at the foot of a page: `<app-bottom-menu action="profile" />`. One item may be raised: a picture that
 * stands out of the bar. Brands style it by its classes.
 */
@Component({
  selector: 'app-bottom-menu',
  imports: [AppMetricaIdDirective],
  templateUrl: './bottom-menu-component.html',
  styleUrl: './bottom-menu-component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { role: 'navigation', 'aria-label': 'Разделы' },
})
export class BottomMenuComponent {
  private readonly actions = injectForTap(
    async () => (await import('../../actions/navigation-action-service')).NavigationActionService,
  );
  private readonly keyboard = inject(KeyboardService);
  private readonly nav = inject(NavService);
  private readonly navigation = inject(NavigationStateService);
  private readonly styleState = inject(StyleStateService);

  /** Action of the item that leads to this page: it is shown as selected. */
  readonly action = input<string>();

  protected readonly isIos = inject(PlatformService).isIos;
  protected readonly items = computed(() => this.navigation.bottomMenuItems);
  protected readonly layout = computed(() => this.styleState.getBottomMenu().icon_type);

  /** All raised items look and act like the last one. */
  protected readonly unusualItem = computed(() =>
    this.items().findLast((item) => item.is_unusual_icon && item.unusual_img),
  );
  protected readonly isKeyboardHidden = computed(() => !this.keyboard.isShowing());

  /** What the brand's CSS says of the raised picture, in the first rule that names it. */
  private readonly ruleOfUnusualIcon = computed(() => {
    const [, rule = ''] = /unusual-icon([^}]*)/.exec(this.styleState.getStyleStateInstance().customCss) ?? [];
    return rule;
  });
  /** Whether the brand's CSS places the raised picture itself. */
  protected readonly unusualIconCustomStyleHasBottom = computed(() =>
    this.ruleOfUnusualIcon().includes('bottom'),
  );
  /** … and says where it begins. */
  protected readonly unusualIconCustomStyleHasTop = computed(() =>
    /[\s;{]top\s*:/.test(this.ruleOfUnusualIcon()),
  );

  protected isSelected(item: MenuItem): boolean {
    return !item.is_unusual_icon && pageOf(item.action) === this.action();
  }

  protected async clickItem(tapped: MenuItem) {
    const item = tapped.is_unusual_icon ? this.unusualItem() : tapped;
    if (!item) return;
    const { action, action_param, title } = item;
    if (action === 'content_item')
      await this.nav.openModal('ContentShowModal', { itemId: action_param ?? '' });
    else (await this.actions())?.doAction({ action, action_param, title });
  }
}
