import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  computed,
  ElementRef,
  inject,
  input,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { chevronDown } from 'ionicons/icons';
import { inRows, LongList } from '../long-list/long-list';
import { AppField } from './app-field';

interface ListOption {
  name?: string;
}

let fields = 0;

/**
 * A field whose answer stands in a list: what is typed narrows it, and only an entry of it can be chosen.
 *
 *     <app-list-field showsAll placeholder="Выберите улицу" [options]="streets()" [chosen]="street()" (picked)="…" />
 *
 * The list hangs below the nearest element with a position of its own, as a rule the row of the form.
 */
@Component({
  selector: 'app-list-field',
  imports: [AppField, IonIcon, LongList],
  template: `
    <input
      #field
      appField
      type="text"
      autocomplete="off"
      role="combobox"
      aria-autocomplete="list"
      [id]="fieldId()"
      [attr.aria-controls]="listId"
      [attr.aria-expanded]="isOpen()"
      [attr.aria-label]="label() || null"
      [placeholder]="(showsAll() && chosen()) || placeholder()"
      [readOnly]="fixed()"
      [text]="typed() ?? chosen()"
      (textChange)="find($event)"
      (click)="open()"
      (focus)="open()"
    />
    @if (showsAll()) {
      <ion-icon aria-hidden="true" [icon]="arrow" />
    }
    @if (isOpen()) {
      <!-- A tap must not take the focus from the field: leaving it closes the list. -->
      <div
        role="listbox"
        [id]="listId"
        [class]="['ion-content-scroll-host', listClass()]"
        (mousedown)="$event.preventDefault()"
      >
        <app-long-list [rows]="rows()">
          <ng-template let-option>
            <button
              type="button"
              role="option"
              aria-selected="false"
              tabindex="-1"
              [class]="listClass() && listClass() + '__item'"
              (click)="pick(option)"
            >
              {{ option.name }}
            </button>
          </ng-template>
        </app-long-list>
        @if (!found().length) {
          <p>{{ options() ? 'Ничего не нашлось' : 'Загружаем' }}</p>
        }
      </div>
    }
  `,
  styleUrl: './list-field.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: {
    '[class.open]': 'isOpen()',
    '(focusin)': 'makeRoom()',
    '(focusout)': 'leave($event)',
    '(keydown.arrowdown)': 'move(1, $event)',
    '(keydown.arrowup)': 'move(-1, $event)',
    '(keydown.escape)': 'close($event)',
  },
})
export class ListField<Option extends ListOption> {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly field = viewChild.required<string, ElementRef<HTMLInputElement>>('field', {
    read: ElementRef,
  });

  /** Nothing while they are on their way. */
  readonly options = input.required<readonly Option[] | undefined>();
  /** The name of the chosen one. */
  readonly chosen = input('');
  readonly placeholder = input('');
  /** For a screen reader, where no label leads to the field. */
  readonly label = input('');
  readonly fieldId = input('');
  readonly fixed = input(false);
  /** A tap shows the whole list. Else it is there once something in it fits what was typed. */
  readonly showsAll = input(false, { transform: booleanAttribute });
  readonly fits = input((text: string, { name = '' }: Option) =>
    name.toLowerCase().includes(text.toLowerCase()),
  );
  /** By which the CSS of brands knows the list. */
  readonly listClass = input('');

  readonly picked = output<Option>();
  /** The guest is looking for the list. */
  readonly opened = output();

  protected readonly arrow = chevronDown;
  protected readonly listId = `list-of-field-${++fields}`;
  /** Nothing while the list is closed. */
  protected readonly typed = signal<string | undefined>(undefined);
  protected readonly found = computed(() => {
    const text = this.typed();
    return text === undefined ? [] : (this.options() ?? []).filter((option) => this.fits()(text, option));
  });
  protected readonly rows = computed(() => inRows(this.found(), 1));
  protected readonly isOpen = computed(
    () => this.typed() !== undefined && (this.showsAll() || this.found().length > 0),
  );

  focus() {
    this.field().nativeElement.focus();
  }

  protected open() {
    if (this.showsAll() && this.typed() === undefined) this.find('');
  }

  protected find(text: string) {
    this.typed.set(text);
    this.opened.emit();
  }

  /** Whoever came to the entry with a keyboard goes on from the field. */
  protected pick(option: Option) {
    this.focus();
    this.choose(option);
  }

  /** The list needs room below the field, also above a keyboard. */
  protected makeRoom() {
    this.host.scrollIntoView({ block: 'center', behavior: 'smooth' });
  }

  /** Whoever has written the whole name has chosen. */
  protected leave({ relatedTarget }: FocusEvent) {
    if (this.host.contains(relatedTarget as Node | null)) return;
    const name = this.typed()?.trim().toLowerCase();
    const option = name && this.found().find((found) => found.name?.toLowerCase() === name);
    if (option) this.choose(option);
    else this.typed.set(undefined);
  }

  /** The arrows lead through the list, and back to the field. */
  protected move(step: number, event: Event) {
    event.preventDefault();
    const options = [...this.host.querySelectorAll<HTMLElement>('[role=option]')];
    const next = options[options.findIndex((option) => option === event.target) + step];
    (next ?? this.field().nativeElement).focus();
  }

  protected close(event: Event) {
    if (!this.isOpen()) return;
    // The sheet around it stays.
    event.stopPropagation();
    this.focus();
    this.typed.set(undefined);
  }

  private choose(option: Option) {
    this.typed.set(undefined);
    this.picked.emit(option);
  }
}
