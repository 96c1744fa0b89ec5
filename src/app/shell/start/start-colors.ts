import { inject, Injectable } from '@angular/core';
import type { StyleRecord } from '../../core/records/start';
import { ForgetService } from '../../core/storage/forget-service';
import { StorageService } from '../../core/storage/storage-service';
import { STORAGE_PREFIX } from '../../core/storage/storage-prefix';

/** Keeps the brand's colours for the moment before any code of the app is there: the start page reads them itself. */
@Injectable({ providedIn: 'root' })
export class StartColors {
  private readonly storage = inject(StorageService);
  private readonly key = `${inject(STORAGE_PREFIX)}start-colors`;

  constructor() {
    inject(ForgetService).onForgetOrganization(() => this.storage.remove(this.key));
  }

  keep({ pageBackgroundColor: page, elementBackgroundColor: element }: StyleRecord) {
    if (!page) return;
    this.storage
      .set(this.key, { page, element })
      .catch((error: unknown) => console.warn('The next start begins without colours', error));
  }
}
