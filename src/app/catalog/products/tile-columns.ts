import { DOCUMENT, inject, Injectable } from '@angular/core';
import { PlatformService } from '../../core/platform/platform-service';

/** Narrower than this a tile has no room for its name and its counter. In sizes of the type, since both grow with it. */
const leastWidth = 7;
/** Beside the tiles and between them, in pixels. */
const gaps = 44;

/** How many products stand beside each other. With large type on a narrow phone each one has a row of its own. */
@Injectable({ providedIn: 'root' })
export class TileColumns {
  private readonly platform = inject(PlatformService);
  /** Read once: each reading has the browser style everything that a page has built so far. */
  private readonly typeSize = parseFloat(getComputedStyle(inject(DOCUMENT).documentElement).fontSize) || 16;

  of(viewType: 'column' | 'row' | undefined): 1 | 2 {
    return viewType === 'column' && this.platform.width >= 2 * leastWidth * this.typeSize + gaps ? 2 : 1;
  }
}
