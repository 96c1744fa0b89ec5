/*
 * Six empty surfaces in a grid that fades in and out. The view type sets both the shape of a
 * surface and, by way of the column count, the custom property that the grid is built from: in two
 * columns they make three rows.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { TileColumns } from './tile-columns';

/** Stand where the tiles of products will be. */
@Component({
  selector: 'app-tile-placeholders',
  template: `
    @for (_ of tiles; track $index) {
      <div class="app-surface"></div>
    }
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--app-space-12);
      grid-template-columns: repeat(var(--columns), 1fr);
      animation: breathe 1.6s ease-in-out infinite alternate;
    }

    div {
      aspect-ratio: 0.6;
    }

    :host(.row) div {
      aspect-ratio: 2;
    }

    @keyframes breathe {
      to {
        opacity: 0.5;
      }
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: {
    'aria-hidden': 'true',
    '[class.row]': "viewType() === 'row'",
    '[style.--columns]': 'columns.of(viewType())',
  },
})
export class TilePlaceholders {
  readonly viewType = input.required<'column' | 'row'>();

  protected readonly columns = inject(TileColumns);
  /**
   * The entries are all undefined, which is why the template tracks them by index.
   */
  protected readonly tiles = Array(6);
}
