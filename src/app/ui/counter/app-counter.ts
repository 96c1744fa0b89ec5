import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  computed,
  effect,
  ElementRef,
  inject,
  input,
  output,
  viewChild,
} from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { add, remove } from 'ionicons/icons';
import { rounded } from '../../core/formatting/hundredths';

/**
 * The stepper: fewer, how many, more.
 *
 *     <app-counter label="Персоны" [(count)]="persons" [min]="1" [max]="20" />
 *     <app-counter [count]="grams" [step]="100" text="300 г" (countChange)="…" />
 *
 * It shows the count that it is given: who refuses a change leaves it as it was.
 */
@Component({
  selector: 'app-counter',
  imports: [IonIcon],
  template: `
    @if (!isSingleButton()) {
      <button
        type="button"
        aria-label="Меньше"
        [attr.data-action]="location() && 'remove-product-button'"
        [attr.data-location]="location()"
        [disabled]="count() <= min()"
        (click)="change(-step())"
      >
        <ion-icon aria-hidden="true" [icon]="icons.less" />
      </button>
      <output
        aria-live="polite"
        [class]="fullClass()"
        [attr.data-location]="location()"
        [attr.data-text]="location() && 'product-amount-' + location()"
        >{{ text() || count() }}</output
      >
    }
    <button
      #more
      type="button"
      aria-label="Больше"
      [class]="fullClass()"
      [attr.data-action]="location() && 'add-product-button'"
      [attr.data-location]="location()"
      [disabled]="count() >= max()"
      (click)="change(step())"
    >
      @if (isSingleButton()) {
        <span class="none">0</span>
      }
      <ion-icon aria-hidden="true" [icon]="icons.more" />
    </button>
  `,
  styleUrl: './app-counter.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { role: 'group', '[attr.aria-label]': 'label() || null' },
})
export class AppCounter {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly more = viewChild.required<ElementRef<HTMLButtonElement>>('more');

  readonly count = input.required<number>();
  readonly countChange = output<number>();
  readonly min = input(0);
  readonly max = input(Infinity);
  readonly step = input(1);
  /** How the count is written when the number alone doesn't say it: "300 г". */
  readonly text = input('');
  /** What is counted, for a screen reader. */
  readonly label = input('');
  /** Where products are counted, for tools that look at the page from outside: "catalog", "cart". */
  readonly location = input<string>();
  /** By which the CSS of brands knows that there can't be more, on the count and the button for more. */
  readonly fullClass = input('');

  /** As long as there is none, one button is enough. */
  readonly compact = input(false, { transform: booleanAttribute });

  protected readonly isSingleButton = computed(() => this.compact() && !this.count());
  protected readonly icons = { less: remove, more: add };

  constructor() {
    effect(() => {
      // The button for fewer takes no more taps, or goes: whoever has pressed it with a keyboard goes on from the other.
      // That stands beside it; a finger leaves the focus behind, too, and nothing may move under it.
      const hasFocus = this.host.contains(document.activeElement);
      if (this.count() <= this.min() && hasFocus) this.focus({ preventScroll: true });
    });
  }

  focus(options?: FocusOptions) {
    this.more().nativeElement.focus(options);
  }

  protected change(difference: number) {
    const changed = rounded(this.count() + difference);
    this.countChange.emit(Math.min(this.max(), Math.max(this.min(), changed)));
  }
}
