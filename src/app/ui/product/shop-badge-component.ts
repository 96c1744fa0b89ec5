/*
 * Shows a badge picture only when the badge is active and a layout is given; otherwise just the
 * empty outer element remains. The two layouts differ in the wrapper alone: a row has a class of
 * its own for brand styles to hold on to, a column has none. The brand's CSS doesn't pass through
 * the template but goes to the base class.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { InlineCssComponentBase } from '../../core/styling/inline-css-component-base';

/** The mark over a product's picture ("Новинка"), in the look that the brand has given it. */
@Component({
  selector: 'app-shop-badge',
  template: `
    <div class="badge_element">
      @if (badge_is_active()) {
        @switch (viewType()) {
          @case ('row') {
            <div class="badge-item"><img class="badge_img" [src]="badge_image()" [alt]="badge_name()" /></div>
          }
          @case ('column') {
            <div><img class="badge_img" [src]="badge_image()" [alt]="badge_name()" /></div>
          }
        }
      }
    </div>
  `,
  styles: `
    :host {
      position: absolute;
      z-index: 2;
      top: 5px;
      height: 100%;
    }

    .badge_element,
    .badge_element > div {
      height: 100%;
    }

    .badge_img {
      max-height: 100%;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ShopBadgeComponent extends InlineCssComponentBase {
  /**
   * Undefined counts as not active, so a product without badge data can be bound directly.
   */
  readonly badge_is_active = input<boolean | undefined>(false);
  readonly badge_name = input<string | undefined>('');
  readonly badge_image = input<string | undefined>('');
  readonly badge_style = input<string | undefined>('');
  /** Without a layout there is no picture. */
  readonly viewType = input<'row' | 'column' | undefined>();

  /**
   * Reads the input on each call, so the result is the current style and may be undefined.
   */
  protected inlineCss() {
    return this.badge_style();
  }
}
