import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { AppStamp } from './app-stamp';

const mostInOneLine = 10;

/**
 * All stamps of a card, the missing ones too. They share one line, or wrap when there are many.
 *
 *     <app-stamp-row logo="coffee" [value]="2" [maxValue]="5" surpriseLogo="surprise1" />
 */
@Component({
  selector: 'app-stamp-row',
  imports: [AppStamp],
  template: `
    @for (isFilled of places(); track $index) {
      <app-stamp [glyph]="logo()" [filled]="isFilled" />
    }
    @if (surpriseLogo(); as glyph) {
      <app-stamp present [glyph]="glyph" [filled]="value() === maxValue()" />
    }
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      gap: var(--app-space-4);
      min-width: min-content;
    }

    :host(.many) {
      flex-wrap: wrap;

      app-stamp {
        flex: none;
        width: 1.75rem;
      }
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
  // The counter beside it says the same in words.
  host: { 'aria-hidden': 'true', '[class.many]': 'maxValue() > mostInOneLine' },
})
export class StampRow {
  readonly logo = input.required<string>();
  readonly value = input.required<number>();
  readonly maxValue = input.required<number>();
  /** The present stands at the end. */
  readonly surpriseLogo = input('');
  /** Cups that were paid ahead: the ones that are left are filled. */
  readonly isDrawnDown = input(false);

  protected readonly mostInOneLine = mostInOneLine;
  protected readonly places = computed(() =>
    Array.from({ length: this.maxValue() }, (_, place) => place < this.value() !== this.isDrawnDown()),
  );
}
