import { Injectable, signal } from '@angular/core';

/** Tells the main page to load its data anew: now, or when it is shown next. */
@Injectable({ providedIn: 'root' })
export class MainPageUpdateService {
  private readonly flagToUpdateNow = signal(false);
  private isNeedUpdate = false;

  /** Changes whenever the main page is to reload; the value itself means nothing. */
  get isChangeFlagUpdateNow(): boolean {
    return this.flagToUpdateNow();
  }

  changeFlagToUpdateNow() {
    this.flagToUpdateNow.update((flag) => !flag);
  }

  getIsNeedUpdateLater(): boolean {
    return this.isNeedUpdate;
  }

  setIsNeedUpdateLater(isNeeded: boolean) {
    this.isNeedUpdate = isNeeded;
  }
}
