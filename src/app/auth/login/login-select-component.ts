import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import type { CountryInfo } from '../../core/records/buyer';
import { CountryFlag } from './country-flag';

/** In rem: the rows grow with the type. */
const rowHeight = 3.125;
/** From five countries on the rows scroll. */
const mostRows = 4;
const scrollingHeight = 12.8125;

/** The countries for whose phone numbers the platform sends codes. Unfolds below the phone field. */
@Component({
  selector: 'login-select',
  imports: [CountryFlag],
  template: `
    @for (country of countiesInfo(); track country.code) {
      <button type="button" (click)="select(country.code)">
        <app-country-flag [country]="country" />
        <span class="name">{{ country.name }}</span>
        <span class="code">+ {{ country.phone_code }}</span>
      </button>
    }
  `,
  styleUrl: './login-select-component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { '[style.height.rem]': 'height()' },
})
export class LoginSelectComponent {
  readonly countiesInfo = input.required<CountryInfo[]>();
  /** The code of the tapped country, the chosen one included. */
  readonly flagEmit = output<string>();

  protected readonly height = computed(() => {
    const { length } = this.countiesInfo();
    return length > mostRows ? scrollingHeight : length * rowHeight;
  });

  protected select(code: string) {
    this.flagEmit.emit(code);
  }
}
