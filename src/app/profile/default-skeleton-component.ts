/*
 * Draws grey placeholders in a grid of two columns: two fixed lines for the name and phone, then
 * tiles as the input describes them.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';

/**
 * The heights are in pixels. An unpaired narrow tile before a wide one leaves the other half of
 * its row empty.
 */
interface Tile {
  height: number;
  /** It fills a row; others stand in pairs. */
  isWide?: boolean;
}

/** Stands where the profile will be. */
@Component({
  selector: 'app-default-skeleton',
  template: `
    <i class="name"></i>
    <i class="phone"></i>
    @for (tile of tiles(); track $index) {
      <i class="tile" [class.wide]="tile.isWide" [style.height.px]="tile.height"></i>
    }
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: 1fr 1fr;
      gap: var(--app-space-12);
      animation: breathe 1.6s ease-in-out infinite alternate;
    }

    i {
      border-radius: var(--app-radius-small);
      background: var(--app-placeholder-color);
    }

    .name {
      grid-column: 1 / -1;
      width: 50%;
      height: 2rem;
    }

    .phone {
      grid-column: 1 / -1;
      width: 35%;
      height: 1.25rem;
    }

    .tile {
      border-radius: var(--app-radius-large);
    }

    .wide {
      grid-column: 1 / -1;
    }

    @keyframes breathe {
      to {
        opacity: 0.5;
      }
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { role: 'status', 'aria-label': 'Загружаем' },
})
export class DefaultSkeletonComponent {
  /**
   * By default two tiles of 190 pixels share a row and a wide one of 130 lies below. A body with
   * another layout can pass its own list, which replaces this one entirely.
   */
  readonly tiles = input<readonly Tile[]>([{ height: 190 }, { height: 190 }, { height: 130, isWide: true }]);
}
