import { ChangeDetectionStrategy, Component, input, model } from '@angular/core';
import { IonSearchbar } from '@ionic/angular/ion-searchbar';
import { SpokenSearch } from '../../ui/form/spoken-search';

/** The search below the title bar. Its text follows half a second after the last key. */
@Component({
  selector: 'app-search-field',
  imports: [IonSearchbar, SpokenSearch],
  template: `
    <ion-searchbar
      enterkeyhint="search"
      [attr.aria-label]="placeholder()"
      [debounce]="500"
      [placeholder]="placeholder()"
      [value]="text()"
      (ionInput)="follow($event.detail.value)"
      (keydown.enter)="leave($event.target)"
    />
  `,
  styles: `
    :host {
      display: block;
      padding: 0 var(--app-space-16) var(--app-space-8);
      background: var(--app-nav-background-color);
      color: var(--app-nav-text-color);
    }

    ion-searchbar {
      min-height: var(--app-touch-size);
      padding: 0;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SearchField {
  readonly text = model('');
  readonly placeholder = input.required<string>();

  /** Blanks alone search for nothing. */
  protected follow(typed: string | null | undefined) {
    this.text.set(typed?.trim() ? typed : '');
  }

  /** The phone's keyboard no longer covers what was found. */
  protected leave(field: EventTarget | null) {
    (field as HTMLInputElement).blur();
  }
}
