import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { chevronForward } from 'ionicons/icons';
import { OrgService } from '../../core/brands/org-service';
import { LibraryFunctionsService } from '../../core/formatting/library-functions-service';
import { NavService } from '../../core/navigation/nav-service';
import { ImageService } from '../../core/pictures/image-service';
import type { ShopCategory } from '../../core/records/pages';
import { TilePicture } from '../../ui/pictures/tile-picture';

const longestName = 30;

/** A category of the catalogue: as a picture with its name ("retail"), or as a line of a list. A tap opens it. */
@Component({
  selector: 'app-shop-category',
  imports: [IonIcon, TilePicture],
  template: `
    <button type="button" [class]="customerType()" (click)="onClick()">
      @if (customerType() === 'retail') {
        <span class="picture app-surface">
          @if (picture(); as address) {
            <img appTilePicture alt="" [src]="address" />
          } @else if (!showsNameAsPicture) {
            <i class="app-icon-dinner" aria-hidden="true"></i>
          }
        </span>
      }
      <span class="name" [class.in-picture]="showsNameAsPicture && !picture()">{{ name() }}</span>
      @if (customerType() === 'list' && !isRegisteredDesk()) {
        <ion-icon aria-hidden="true" [icon]="chevron" />
      }
    </button>
  `,
  styleUrl: './shop-category-component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ShopCategoryComponent {
  private readonly images = inject(ImageService);
  private readonly library = inject(LibraryFunctionsService);
  private readonly nav = inject(NavService);

  readonly category = input.required<ShopCategory>();
  readonly customerType = input.required<'retail' | 'list'>();
  /** At a table the lines have no arrow. */
  readonly isRegisteredDesk = input(false);

  protected readonly chevron = chevronForward;
  protected readonly showsNameAsPicture = inject(OrgService).rules.showsCategoryNameAsPicture;
  protected readonly name = computed(() => this.library.cutText(this.category().name, longestName));
  protected readonly picture = computed(() =>
    this.images.resizeCover({
      url: this.category().raw_image_url,
      width: 200,
      height: 200,
      coefficient: 2,
      format: 'jpg',
    }),
  );

  protected onClick() {
    const { id, is_external_url, external_url } = this.category();
    if (is_external_url && external_url) return this.nav.externalUrl(external_url);
    return this.nav.shopProductList(id);
  }
}
