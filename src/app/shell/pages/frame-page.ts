import { Component, computed, input } from '@angular/core';
import { IonBackButton } from '@ionic/angular/ion-back-button';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonTitle } from '@ionic/angular/ion-title';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { PageData } from '../../core/page-data/page-data';
import { VarTextPipe } from '../../core/texts/var-text-pipe';
import { RegisteredDeskButtonsComponent } from '../../table-service/registered-desk-buttons-component';
import { RegisteredDeskName } from '../../table-service/registered-desk-name';

interface TitledContent {
  title?: string;
  category?: { title?: string };
}

/** The frame of a page that has no content of its own yet: its title and the way back. */
@Component({
  selector: 'app-frame-page',
  imports: [
    IonBackButton,
    IonButtons,
    IonContent,
    IonHeader,
    IonTitle,
    IonToolbar,
    RegisteredDeskButtonsComponent,
    RegisteredDeskName,
    VarTextPipe,
  ],
  template: `
    <ion-header>
      <ion-toolbar>
        <ion-buttons slot="start"
          ><ion-back-button defaultHref="/main" text="" aria-label="Назад"
        /></ion-buttons>
        <ion-title>
          @if (isForOrdering()) {
            <app-registered-desk-name />
          }
          @if (titleKey(); as key) {
            {{ key | var_text: titleParams() }}
          } @else {
            {{ content()?.category?.title ?? content()?.title }}
          }
        </ion-title>
        @if (isForOrdering()) {
          <app-registered-desk-buttons slot="end" />
        }
      </ion-toolbar>
    </ion-header>
    <ion-content />
  `,
})
export class FramePage {
  /** Without a key the title comes with the page's data. */
  readonly titleKey = input<string>();
  /** At a table such a page names it, and lets the guest leave. */
  readonly isForOrdering = input(false);
  readonly data = input<PageData<TitledContent>>();

  protected readonly content = computed(() => this.data()?.content());
  protected readonly titleParams = computed(() => ({ item: this.content()?.category }));
}
