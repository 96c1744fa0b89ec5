import { ChangeDetectionStrategy, Component, computed, inject, output } from '@angular/core';
import { VariablesStateService } from '../core/texts/variables-state-service';
import { EmptyState } from '../ui/empty/empty-state';

/** In place of the profile, when nothing is known of it and nothing comes. */
@Component({
  selector: 'app-error-page',
  imports: [EmptyState],
  template: `
    <app-empty-state
      [heading]="heading()"
      [text]="message()"
      [actionLabel]="actionLabel()"
      (action)="retried.emit()"
    />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ErrorPageComponent {
  private readonly texts = inject(VariablesStateService);

  readonly retried = output<void>();

  protected readonly heading = computed(() => this.text('title'));
  protected readonly message = computed(() => `${this.text('checkConnection')} ${this.text('sorryText')}`);
  protected readonly actionLabel = computed(() => this.text('tryAgain'));

  /** The lines break where there is room for them, and not where the text says. */
  private text(name: string): string {
    return this.texts.getVariable(`errorPageOffline.${name}`).replace(/\s*<br\s*\/?>\s*/gi, ' ');
  }
}
