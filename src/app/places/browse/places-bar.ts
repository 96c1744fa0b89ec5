/*
 * Shows a search field and a two-way toggle, and holds no state beyond what it shares with its
 * parent. Typing and tapping write to the two models, which the parent binds to its own signals;
 * finding the cafés and changing the view is left to the parent.
 */
import { ChangeDetectionStrategy, Component, inject, input, model } from '@angular/core';
import { IonSearchbar } from '@ionic/angular/ion-searchbar';
import { listOutline, locationOutline } from 'ionicons/icons';
import { KeyboardService } from '../../core/platform/keyboard-service';
import { SpokenSearch } from '../../ui/form/spoken-search';
import { ButtonsToggleComponent } from '../../ui/toggle/buttons-toggle-component';

export type PlacesView = 'map' | 'info';

/**
 * Stands over cafés that are shown as a list or on a map: finds them by text, and changes between the two.
 *
 *     <app-places-bar placeholder="улица, название" [(search)]="search" [(view)]="view" />
 */
@Component({
  selector: 'app-places-bar',
  imports: [ButtonsToggleComponent, IonSearchbar, SpokenSearch],
  template: `
    <ion-searchbar
      id="addreses-page-list-search-bar"
      enterkeyhint="search"
      [class.hidden]="withoutSearch()"
      [attr.aria-label]="placeholder()"
      [debounce]="0"
      [placeholder]="placeholder()"
      [value]="search()"
      (ionInput)="search.set($event.detail.value ?? '')"
      (keyup.enter)="keyboard.hide()"
    />
    <app-buttons-toggle id="addreses-page-change" [options]="views" [(value)]="view" />
  `,
  styleUrl: './places-bar.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PlacesBar {
  /**
   * Enter only puts the keyboard away: with no debounce, the search has already followed each
   * input.
   */
  protected readonly keyboard = inject(KeyboardService);

  /**
   * Stays a text even when the field reports null or nothing, as the template then sets ''.
   */
  readonly search = model('');
  readonly view = model.required<PlacesView | undefined>();
  readonly placeholder = input.required<string>();
  /** The field's place stays empty. */
  readonly withoutSearch = input(false);

  /**
   * `as const` keeps the values as 'map' and 'info'; as plain strings they would not fit
   * PlacesView.
   */
  protected readonly views = [
    { value: 'map' as const, icon: locationOutline, spokenLabel: 'На карте' },
    { value: 'info' as const, icon: listOutline, spokenLabel: 'Списком' },
  ];
}
