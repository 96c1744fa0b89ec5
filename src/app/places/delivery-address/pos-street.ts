import {
  ChangeDetectionStrategy,
  Component,
  inject,
  model,
  output,
  signal,
  viewChild,
  ViewEncapsulation,
} from '@angular/core';
import { FormsModule } from '@angular/forms';
import { NgSelectComponent } from '@ng-select/ng-select';
import { ApiService } from '../../core/api/api-service';
import { OrgService } from '../../core/brands/org-service';
import type { NamedRecord } from '../../core/records/common';
import { Loaded } from '../../core/requests/loaded';
import { VarTextPipe } from '../../core/texts/var-text-pipe';

type Street = Pick<NamedRecord, 'name'>;

/** City and street, as the shop's point-of-sale system writes them. Large cities have thousands of streets. */
@Component({
  selector: 'app-pos-street',
  imports: [FormsModule, NgSelectComponent, VarTextPipe],
  template: `
    <ng-select
      class="pos-select"
      appendTo="ion-app"
      bindLabel="name"
      notFoundText="Ничего не нашлось"
      loadingText="Загружаем"
      [clearable]="false"
      [items]="cities.value() ?? []"
      [loading]="!cities.value() && !cities.failure()"
      [ariaLabel]="placeholders.city | var_text"
      [placeholder]="placeholders.city | var_text"
      [ngModel]="iikoCity()"
      (open)="askAgain(cities)"
      (ngModelChange)="onCityChanged($event)"
    />
    @if (iikoCity()) {
      <ng-select
        #streetSelect
        class="pos-select"
        appendTo="ion-app"
        bindLabel="name"
        notFoundText="Ничего не нашлось"
        loadingText="Загружаем"
        virtualScroll
        [clearable]="false"
        [items]="streets.value() ?? []"
        [loading]="!streets.value() && !streets.failure()"
        [ariaLabel]="placeholders.street | var_text"
        [placeholder]="placeholders.street | var_text"
        [searchFn]="searchStreet"
        [ngModel]="iikoStreet()"
        (open)="askAgain(streets)"
        (ngModelChange)="onStreetChanged($event)"
      />
    }
  `,
  styleUrl: './pos-street.scss',
  encapsulation: ViewEncapsulation.None,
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

  protected readonly iikoCity = signal<NamedRecord | null>(null);
  protected readonly iikoStreet = signal<Street | null>(null);
  protected readonly cities = new Loaded(async () => (await this.api.iikoCityList('')).list);
  protected readonly streets = new Loaded<Street[]>(async () => {
    const city = this.iikoCity();
    return city ? (await this.api.iikoStreetList(city.id, '')).list : [];
  });
  private readonly streetSelect = viewChild<NgSelectComponent>('streetSelect');

  constructor() {
    void this.cities.load();
  }

  /** Without its list nothing can be chosen: one that didn't come is asked for again when the guest looks for it. */
  protected askAgain(list: Loaded<unknown>) {
    if (list.failure()) void list.load();
  }

  protected async onCityChanged(city: NamedRecord) {
    this.iikoCity.set(city);
    this.city.set(city.name);
    this.iikoStreet.set(null);
    this.street.set('');
    // Those of the former city would make an address that doesn't exist.
    this.streets.set(undefined);
    await this.streets.load();
    if (this.streets.value() && this.iikoCity() === city) this.streetSelect()?.open();
  }

  protected onStreetChanged(street: Street) {
    this.iikoStreet.set(street);
    this.street.set(street.name);
    this.streetChosen.emit();
  }

  /** A word of the name begins like the text: "лен" finds "Ленина" and "улица Ленина", and not "Оленья". */
  protected searchStreet(text: string, { name }: Partial<Street>): boolean {
    return ` ${name?.toLowerCase() ?? ''}`.includes(` ${text.toLowerCase()}`);
  }
}
