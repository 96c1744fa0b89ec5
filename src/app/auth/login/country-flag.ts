/*
 * Shows a country's picture, and falls back to its code when there is no address or the picture
 * fails to load. The error event stores the failed address, which switches the template to the
 * other branch.
 */
import { ChangeDetectionStrategy, Component, input, signal } from '@angular/core';
import type { CountryInfo } from '../../core/records/buyer';

/** The flag of a country, or its two letters where there is no picture to be had. */
@Component({
  selector: 'app-country-flag',
  template: `
    @let address = country().image_url;
    @if (address && address !== missing()) {
      <img alt="flag" width="30" height="30" [src]="address" (error)="missing.set(address)" />
    } @else {
      <span aria-hidden="true">{{ country().code }}</span>
    }
  `,
  styles: `
    :host {
      display: grid;
      flex: none;
      place-items: center;
      width: 30px;
      height: 30px;
      font-size: 16px;
      font-weight: 600;
    }

    img {
      object-fit: contain;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CountryFlag {
  readonly country = input.required<CountryInfo>();

  /**
   * Holds the address that failed, not a mere flag, so a country with another address still gets
   * its picture tried.
   */
  protected readonly missing = signal('');
}
