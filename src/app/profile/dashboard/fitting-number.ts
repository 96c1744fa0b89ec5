import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import type { Amount } from '../../core/records/common';

/** A number as large as the text around it, and smaller where it would leave its tile otherwise. */
@Component({
  selector: 'app-fitting-number',
  template: `<span [style.--signs]="signs()">{{ value() }}</span>`,
  styles: `
    :host {
      display: block;
      width: 100%;
      container-type: inline-size;
      font-variant-numeric: tabular-nums;
      font-weight: 700;
      line-height: 1;
    }

    /* No digit is wider than 0.65 of its height. */
    span {
      font-size: min(1em, 100cqi / var(--signs) / 0.65);
      white-space: nowrap;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FittingNumber {
  readonly value = input.required<Amount | undefined>();

  protected readonly signs = computed(() => String(this.value() ?? '0').length);
}
