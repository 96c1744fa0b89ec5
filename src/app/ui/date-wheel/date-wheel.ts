import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  computed,
  ElementRef,
  inject,
  Injector,
  input,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { IonDatetime } from '@ionic/angular/ion-datetime';
import { IonDatetimeButton } from '@ionic/angular/ion-datetime-button';
import { IonModal } from '@ionic/angular/ion-modal';
import { VarTextPipe } from '../../core/texts/var-text-pipe';
import { SpokenDate } from '../form/spoken-date';

let wheels = 0;

/** Shows a moment, and opens the one card in which another is picked: a calendar for days, else day and time in a wheel. */
@Component({
  selector: 'app-date-wheel',
  imports: [IonDatetime, IonDatetimeButton, IonModal, SpokenDate, VarTextPipe],
  template: `
    <ion-datetime-button [datetime]="id" />
    <ion-modal
      class="modal-standard-date-wheel"
      [attr.aria-label]="label()"
      [keepContentsMounted]="true"
      (didDismiss)="justPicked.set(undefined)"
    >
      <ng-template>
        <ion-datetime
          [id]="id"
          [locale]="'global.locale' | var_text"
          [presentation]="presentation()"
          [preferWheel]="presentation() === 'date-time'"
          [formatOptions]="formatOptions"
          [value]="shown()"
          [min]="min()"
          [max]="max()"
          [isDateEnabled]="isDateEnabled()"
          [hourValues]="hours() || undefined"
          [minuteValues]="minutes() || undefined"
          [firstDayOfWeek]="1"
          [showDefaultButtons]="true"
          [cancelText]="'global.cancelLabel' | var_text"
          [doneText]="'global.selectLabel' | var_text"
          (ionChange)="pick($any($event.detail.value))"
        />
      </ng-template>
    </ion-modal>
  `,
  styles: `
    ion-datetime-button::part(native) {
      min-height: var(--app-touch-size);
      padding: 0 var(--app-space-16);
      border-radius: var(--app-radius);
      background: var(--app-placeholder-color);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DateWheel {
  readonly label = input.required<string>();
  readonly presentation = input<'date' | 'date-time'>('date-time');
  /** Moments are local times without a zone: "2024-05-31T15:30". */
  readonly value = input.required<string>();
  readonly min = input.required<string>();
  readonly max = input.required<string>();
  /** "10,11,12"; empty for all. */
  readonly hours = input('');
  readonly minutes = input('');
  readonly isDateEnabled = input<(day: string) => boolean>(() => true);

  readonly picked = output<string>();

  private readonly injector = inject(Injector);
  private readonly card = viewChild.required(IonModal);
  private readonly wheel = viewChild.required(IonDatetime, { read: ElementRef<HTMLElement> });
  protected readonly justPicked = signal<string | undefined>(undefined);
  protected readonly shown = computed(() => this.justPicked() ?? this.value());
  protected readonly id = `date-wheel-${++wheels}`;
  protected readonly formatOptions = {
    date: { weekday: 'short', day: 'numeric', month: 'long' },
    time: { hour: '2-digit', minute: '2-digit' },
  } as const;

  constructor() {
    afterNextRender(() => {
      const { shadowRoot } = this.wheel().nativeElement;
      new MutationObserver(rollToValues).observe(shadowRoot!, { childList: true, subtree: true });
    });
  }

  open() {
    void this.card().present();
  }

  /**
   * The host may refuse what was picked. A wheel turns back once its card has closed: one that turns meanwhile stops beside
   * the time. A calendar turns its pages only in sight.
   */
  protected pick(value: string) {
    this.justPicked.set(value);
    this.picked.emit(value);
    if (this.presentation() === 'date') {
      afterNextRender(() => this.justPicked.set(undefined), { injector: this.injector });
    }
  }
}

/**
 * Another day has other hours. The kit begins to roll them to where the chosen one stood in the former list, and would
 * take what stands there now. Columns that keep their list may be under the guest's finger.
 */
function rollToValues(changes: MutationRecord[]) {
  const changed = new Set(changes.map(({ target }) => target as HTMLIonPickerColumnElement));
  for (const column of changed) {
    if (column.localName === 'ion-picker-column') void column.scrollActiveItemIntoView();
  }
}
