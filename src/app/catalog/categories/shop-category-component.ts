/*
 * Shows one category as a button and leads to its products or to an external address when tapped.
 * Name, picture and the choice between them are computed from the inputs, so the template follows
 * when another category is bound. In "retail" the picture comes first, then the name in its place
 * if the brand's rules say so, then an icon; in "list" there is just the name, with an arrow
 * unless the guest is at a table.
 */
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
    <button
      type="button"
      [class]="customerType()"
      [class.head-category-title]="isHeadCategory() && (customerType() === 'list' || isNamePicture())"
      [class.varnel-category]="isNamePicture()"
      (click)="onClick()"
    >
      @if (customerType() === 'retail') {
        <span class="picture app-surface">
          @if (picture(); as address) {
            <img appTilePicture alt="" [src]="address" />
          } @else if (!isNamePicture()) {
            <i class="app-icon-dinner" aria-hidden="true" [class.head-category-title]="isHeadCategory()"></i>
          }
        </span>
        @if (isHeadCategory() && !isNamePicture()) {
          <span class="head-category-title" hidden></span>
        }
      }
      <span class="name" [class.in-picture]="isNamePicture()" [class.varnel-category__text]="isNamePicture()">
        {{ name() }}
      </span>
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
  /** By a class the CSS of brands knows the categories of which the menu consists, and not their parts. */
  readonly isHeadCategory = input(false);

  protected readonly chevron = chevronForward;
  /**
   * Read once when the component is created; a later change of the rule does not reach tiles that
   * exist already.
   */
  private readonly showsNameAsPicture = inject(OrgService).rules.showsCategoryNameAsPicture;
  protected readonly name = computed(() => this.library.cutText(this.category().name, longestName));
  /**
   * When this is falsy, the template falls back to the name or the icon.
   */
  protected readonly picture = computed(() =>
    this.images.resizeCover({
      url: this.category().raw_image_url,
      width: 200,
      height: 200,
      coefficient: 2,
      format: 'jpg',
    }),
  );

  /**
   * With the rule on, a "retail" category without a picture gives true; the same category in a
   * "list", or with a picture, gives false.
   */
  protected readonly isNamePicture = computed(
    () => this.showsNameAsPicture && this.customerType() === 'retail' && !this.picture(),
  );

  protected onClick() {
    const { id, is_external_url, external_url } = this.category();
    // Both the flag and an address are needed. A category that is flagged but has no address opens
    // its product list like any other.
    if (is_external_url && external_url) return this.nav.externalUrl(external_url);
    return this.nav.shopProductList(id);
  }
}
