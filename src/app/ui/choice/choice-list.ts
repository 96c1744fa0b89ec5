import { NgTemplateOutlet } from '@angular/common';
import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  contentChild,
  input,
  model,
  output,
  TemplateRef,
} from '@angular/core';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { SafeHtmlPipe } from '../html/safe-html-pipe';

export interface ChoiceOption<Value> {
  value: Value;
  label: string;
  /** A second line: the address of a café, the number of a card. */
  note?: string;
  /** The same, as the platform has written it. */
  noteHtml?: string;
  /** Stands at the end of the row while there is room: a distance, a price. */
  detail?: string;
  /** An icon of the platform's set: "card" for `app-icon-card`. */
  icon?: string;
  /** A picture in its place: the sign of a bank card. */
  picture?: { address: string; name: string };
  disabled?: boolean;
}

/**
 * The list from which the guest chooses one: a city, a café, a way to pay.
 *
 *     <app-choice-list [options]="cities()" [(chosen)]="cityId" />
 *
 * `chosenChange` tells of another choice, `tapped` of every tap: for lists that close with it. While such a tap is
 * `busy`, its row shows that it works, and the others wait. Until the options are there, the list shows empty rows.
 *
 * A template inside is shown at the end of each row, beside what can be chosen:
 *
 *     <app-choice-list …><ng-template let-option><button type="button" aria-label="Удалить">…</button></ng-template></app-choice-list>
 */
@Component({
  selector: 'app-choice-list',
  imports: [IonSpinner, NgTemplateOutlet, SafeHtmlPipe],
  template: `
    @for (option of options(); track option.value) {
      <li [class]="option.value === chosen() ? 'chosen ' + chosenClass() : ''">
        <button
          type="button"
          [attr.id]="rowId()"
          [attr.aria-pressed]="option.value === chosen()"
          [attr.data-location]="location()"
          [attr.data-action]="action()"
          [disabled]="option.disabled"
          (click)="choose(option.value, $event)"
        >
          @if (option.icon) {
            <i aria-hidden="true" [class]="'app-icon-' + option.icon"></i>
          }
          @if (option.picture; as picture) {
            <img [src]="picture.address" [alt]="picture.name" />
          }
          <span class="text">
            <span class="label">
              {{ option.label }}
              @if (option.note) {
                <small>{{ option.note }}</small>
              }
              @if (option.noteHtml) {
                <small
                  class="app-brand-text"
                  [innerHTML]="option.noteHtml | safeHtml: buttonClasses()"
                ></small>
              }
            </span>
            @if (option.detail) {
              <small>{{ option.detail }}</small>
            }
          </span>
          @if (busy() && option.value === chosen()) {
            <ion-spinner name="crescent" aria-label="Подождите" />
          } @else {
            <span class="mark" aria-hidden="true"></span>
          }
        </button>
        @if (rowEnd(); as template) {
          <ng-container [ngTemplateOutlet]="template" [ngTemplateOutletContext]="{ $implicit: option }" />
        }
      </li>
    }
    @if (!options()) {
      <li class="to-come" role="status" aria-label="Загружаем"></li>
    }
  `,
  styleUrl: './choice-list.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { role: 'list' },
})
export class ChoiceList<Value> {
  readonly options = input.required<readonly ChoiceOption<Value>[] | undefined>();
  readonly chosen = model<Value>();
  readonly tapped = output<Value>();
  readonly busy = input(false, { transform: booleanAttribute });
  /** By which the CSS of brands knows the chosen row. */
  readonly chosenClass = input('');
  /** How outside tools find the rows. */
  readonly location = input<string>();
  readonly action = input<string>();
  /** The same for all rows. */
  readonly rowId = input<string>();
  /** Of buttons in `noteHtml` that mean something to the screen. */
  readonly buttonClasses = input<readonly string[]>([]);

  protected readonly rowEnd = contentChild<TemplateRef<{ $implicit: ChoiceOption<Value> }>>(TemplateRef);

  protected choose(value: Value, { target }: Event) {
    // Whoever taps a phone number in the second line calls there, and has chosen nothing.
    const isCall = !!(target as Element).closest('a[href^="tel:"]');
    if (this.busy() || isCall) return;
    this.chosen.set(value);
    this.tapped.emit(value);
  }
}
