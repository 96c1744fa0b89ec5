import { booleanAttribute, ChangeDetectionStrategy, Component, input } from '@angular/core';

/**
 * One stamp of a card, or the place where it will be: `<app-stamp glyph="coffee" [filled]="true" />`. It is as wide as
 * there is room for, up to `--stamp-size`.
 */
@Component({
  selector: 'app-stamp',
  template: `<i aria-hidden="true" [class]="'shtamps-icon-' + glyph()"></i>`,
  styleUrl: './app-stamp.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { '[class.filled]': 'filled()', '[class.present]': 'present()' },
})
export class AppStamp {
  /** A drawing of the platform's stamp set. */
  readonly glyph = input.required<string>();
  readonly filled = input(false, { transform: booleanAttribute });
  /** What waits at the end of the card. */
  readonly present = input(false, { transform: booleanAttribute });
}
