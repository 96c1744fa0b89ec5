import { inject, Injectable } from '@angular/core';
import { GLOBAL_WINDOW } from '../platform/global-window';
import { TabStore } from '../platform/tab-store';
import { SingleFlight } from '../requests/guards';
import { VariablesStateService } from '../texts/variables-state-service';
import { AlertService } from './alert-service';

const patience = 5000;
const tabKey = 'startedAnewFor';

/**
 * For pages and sheets whose code is fetched when it is needed, and can't be: the guest has no connection, or a new
 * release has taken the place of the app's files.
 */
@Injectable({ providedIn: 'root' })
export class MissingCode {
  private readonly alert = inject(AlertService);
  private readonly tab = inject(TabStore);
  private readonly texts = inject(VariablesStateService);
  private readonly windowRef = inject(GLOBAL_WINDOW);
  /** One dialog for all that is missing at the moment. */
  private readonly question = new SingleFlight<boolean>();

  /** Browsers word it differently. Any other failure of a page has nothing to do with its code. */
  isReason(error: unknown): boolean {
    return error instanceof TypeError && /module/i.test(error.message);
  }

  /**
   * Whether the guest wants another try. Where the app itself can be reached it starts anew instead, once for each page,
   * and goes on there.
   */
  async isTriedAgain(page = this.windowRef.location.hash.slice(1)): Promise<boolean> {
    if (this.tab.get(tabKey) !== page && (await this.isAppInReach())) {
      this.tab.set(tabKey, page);
      this.startAnew(page);
      return false;
    }
    return this.question.run(async () => {
      const again = await this.alert.confirm({
        header: this.texts.getVariable('apiHelper.checkConnectionWarning'),
        noText: this.texts.getVariable('global.closeLabel'),
        yesText: this.texts.getVariable('global.refreshLabel'),
      });
      return again === true;
    });
  }

  private startAnew(page: string) {
    this.windowRef.history.replaceState(null, '', `#${page}`);
    this.windowRef.location.reload();
  }

  private async isAppInReach(): Promise<boolean> {
    try {
      const signal = AbortSignal.timeout(patience);
      return (await fetch(document.baseURI, { cache: 'no-store', signal })).ok;
    } catch {
      return false;
    }
  }
}
