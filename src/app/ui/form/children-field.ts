/*
 * Lists the children by number and lets the buyer add or remove one, without a way to edit an
 * entry in place. A new child comes from a modal, while removal happens at once. Both put a new
 * array into the `children` model, which the host gets through its binding.
 */
import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  model,
} from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addCircleOutline, trashOutline } from 'ionicons/icons';
import { mostChildren } from '../../core/buyer/buyer-form-rules';
import type { ChildInfo } from '../../core/buyer/profile-common-service';
import { DatexPipe } from '../../core/formatting/datex-pipe';
import { NavService } from '../../core/navigation/nav-service';
import { VarTextPipe } from '../../core/texts/var-text-pipe';

/** The buyer's children in a form: `<app-children-field label="Дети" addLabel="Добавить" [(children)]="children" />`. */
@Component({
  selector: 'app-children-field',
  imports: [DatexPipe, IonIcon, VarTextPipe],
  template: `
    <div class="head">
      <h2>
        {{ label() }}
        @if (required()) {
          <span aria-hidden="true">*</span>
        }
      </h2>
      <button
        type="button"
        class="add"
        data-location="child-modal"
        data-action="add-children"
        [class.disabled-style]="isFull()"
        [disabled]="isFull()"
        (click)="add()"
      >
        <ion-icon aria-hidden="true" [icon]="icons.add" />
        {{ addLabel() }}
      </button>
    </div>
    <ol>
      @for (child of children(); track $index) {
        <li>
          <span data-location="profile" data-text="birth-date-children">
            {{ $index + 1 }}. <b>{{ child.name }}</b>
            @if (child.birthDate) {
              ({{ child.birthDate | datex: 'dd.MM.yyyy' }})
            }
          </span>
          <button
            type="button"
            [attr.aria-label]="
              ('global.deleteLabel' | var_text) +
              ' ' +
              (child.name || (child.birthDate | datex: 'dd.MM.yyyy'))
            "
            (click)="remove($index)"
          >
            <ion-icon aria-hidden="true" [icon]="icons.remove" />
          </button>
        </li>
      }
    </ol>
  `,
  styleUrl: './children-field.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ChildrenField {
  private readonly nav = inject(NavService);

  readonly children = model.required<ChildInfo[]>();
  readonly label = input.required<string>();
  readonly addLabel = input.required<string>();
  readonly required = input(false, { transform: booleanAttribute });

  protected readonly icons = { add: addCircleOutline, remove: trashOutline };
  /**
   * Compares with "at least", so a list that arrives longer than the limit also disables the
   * button for adding.
   */
  protected readonly isFull = computed(() => this.children().length >= mostChildren);

  /**
   * The list is read only after the modal has closed, so the child joins the children as they are
   * then. An answer that isn't an object, such as undefined or a string, changes nothing.
   */
  protected async add() {
    const child = await this.nav.openModal('AddChildrenModalComponent');
    if (typeof child === 'object') this.children.update((children) => [...children, child]);
  }

  /**
   * Counts from 0, while the row shows one more: the button in row 2 passes 1, and of three
   * children the first and the third stay. `toSpliced` returns a copy; a signal compares by
   * identity and wouldn't notice an array changed in place.
   */
  protected remove(position: number) {
    this.children.update((children) => children.toSpliced(position, 1));
  }
}
