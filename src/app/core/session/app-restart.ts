import { inject, Injectable } from '@angular/core';
import { platformSays } from '../api/platform-words';
import { AlertService } from '../dialogs/alert-service';
import { readJson } from '../outside/read-json';
import { CLOCK } from '../platform/clock';
import { TabStore } from '../platform/tab-store';
import { StorageService } from '../storage/storage-service';
import { VariablesStateService } from '../texts/variables-state-service';
import { AuthService } from './auth-service';

const secondsUntilRestart = 5;
/** A run that ended sooner after a restart was no better than the one before it. */
const restartsInRow = 60_000;

/**
 * For when the app can't go on as it is: it logs out and starts anew, once, whoever asks for it meanwhile. The guest
 * reads why.
 */
@Injectable({ providedIn: 'root' })
export class AppRestart {
  private readonly alert = inject(AlertService);
  private readonly auth = inject(AuthService);
  private readonly now = inject(CLOCK);
  private readonly storage = inject(StorageService);
  private readonly tab = inject(TabStore);
  private readonly texts = inject(VariablesStateService);
  private hasBegun = false;

  /** Some refusals of the platform leave nothing else. True when a restart is on its way. */
  beginAfter(refusal: string | undefined): boolean {
    if (platformSays('the organisation is gone', refusal)) {
      void this.auth.logoutWithReload(this.texts.getVariable('apiHelper.organizationNotExistErrorMessage'));
      return true;
    }
    if (!platformSays('the app has to start clean', refusal)) return false;
    void this.logoutReloadApp(true);
    return true;
  }

  /**
   * Begins once the guest has read the message, or after five seconds. When two restarts in a row haven't helped, only
   * the guest starts another one.
   */
  async logoutReloadApp(clearStorage = false): Promise<void> {
    if (this.hasBegun) return;
    this.hasBegun = true;
    const isAutomatic = this.countRestart() <= 2;
    // A dialog that is taken away settles too.
    const closeDialog = () => isAutomatic && this.alert.removeAllAlerts();
    const timer = setTimeout(closeDialog, secondsUntilRestart * 1000);
    await this.alert.alert(
      this.texts.getVariable('apiHelper.errorLoad.header'),
      this.texts.getVariable(
        isAutomatic ? 'apiHelper.errorLoad.messageAutoReload' : 'apiHelper.errorLoad.message',
      ),
    );
    clearTimeout(timer);
    if (clearStorage) await this.clearStorage();
    await this.auth.logoutWithReload();
  }

  /** How many restarts there were in a row, this one included. Where nobody can count them they are many. */
  private countRestart(): number {
    const now = this.now().getTime();
    const [former = 0, last = 0] = readJson<number[]>(this.tab.get('restarts')) ?? [];
    const count = now - last < restartsInRow ? former + 1 : 1;
    this.tab.set('restarts', JSON.stringify([count, now]));
    return this.tab.isLasting ? count : Infinity;
  }

  /** The restart has to come in any case: until then every call to the platform stays open. */
  private async clearStorage() {
    try {
      await this.storage.clear();
    } catch (error) {
      console.error('The device store could not be cleared', error);
    }
  }
}
