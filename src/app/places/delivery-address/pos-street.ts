import { ChangeDetectionStrategy, Component, inject, model, output, signal, viewChild } from '@angular/core';
import { ApiService } from '../../core/api/api-service';
import { OrgService } from '../../core/brands/org-service';
import type { NamedRecord } from '../../core/records/common';
import { Loaded } from '../../core/requests/loaded';
import { VarTextPipe } from '../../core/texts/var-text-pipe';
import { ListField } from '../../ui/form/list-field';

type Street = Pick<NamedRecord, 'name'>;

/** City and street, as the shop's point-of-sale system writes them. Large cities have thousands of streets. */
@Component({
  selector: 'app-pos-street',
  imports: [ListField, VarTextPipe],
  template: `
    @let cityPlaceholder = placeholders.city | var_text;
    <app-list-field
      showsAll
      [chosen]="city()"
      [label]="cityPlaceholder"
      [options]="shown(cities)"
      [placeholder]="cityPlaceholder"
      (opened)="askAgain(cities)"
      (picked)="onCityChanged($event)"
    />
    @if (iikoCity()) {
      @let streetPlaceholder = placeholders.street | var_text;
      <app-list-field
        #streetField
        showsAll
        [chosen]="street()"
        [fits]="beginsWord"
        [label]="streetPlaceholder"
        [options]="shown(streets)"
        [placeholder]="streetPlaceholder"
        (opened)="askAgain(streets)"
        (picked)="onStreetChanged($event)"
      />
    }
  `,
  styles: `
    app-list-field {
      position: relative;
      margin-bottom: var(--app-space-12);
      border: 1px solid var(--app-line-color);
      border-radius: var(--app-radius);

      --app-field-inset: var(--app-space-12);
      --list-height: min(50vh, 20rem);
    }

    app-list-field:focus-within {
      border-color: var(--app-link-color);
    }

    /* The list hangs on the frame. */
    app-list-field.open {
      border-radius: var(--app-radius) var(--app-radius) 0 0;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PosStreet {
  private readonly api = inject(ApiService);

  readonly city = model.required<string>();
  readonly street = model.required<string>();
  readonly streetChosen = output();

  protected readonly placeholders = inject(OrgService).rules.deliversToAuditoriums
    ? {
        city: 'modal.shop.address.countryPlaceholder',
        street: 'modal.shop.address.auditoriumPlaceholder',
      }
    : { city: 'modal.shop.address.cityPlaceholder', street: 'modal.shop.address.streetPlaceholder' };

  protected readonly iikoCity = signal<NamedRecord | undefined>(undefined);
  protected readonly cities = new Loaded(async () => (await this.api.iikoCityList('')).list);
  protected readonly streets = new Loaded<Street[]>(async () => {
    const city = this.iikoCity();
    return city ? (await this.api.iikoStreetList(city.id, '')).list : [];
  });
  private readonly streetField = viewChild<ListField<Street>>('streetField');

  constructor() {
    void this.cities.load();
  }

  /** What didn't come is an empty list. */
  protected shown<Option>(list: Loaded<Option[]>): Option[] | undefined {
    return list.value() ?? (list.failure() && []);
  }

  /** Without its list nothing can be chosen: one that didn't come is asked for again when the guest looks for it. */
  protected askAgain(list: Loaded<unknown>) {
    if (list.failure()) void list.load();
  }

  protected async onCityChanged(city: NamedRecord) {
    this.iikoCity.set(city);
    this.city.set(city.name);
    this.street.set('');
    // Those of the former city would make an address that doesn't exist.
    this.streets.set(undefined);
    await this.streets.load();
    if (this.streets.value() && this.iikoCity() === city) this.streetField()?.focus();
  }

  protected onStreetChanged({ name }: Street) {
    this.street.set(name);
    this.streetChosen.emit();
  }

  /** A word of the name begins like the text: "лен" finds "Ленина" and "улица Ленина", and not "Оленья". */
  protected beginsWord(text: string, { name = '' }: Partial<Street>): boolean {
    return ` ${name.toLowerCase()}`.includes(` ${text.toLowerCase()}`);
  }
}
