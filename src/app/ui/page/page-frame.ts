import { booleanAttribute, ChangeDetectionStrategy, Component, input } from '@angular/core';
import { IonBackButton } from '@ionic/angular/ion-back-button';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonTitle } from '@ionic/angular/ion-title';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { RegisteredDeskButtonsComponent } from '../table/registered-desk-buttons-component';
import { RegisteredDeskName } from '../table/registered-desk-name';

/**
 * The frame of a page: title bar with the way back, content that scrolls, and what stays in view above and below it.
 *
 *     <app-page-frame heading="Подарки">
 *       <button end type="button" aria-label="Поиск">…</button>     right in the title bar
 *       <ion-searchbar bar />                                       below the title bar
 *       …
 *       <button footer type="button" appButton>…</button>           at the foot
 *     </app-page-frame>
 */
@Component({
  selector: 'app-page-frame',
  imports: [
    IonBackButton,
    IonButtons,
    IonContent,
    IonFooter,
    IonHeader,
    IonTitle,
    IonToolbar,
    RegisteredDeskButtonsComponent,
    RegisteredDeskName,
  ],
  template: `
    <ion-header class="ion-no-border">
      <ion-toolbar>
        <ion-buttons slot="start"
          ><ion-back-button defaultHref="/main" text="" aria-label="Назад"
        /></ion-buttons>
        <ion-title>
          @if (forOrdering()) {
            <app-registered-desk-name />
          }
          <h1>{{ heading() }}</h1>
        </ion-title>
        <ion-buttons slot="end">
          <ng-content select="[end]" />
          @if (forOrdering()) {
            <app-registered-desk-buttons />
          }
        </ion-buttons>
      </ion-toolbar>
      <ng-content select="[bar]" />
    </ion-header>
    <ion-content><ng-content /></ion-content>
    <ion-footer class="ion-no-border"><ng-content select="[footer]" /></ion-footer>
  `,
  styleUrl: './page-frame.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { class: 'ion-page' },
})
export class PageFrame {
  readonly heading = input.required<string | undefined>();
  /** At a table such a page names it, and lets the guest ask for the bill and leave. */
  readonly forOrdering = input(false, { transform: booleanAttribute });
}
