import { ChangeDetectionStrategy, Component, computed, inject, input, signal } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { chevronForward } from 'ionicons/icons';
import { OrgService } from '../../core/brands/org-service';
import { NavService } from '../../core/navigation/nav-service';
import type { PageData } from '../../core/page-data/page-data';
import { ImageService } from '../../core/pictures/image-service';
import { PlatformService } from '../../core/platform/platform-service';
import type { ContentCategoryReply, ContentListItem } from '../../core/records/pages';
import { aMoment } from '../../core/requests/guards';
import { ShopSettingsStore } from '../../order/settings/shop-settings-store';
import { AppMetricaIdDirective } from '../../ui/analytics/app-metrica-id-directive';
import { EmptyState } from '../../ui/empty/empty-state';
import { SafeHtmlPipe } from '../../ui/html/safe-html-pipe';
import { MessagesButtonComponent } from '../../ui/messages/messages-button-component';
import { PageFrame } from '../../ui/page/page-frame';
import { TilePicture } from '../../ui/pictures/tile-picture';
import { categoryBehind, layoutOf } from './category-layout';

/** As in the style sheet. */
const heightOfCourses = 225;

/** The articles of a category: news, offers, the menu of a venue. */
@Component({
  selector: 'app-content-list',
  imports: [
    AppMetricaIdDirective,
    EmptyState,
    IonIcon,
    MessagesButtonComponent,
    PageFrame,
    SafeHtmlPipe,
    TilePicture,
  ],
  templateUrl: './content-list-page.html',
  styleUrl: './content-list-page.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ContentListPageComponent {
  private readonly images = inject(ImageService);
  private readonly nav = inject(NavService);
  private readonly platform = inject(PlatformService);
  private readonly settings = inject(ShopSettingsStore);
  private readonly rules = inject(OrgService).rules;

  /** From the route. */
  readonly id = input.required<string>();
  readonly data = input.required<PageData<Partial<ContentCategoryReply>>>();

  protected readonly arrow = chevronForward;
  protected readonly captions = this.rules.titlesInGrid;
  protected readonly title = computed(() => this.data().content().category?.title);
  protected readonly list = computed(() => this.data().content().list ?? []);
  protected readonly layout = computed(() => {
    const layout = layoutOf(this.id());
    const isList = layout === 'list' || layout === 'professions';
    return isList && this.settings.is_inverted_materials_list ? 'thumbnails' : layout;
  });

  private loadedImages = 0;
  protected readonly imgWasLoad = signal(false);

  protected async goToItem({ id }: ContentListItem) {
    const category = categoryBehind(id, this.rules.articleMenu);
    if (category) return this.nav.contentList(category);
    const galvoriaDisableImg = this.layout() === 'courses';
    return this.nav.openModal('ContentShowModal', { itemId: id, galvoriaDisableImg });
  }

  protected wide(url: string | undefined): string | null {
    return this.images.resizeCoverW({ url, coefficient: 2 });
  }

  /** A square of half the screen. The higher pictures of courses come in their own shape, or they would be cut twice. */
  protected getResizedUrl(url: string): string | null {
    if (this.layout() === 'courses') {
      return this.images.resizeCoverH({ url, height: heightOfCourses, coefficient: 2 });
    }
    const side = this.platform.width / 2;
    return this.images.resizeCover({ url, width: side, height: side, coefficient: 2 });
  }

  /** They appear together, and wait a moment for the last one. One that can't be had keeps nobody waiting. */
  protected onFinishLoad() {
    if (++this.loadedImages === this.list().filter(({ img }) => img).length) this.imgWasLoad.set(true);
    else setTimeout(() => this.imgWasLoad.set(true), aMoment);
  }
}
