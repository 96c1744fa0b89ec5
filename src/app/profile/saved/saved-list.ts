/*
 * Shows saved things as a numbered list with delete buttons, shared by the address and card
 * screens. It changes nothing itself: taps leave as events, and the parent answers with new
 * inputs. Unknown rows without a failure give a placeholder and known rows give the list. A
 * failure is shown below the rows, which stay in view.
 */
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import type { ApiError, Id } from '../../core/records/common';
import { VarTextPipe } from '../../core/texts/var-text-pipe';
import { AppButton } from '../../ui/button/app-button';
import { EmptyState } from '../../ui/empty/empty-state';

/**
 * The id also tracks the row in the template, so it must be unique within a list.
 */
interface SavedRow {
  id: Id;
  label: string;
  /**
   * Without it the row shows the list's common icon. `name` becomes the alternative text of the
   * image.
   */
  picture?: { address: string; name: string };
}

/** What the buyer has saved for their orders: each row can be taken away, and others can be added. */
@Component({
  selector: 'app-saved-list',
  imports: [AppButton, EmptyState, VarTextPipe],
  template: `
    @if (rows(); as rows) {
      <ol class="app-surface">
        @for (row of rows; track row.id) {
          <li [class.leaving]="row.id === removedId()">
            @if (row.picture; as picture) {
              <img [src]="picture.address" [alt]="picture.name" />
            } @else {
              <i aria-hidden="true" [class]="'app-icon-' + icon()"></i>
            }
            <span>{{ $index + 1 }}. {{ row.label }}</span>
            <button
              type="button"
              [attr.aria-label]="('global.deleteLabel' | var_text) + ': ' + row.label"
              [disabled]="removedId() !== null"
              (click)="removed.emit(row.id)"
            >
              <i class="app-icon-delete" aria-hidden="true"></i>
            </button>
          </li>
        } @empty {
          @if (!failure()) {
            <li class="empty">
              <app-empty-state [icon]="icon()" [heading]="emptyText()" [text]="hint()" />
            </li>
          }
        }
      </ol>
      @if (addLabel()) {
        <button type="button" appButton (click)="added.emit()">{{ addLabel() }}</button>
      }
    } @else if (!failure()) {
      <div class="to-come app-surface" role="status" aria-label="Загружаем"></div>
    }
    <!-- At the end, where the buyer looks for what they have just added, and where it moves no row. -->
    @if (failure(); as failure) {
      <app-empty-state
        [heading]="rows()?.length ? 'Список не обновился' : 'Список не загрузился'"
        [text]="failure.error_description ?? ''"
        (action)="retried.emit()"
      />
    }
  `,
  styleUrl: './saved-list.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SavedList {
  /** Nothing until it is known. */
  readonly rows = input.required<SavedRow[] | undefined>();
  /**
   * May come together with rows. With two rows the heading says that the list was not updated;
   * with none, or with unknown rows, that it was not loaded. It also holds back the message for an
   * empty list, which might be untrue then.
   */
  readonly failure = input<ApiError>();
  /**
   * The end of a class name: `card` gives `app-icon-card`. The empty state gets it too.
   */
  readonly icon = input.required<string>();
  readonly emptyText = input.required<string>();
  /** Tells how something gets here when nothing can be added. */
  readonly hint = input('');
  /**
   * An empty label leaves the add button out. With a label it still appears only once the rows are
   * known.
   */
  readonly addLabel = input('');
  /** The row that is being taken away. */
  readonly removedId = input<Id | null>(null);

  /**
   * Only a request: the row stays until the parent passes rows without it. While `removedId` is
   * set all delete buttons are disabled, so no second request can come from here.
   */
  readonly removed = output<Id>();
  readonly added = output<void>();
  /**
   * Comes from the failure message; the parent is expected to load again.
   */
  readonly retried = output<void>();
}
