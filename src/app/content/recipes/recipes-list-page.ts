import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import type { PageData } from '../../core/page-data/page-data';
import type { RecipeCard } from '../../core/records/pages';
import { VarTextPipe } from '../../core/texts/var-text-pipe';
import { EmptyState } from '../../ui/empty/empty-state';
import { PageFrame } from '../../ui/page/page-frame';
import { TilePicture } from '../../ui/pictures/tile-picture';

/** The recipes that the brand has given to the buyer. Each is a picture. */
@Component({
  selector: 'app-recipes-list',
  imports: [EmptyState, PageFrame, TilePicture, VarTextPipe],
  template: `
    <app-page-frame [heading]="'recipeListPage.title' | var_text">
      <div id="recipe-page">
        @for (recipe of list(); track $index) {
          @if (recipe.card_image) {
            <div id="recipe-page-item" class="recipe-container">
              <img appTilePicture alt="Рецепт" class="recipe-img" [src]="recipe.card_image" />
            </div>
          }
        } @empty {
          <app-empty-state icon="cook" heading="Рецептов пока нет" text="Загляните чуть позже" />
        }
      </div>
    </app-page-frame>
  `,
  styles: `
    #recipe-page {
      padding: var(--app-space-16);
    }

    img {
      display: block;
      width: 100%;
      max-height: min(100vw, 500px);
      margin-bottom: var(--app-space-12);
      border-radius: var(--app-radius);
      // A usual shape until the picture brings its own.
      aspect-ratio: auto 1.25;
      object-fit: contain;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RecipesListPage {
  /** From the route. */
  readonly data = input.required<PageData<{ list?: RecipeCard[] }>>();

  protected readonly list = computed(() => this.data().content().list ?? []);
}
