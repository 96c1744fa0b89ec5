import { DestroyRef, inject, Injectable } from '@angular/core';
import { ApiService } from '../api/api-service';
import { AlertService } from '../dialogs/alert-service';
import type { NamedRecord } from '../records/common';
import { ObservableStateStore } from '../requests/observable-state-store';
import { VariablesStateService } from '../texts/variables-state-service';

/** The cities that a buyer may live in. They are loaded for the first field that asks, and serve the later ones. */
@Injectable({ providedIn: 'root' })
export class DropdownCityStateService extends ObservableStateStore<{ cityList: NamedRecord[] }> {
  private readonly alert = inject(AlertService);
  private readonly api = inject(ApiService);
  private readonly texts = inject(VariablesStateService);

  constructor() {
    super({ cityList: [] });
  }

  get cityList(): NamedRecord[] {
    return this.getProp('cityList');
  }

  /** A failure is shown to the guest, and rejects. */
  async fetchCityList(context: DestroyRef): Promise<void> {
    try {
      await this.runObservable({
        name: 'city-list',
        source: () => this.api.profileCityList(),
        next: ({ city_list }) => this.updateState('cityList', city_list ?? []),
        context,
        isShowLoading: false,
        timeCacheSeconds: 3000,
      });
    } catch (error) {
      void this.alert.error(this.texts.getVariable('global.baseErrorText'));
      throw error;
    }
  }
}
