/*
 * Writes an amount and the brand's currency sign on one line, held together by a non-breaking
 * space. A title adds a caption and a small drawing above it; without one the price stands alone.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import type { Amount } from '../core/records/common';
import { VarTextPipe } from '../core/texts/var-text-pipe';

/** A price in the lists of a table. Some are prices for friends, and for those of the cat. */
@Component({
  selector: 'app-friends-price',
  imports: [VarTextPipe],
  template: `
    @if (title()) {
      <small>{{ title() }}</small>
      <svg viewBox="0 0 14 17" aria-hidden="true">
        <path
          d="M2 1l2.7 2.3a7 7 0 0 1 4.6 0L12 1v5.5a5 5 0 0 1-2 4c2 1 3 3.5 3 6.5H1c0-3 1-5.5 3-6.5a5 5 0 0 1-2-4z"
        />
      </svg>
    }
    {{ price() }}&nbsp;{{ 'global.currencySign' | var_text }}
  `,
  styles: `
    :host {
      white-space: nowrap;
      font-variant-numeric: tabular-nums;
    }

    small {
      display: block;
      color: var(--app-muted-text-color);
      font-size: var(--app-text-caption);
    }

    svg {
      width: 14px;
      height: 17px;
      vertical-align: -2px;
      fill: currentcolor;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FriendsPrice {
  /**
   * Shown just as it is given, so rounding is up to the caller.
   */
  readonly price = input.required<Amount>();
  /**
   * Empty means an ordinary price: caption and drawing hang on this one condition.
   */
  readonly title = input('');
}
