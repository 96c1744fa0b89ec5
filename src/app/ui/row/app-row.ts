import { booleanAttribute, ChangeDetectionStrategy, Component, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { chevronForward } from 'ionicons/icons';

/**
 * One row of a form or an order that leads to a choice: what it is about, and what has been chosen.
 *
 *     <button type="button" appRow icon="time" label="Время" [value]="time()" [invalid]="!time()" (click)="…"></button>
 *
 * Content inside stands below the label: a hint, or what is wrong. In a list of long answers, `stacked` puts each one
 * below its label.
 */
@Component({
  selector: 'button[appRow]',
  imports: [IonIcon],
  template: `
    @if (icon()) {
      <i aria-hidden="true" [class]="'app-icon-' + icon()"></i>
    }
    <span class="text">
      <span class="label">{{ label() }}</span>
      <span class="value">{{ value() }}</span>
      <span class="more"><ng-content /></span>
    </span>
    <ion-icon aria-hidden="true" [icon]="arrow" />
  `,
  styleUrl: './app-row.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { '[class.invalid]': 'invalid()', '[class.stacked]': 'stacked()' },
})
export class AppRow {
  readonly label = input.required<string>();
  readonly value = input<string | null>();
  /** An icon of the platform's set: "time" for `app-icon-time`. */
  readonly icon = input<string>();
  /** The guest has to choose before it goes on. */
  readonly invalid = input(false, { transform: booleanAttribute });
  readonly stacked = input(false, { transform: booleanAttribute });

  protected readonly arrow = chevronForward;
}
