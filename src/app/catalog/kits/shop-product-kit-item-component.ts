import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';
import { AlertService } from '../../core/dialogs/alert-service';
import { LibraryFunctionsService } from '../../core/formatting/library-functions-service';
import { plainText } from '../../core/formatting/plain-text';
import { ImageService } from '../../core/pictures/image-service';
import type { KitPart, ShopProduct } from '../../core/records/catalog';
import { VarTextPipe } from '../../core/texts/var-text-pipe';
import { VariablesStateService } from '../../core/texts/variables-state-service';
import { paidExtras } from '../../order/products/chosen-kit';
import { AppButton } from '../../ui/button/app-button';
import { TilePicture } from '../../ui/pictures/tile-picture';
import { TruncatePipe } from './truncate-pipe';

/** A dish of a kit with the button that chooses or changes it; without a dish, the empty place. */
@Component({
  selector: 'app-shop-product-kit-item',
  imports: [AppButton, TilePicture, TruncatePipe, VarTextPipe],
  template: `
    <div class="picture">
      @if (picture(); as address) {
        <img appTilePicture alt="" [src]="address" />
      }
    </div>
    @if (product()?.description) {
      <button
        type="button"
        class="about"
        [attr.aria-label]="'Подробнее: ' + product()?.name"
        (click)="openDescription()"
      >
        <span aria-hidden="true">i</span>
      </button>
    }
    <div class="text">
      <h2>{{ product()?.name || placeholder() | truncate: { limit: 30, completeWords: true } }}</h2>
      <p>{{ about() }}</p>
      @for (extra of extras(); track $index) {
        <p class="extra">
          {{ extra.name }} <span>+{{ extra.price }}&nbsp;{{ 'global.currencySign' | var_text }}</span>
        </p>
      }
      <button type="button" appButton [quiet]="!selected()" (click)="buttonClick.emit(product())">
        {{ buttonLabel() }}
      </button>
    </div>
  `,
  styleUrl: './shop-product-kit-item-component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: {
    '[class.product_horizontal]': "view() === 'horizontal'",
    '[class.product_vertical]': "view() === 'vertical'",
    '[class.product_selected]': 'selected()',
  },
})
export class ShopProductKitItemComponent {
  private readonly alerts = inject(AlertService);
  private readonly images = inject(ImageService);
  private readonly library = inject(LibraryFunctionsService);
  private readonly texts = inject(VariablesStateService);
  private readonly truncate = new TruncatePipe();

  readonly product = input<ShopProduct>();
  /** The choice that the dish is, with what is added to it. */
  readonly part = input<KitPart>();
  /** So many characters of its description stand here. Without a number it is the short one, cut between words. */
  readonly longestDescription = input<number>();
  readonly buttonLabel = input('Выбрать');
  readonly placeholder = input('Не выбрано');
  readonly view = input<'horizontal' | 'vertical'>('horizontal');
  readonly selected = input(false);
  readonly buttonClick = output<ShopProduct | undefined>();

  protected readonly picture = computed(() =>
    this.images.resizeCover({ url: this.product()?.image_url, width: 190, height: 170, coefficient: 2 }),
  );

  protected readonly extras = computed(() => paidExtras(this.product(), this.part()));

  /** Some dishes have only one of the two texts. */
  protected readonly about = computed(() => {
    const { short_description: short, description } = this.product() ?? {};
    const longest = this.longestDescription();
    if (longest) return this.library.cutText(plainText(description) || short, longest);
    return this.truncate.transform(short || plainText(description), { limit: 40, completeWords: true });
  });

  protected openDescription() {
    const noText = this.texts.getVariable('global.closeLabel');
    return this.alerts.confirm({ message: this.product()?.description, noText, yesText: '' });
  }
}
