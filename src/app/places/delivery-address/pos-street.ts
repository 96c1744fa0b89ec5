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
import { NewestWins } from '../../core/requests/guards';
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
      [items]="iikoCityList()"
      [loading]="isLoading()"
      [ariaLabel]="placeholders.city | var_text"
      [placeholder]="placeholders.city | var_text"
      [ngModel]="iikoCity()"
      (open)="loadIikoCityList()"
      (ngModelChange)="onCityChanged($event)"
    />
    @if (iikoCity()) {
      <ng-select
        #streets
        class="pos-select"
        appendTo="ion-app"
        bindLabel="name"
        notFoundText="Ничего не нашлось"
        loadingText="Загружаем"
        virtualScroll
        [clearable]="false"
        [items]="iikoStreetList()"
        [ariaLabel]="placeholders.street | var_text"
        [placeholder]="placeholders.street | var_text"
        [searchFn]="searchStreet"
        [ngModel]="iikoStreet()"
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
  private readonly streetRequests = new NewestWins();

  readonly city = model.required<string>();
  readonly street = model.required<string>();
  readonly streetChosen = output();

  protected readonly placeholders = inject(OrgService).rules.deliversToAuditoriums
    ? {
        city: 'modal.shop.address.countryPlaceholder',
        street: 'modal.shop.address.auditoriumPlaceholder',
      }
    : { city: 'modal.shop.address.cityPlaceholder', street: 'modal.shop.address.streetPlaceholder' };

  protected readonly iikoCityList = signal<NamedRecord[]>([]);
  protected readonly iikoCity = signal<NamedRecord | null>(null);
  protected readonly iikoStreetList = signal<Street[]>([]);
  protected readonly iikoStreet = signal<Street | null>(null);
  protected readonly isLoading = signal(false);
  private readonly streetSelect = viewChild<NgSelectComponent>('streets');

  constructor() {
    void this.loadIikoCityList();
  }

  /** Without the cities nothing can be chosen: a list that didn't come is asked for again when the guest looks for it. */
  protected async loadIikoCityList() {
    if (this.iikoCityList().length || this.isLoading()) return;
    this.isLoading.set(true);
    try {
      this.iikoCityList.set((await this.api.iikoCityList('')).list);
    } catch (error) {
      console.warn('The cities of the point-of-sale system could not be loaded', error);
    }
    this.isLoading.set(false);
  }

  protected async onCityChanged(city: NamedRecord) {
    this.iikoCity.set(city);
    this.city.set(city.name);
    this.iikoStreet.set(null);
    this.street.set('');
    if (await this.loadIikoStreetList(city)) this.streetSelect()?.open();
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

  /** False when the list didn't come, or is for a city that isn't chosen any more. */
  private async loadIikoStreetList(city: NamedRecord): Promise<boolean> {
    const isNewest = this.streetRequests.start();
    try {
      const { list } = await this.api.iikoStreetList(city.id, '');
      if (isNewest()) this.iikoStreetList.set(list);
      return isNewest();
    } catch (error) {
      console.warn('The streets of the point-of-sale system could not be loaded', error);
      return false;
    }
  }
}
