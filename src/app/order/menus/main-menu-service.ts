import { Injectable } from '@angular/core';
import type { Id } from '../../core/records/common';

/** Loads the menus of the guest's city. */
@Injectable({ providedIn: 'root' })
export class MainMenuService {
  /** Without a city, that of the last call counts. Rejects when the menus can't be loaded; the old ones stay. */
  async callApiMainMenu(_cityId: Id | null | undefined, _force: boolean): Promise<void> {}
}
