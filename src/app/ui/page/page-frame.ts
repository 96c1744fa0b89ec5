import { booleanAttribute, ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { IonBackButton } from '@ionic/angular/ion-back-button';
import { IonButton } from '@ionic/angular/ion-button';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonMenuButton } from '@ionic/angular/ion-menu-button';
import { IonTitle } from '@ionic/angular/ion-title';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { chevronBack } from 'ionicons/icons';
import { NavService } from '../../core/navigation/nav-service';
import { NavigationStateService } from '../../actions/menus/navigation-state-service';
import { BottomMenuComponent } from '../bottom-menu/bottom-menu-component';
import { RegisteredDeskButtonsComponent } from '../table/registered-desk-buttons-component';
import { RegisteredDeskName } from '../table/registered-desk-name';

/**
 * The frame of a page: title bar with the way back, content that scrolls, and what stays in view above and below it.
 *
 *     <app-page-frame heading="Подарки">
 *       <button end type="button" aria-label="Поиск">…</button>     right in the title bar
 *       <ion-searchbar bar />                                       below the title bar
 *       …
 *       <div slot="fixed">…</div>                                   over the content, which scrolls below it
 *       <button footer type="button" appButton>…</button>           at the foot
 *     </app-page-frame>
 */
@Component({
  selector: 'app-page-frame',
  imports: [
    BottomMenuComponent,
    IonBackButton,
    IonButton,
    IonButtons,
    IonContent,
    IonFooter,
    IonHeader,
    IonIcon,
    IonMenuButton,
    IonTitle,
    IonToolbar,
    RegisteredDeskButtonsComponent,
    RegisteredDeskName,
  ],
  template: `
    <ion-header class="ion-no-border">
      <ion-toolbar>
        <ion-buttons slot="start">
          @switch (start()) {
            @case ('back') {
              <ion-back-button defaultHref="/main" text="" aria-label="Назад" />
            }
            @case ('main') {
              <ion-button aria-label="Назад" (click)="nav.main()">
                <ion-icon slot="icon-only" aria-hidden="true" [icon]="backIcon" />
              </ion-button>
            }
            @case ('menu') {
              <ion-menu-button menu="left" aria-label="Боковое меню" />
            }
          }
        </ion-buttons>
        <ion-title>
          @if (forOrdering()) {
            <app-registered-desk-name />
          }
          <h1
            [attr.data-location]="headingMark()?.location"
            [attr.data-text]="headingMark()?.text"
            [attr.data-location-qa]="location()"
            [attr.data-text-qa]="location() && 'title'"
          >
            {{ heading() }}
          </h1>
        </ion-title>
        <ion-buttons slot="end">
          <ng-content select="[end]" />
          @if (forOrdering()) {
            <app-registered-desk-buttons />
          }
        </ion-buttons>
      </ion-toolbar>
      <div class="bar"><ng-content select="[bar]" /></div>
    </ion-header>
    <ion-content><ng-content /></ion-content>
    <ion-footer class="ion-no-border"><ng-content select="[footer]" /></ion-footer>
    @if (menuItem(); as action) {
      @if (navigation.showBottomMenu) {
        <app-bottom-menu
          [action]="action"
          [attr.data-location-qa]="location()"
          [attr.data-block-qa]="location() && 'bottommenu'"
        />
      }
    }
  `,
  styleUrl: './page-frame.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { class: 'ion-page', '[class.for-ordering]': 'forOrdering()' },
})
export class PageFrame {
  protected readonly nav = inject(NavService);
  protected readonly navigation = inject(NavigationStateService);

  readonly heading = input.required<string | undefined>();
  /** At a table such a page names it, and lets the guest ask for the bill and leave. */
  readonly forOrdering = input(false, { transform: booleanAttribute });
  /** The way back, the way to the main page whatever came before, or, where the app begins, the side menu. */
  readonly start = input<'back' | 'main' | 'menu'>('back');
  /** Puts the bottom menu below the page: the action of the item that leads here, or "none". */
  readonly menuItem = input<string>();

  /** For tools that look at the page from outside: "brands-page". */
  readonly location = input<string>();
  readonly headingMark = input<{ location: string; text: string }>();

  protected readonly backIcon = chevronBack;
}
