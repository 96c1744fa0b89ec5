/*
 * Starts loading the cities as soon as it is created and keeps them in the injected state service,
 * not in the component. Outside, only the city's id is exchanged, through `cityId`; the name to
 * show is derived from it and the list.
 */
import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  inject,
  input,
  model,
} from '@angular/core';
import { DropdownCityStateService } from '../../core/cities/dropdown-city-state-service';
import { type Id, isSameId } from '../../core/records/common';
import { BusyAction } from '../../core/requests/guards';
import { VarTextPipe } from '../../core/texts/var-text-pipe';
import { FormRow } from '../form/form-row';
import { ListField } from '../form/list-field';

/** The row of a form that asks for the buyer's city and proposes those whose names hold what was typed. */
@Component({
  selector: 'app-dropdown-city',
  imports: [FormRow, ListField, VarTextPipe],
  templateUrl: './dropdown-city-component.html',
  styles: `
    :host {
      position: relative;
      display: block;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { class: 'custom-dropdown-city' },
})
export class DropdownCityComponent {
  private readonly destroyRef = inject(DestroyRef);
  protected readonly state = inject(DropdownCityStateService);

  readonly cityId = model<Id | null>(null);
  readonly cityIsRequired = input(false, { transform: booleanAttribute });
  readonly canChangeCity = input(false, { transform: booleanAttribute });
  readonly inputPlaceholder = input('');

  private readonly loading = new BusyAction();
  /**
   * Empty while the list has no city with this id, which is also the case before the cities have
   * arrived.
   */
  protected readonly cityName = computed(
    () => this.state.cityList.find(({ id }) => isSameId(id, this.cityId()))?.name ?? '',
  );

  constructor() {
    void this.load();
  }

  /** Without the cities nobody could fill in a form that requires one. */
  protected loadMissing() {
    // An empty list counts as missing, whether loading failed or brought no cities; once there are
    // some, nothing is requested again.
    if (!this.state.cityList.length) void this.load();
  }

  private load() {
    // A failed request is logged and ends here, so both callers can drop the promise without an
    // unhandled rejection.
    return this.loading.run(() =>
      this.state
        .fetchCityList(this.destroyRef)
        .catch((error: unknown) => console.error('The cities could not be loaded', error)),
    );
  }
}
