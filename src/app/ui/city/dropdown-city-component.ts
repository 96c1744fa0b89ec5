import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  ElementRef,
  inject,
  input,
  model,
  signal,
} from '@angular/core';
import { DropdownCityStateService } from '../../core/cities/dropdown-city-state-service';
import { type Id, isSameId, type NamedRecord } from '../../core/records/common';
import { BusyAction } from '../../core/requests/guards';
import { VarTextPipe } from '../../core/texts/var-text-pipe';
import { AppField } from '../form/app-field';
import { FormRow } from '../form/form-row';

/**
 * The row of a form that asks for the buyer's city and proposes those whose names hold what was typed. Only a city of
 * the list can be chosen: when the guest leaves the field, it shows the chosen one.
 */
@Component({
  selector: 'app-dropdown-city',
  imports: [AppField, FormRow, VarTextPipe],
  templateUrl: './dropdown-city-component.html',
  styleUrl: './dropdown-city-component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { class: 'custom-dropdown-city' },
})
export class DropdownCityComponent {
  private readonly destroyRef = inject(DestroyRef);
  private readonly state = inject(DropdownCityStateService);

  readonly cityId = model<Id | null>(null);
  readonly cityIsRequired = input(false, { transform: booleanAttribute });
  readonly canChangeCity = input(false, { transform: booleanAttribute });
  readonly inputPlaceholder = input('');

  private readonly loading = new BusyAction();
  protected readonly typed = signal<string | undefined>(undefined);
  protected readonly cityName = computed(() => this.typed() ?? this.chosenName());
  /** Shown while the guest types. */
  protected readonly cityList = computed(() => {
    const text = this.typed()?.toUpperCase();
    if (text === undefined) return [];
    return this.state.cityList.filter(({ name }) => name.toUpperCase().includes(text));
  });

  constructor() {
    const field = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    // The proposals need room below the field.
    field.addEventListener('focusin', () => field.scrollIntoView({ block: 'center', behavior: 'smooth' }));
    void this.load();
  }

  protected find(text: string) {
    this.typed.set(text);
    // Without the cities nobody could fill in a form that requires one.
    if (!this.state.cityList.length) void this.load();
  }

  protected selectCity({ id }: NamedRecord) {
    this.cityId.set(id);
    this.typed.set(undefined);
  }

  protected leave() {
    const name = this.typed()?.trim().toUpperCase();
    const city = this.cityList().find((proposed) => proposed.name.toUpperCase() === name);
    if (city) this.selectCity(city);
    else this.typed.set(undefined);
  }

  private load() {
    return this.loading.run(() =>
      this.state
        .fetchCityList(this.destroyRef)
        .catch((error: unknown) => console.error('The cities could not be loaded', error)),
    );
  }

  private chosenName(): string {
    return this.state.cityList.find(({ id }) => isSameId(id, this.cityId()))?.name ?? '';
  }
}
