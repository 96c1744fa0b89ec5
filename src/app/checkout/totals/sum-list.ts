import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { IonSpinner } from '@ionic/angular/ion-spinner';

export interface Sum {
  title: string;
  value: string | number;
  /** The platform complains about the order. */
  isInvalid?: boolean;
}

/**
 * What an order comes to; the last sum is what is paid. While it is calculated, the former sums keep their places and
 * are seen not to count.
 */
@Component({
  selector: 'app-sum-list',
  imports: [IonSpinner],
  template: `
    <dl [class.waiting]="isCalculating()" [attr.aria-busy]="isCalculating()">
      @for (sum of sums(); track sum.title; let isFirst = $first) {
        <div>
          <dt>{{ sum.title }}</dt>
          <dd [class.invalid]="sum.isInvalid">
            @if (isFirst && isCalculating()) {
              <ion-spinner name="crescent" aria-label="Считаем" />
            } @else {
              {{ sum.value }}
            }
          </dd>
        </div>
      }
    </dl>
  `,
  styles: `
    dl {
      display: flex;
      flex-direction: column;
      gap: var(--app-space-8);
      margin: 0;
    }

    div {
      display: flex;
      align-items: baseline;
      justify-content: space-between;
      gap: var(--app-space-12);
    }

    dt {
      min-width: 0;
      overflow-wrap: break-word;
    }

    dd {
      flex: none;
      margin: 0;
      font-variant-numeric: tabular-nums;
      white-space: nowrap;
      transition: opacity 0.15s;

      &.invalid {
        color: var(--app-danger-color);
      }
    }

    .waiting dd:not(:has(ion-spinner)) {
      opacity: 0.4;
    }

    ion-spinner {
      width: 1em;
      height: 1em;
      vertical-align: -0.125em;
    }

    div:last-child {
      font-size: var(--app-text-title);
      font-weight: 700;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SumList {
  readonly sums = input.required<Sum[]>();
  readonly isCalculating = input(false);
}
