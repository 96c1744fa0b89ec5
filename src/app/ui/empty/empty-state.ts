import { ChangeDetectionStrategy, Component, EventEmitter, input, Output } from '@angular/core';
import { VarTextPipe } from '../../core/texts/var-text-pipe';
import { AppButton } from '../button/app-button';

/**
 * Says that there is nothing to show: why, and what the guest can do. The button is there when `(action)` is.
 *
 *     <app-empty-state icon="bag" heading="В корзине пусто" text="Загляните в меню" actionLabel="В меню" (action)="…" />
 *     <app-empty-state heading="Меню не загрузилось" [busy]="retry.busy()" (action)="retry.run(load)" />
 */
@Component({
  selector: 'app-empty-state',
  imports: [AppButton, VarTextPipe],
  template: `
    <i aria-hidden="true" [class]="'app-icon-' + icon()"></i>
    <h2>{{ heading() }}</h2>
    @if (text()) {
      <p>{{ text() }}</p>
    }
    @if (action.observed) {
      <button type="button" appButton [busy]="busy()" (click)="action.emit()">
        {{ actionLabel() || ('global.refreshLabel' | var_text) }}
      </button>
    }
  `,
  styleUrl: './empty-state.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EmptyState {
  readonly heading = input.required<string>();
  readonly text = input('');
  /** An icon of the platform's set: "bag" for `app-icon-bag`. Without it: that something didn't load. */
  readonly icon = input('offline');
  /** Without it the button offers another try. */
  readonly actionLabel = input('');
  readonly busy = input(false);
  // An emitter of the older kind: it knows whether anybody listens.
  @Output() readonly action = new EventEmitter<void>();
}
