import { booleanAttribute, ChangeDetectionStrategy, Component, input } from '@angular/core';
import { IonSpinner } from '@ionic/angular/ion-spinner';

/**
 * The large button of a form or sheet: `<button type="button" appButton [busy]="save.busy()">…</button>`. While it is
 * busy it can't be pressed, keeps its width and shows that it works.
 */
@Component({
  selector: 'button[appButton]',
  imports: [IonSpinner],
  template: `
    <span class="label"><ng-content /></span>
    @if (busy()) {
      <ion-spinner name="crescent" aria-hidden="true" />
    }
  `,
  styleUrl: './app-button.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: {
    '[disabled]': 'disabled() || busy()',
    '[class.busy]': 'busy()',
    '[class.quiet]': 'quiet()',
    '[attr.aria-busy]': 'busy() || null',
  },
})
export class AppButton {
  readonly busy = input(false);
  readonly disabled = input(false, { transform: booleanAttribute });
  /** For the second choice beside the main button. */
  readonly quiet = input(false, { transform: booleanAttribute });
}
