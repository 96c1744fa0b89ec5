import { inject, Injectable } from '@angular/core';
import { GLOBAL_WINDOW } from '../platform/global-window';
import { TabStore } from '../platform/tab-store';
import { SingleFlight } from '../requests/guards';
import { UnderWay } from '../requests/under-way';
import { VariablesStateService } from '../texts/variables-state-service';
import { AlertService } from './alert-service';

const patience = 5000;
const tabKey = 'startedAnewFor';

/**
 * The code of pages, sheets and buttons comes when it is needed. When it can't be had, because the guest has no connection
 * or a new release has taken the place of the app's files, they read the same words whatever they have tapped, and each
 * tap asks for it again.
 */
@Injectable({ providedIn: 'root' })
export class CodeOnDemand {
  private readonly alert = inject(AlertService);
  private readonly tab = inject(TabStore);
  private readonly texts = inject(VariablesStateService);
  private readonly underWay = inject(UnderWay);
  private readonly windowRef = inject(GLOBAL_WINDOW);
  /** One dialog for all that is missing at the moment. */
  private readonly question = new SingleFlight<boolean>();
  /** Where the browser keeps nothing, each start would be the first and lead to the next: there it takes a "yes". */
  private mayStartAnew = this.tab.isLasting;

  /** For a tap, which shows that it waits. Nothing when the code can't be had and the guest has given up. */
  async fetch<Code>(load: () => Promise<Code>): Promise<Code | undefined> {
    try {
      return await this.underWay.until(load());
    } catch (error) {
      console.error('The code behind a tap could not be fetched', error);
      return (await this.isTriedAgain()) ? this.fetch(load) : undefined;
    }
  }

  /** Browsers word it differently. Any other failure of a page has nothing to do with its code. */
  isReason(error: unknown): boolean {
    return error instanceof TypeError && /module/i.test(error.message);
  }

  /**
   * Whether the guest wants another try. Where the app itself can be reached it starts anew instead, and goes on there:
   * once for each page, and once more after each "yes": to Chromium 150 and older, a file that has failed once stays
   * missing until then.
   */
  async isTriedAgain(page = this.windowRef.location.hash.slice(1)): Promise<boolean> {
    if (this.mayStartAnew && this.tab.get(tabKey) !== page && (await this.isAppInReach())) {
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
      if (again) {
        this.mayStartAnew = true;
        this.tab.remove(tabKey);
      }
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
