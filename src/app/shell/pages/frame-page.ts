import { Component, computed, input } from '@angular/core';
import { IonBackButton, IonButtons, IonContent, IonHeader, IonTitle, IonToolbar } from '@ionic/angular';
import { PageData } from '../../core/page-data/page-data';
import { VarTextPipe } from '../../core/texts/var-text-pipe';

interface TitledContent {
  title?: string;
  category?: { title?: string };
}

/** The frame of a page that has no content of its own yet: its title and the way back. */
@Component({
  selector: 'app-frame-page',
  imports: [IonBackButton, IonButtons, IonContent, IonHeader, IonTitle, IonToolbar, VarTextPipe],
  template: `
    <ion-header>
      <ion-toolbar>
        <ion-buttons slot="start"><ion-back-button defaultHref="/main" text="" /></ion-buttons>
        <ion-title>
          @if (titleKey(); as key) {
            {{ key | var_text: titleParams() }}
          } @else {
            {{ content()?.category?.title ?? content()?.title }}
          }
        </ion-title>
      </ion-toolbar>
    </ion-header>
    <ion-content />
  `,
})
export class FramePage {
  /** Without a key the title comes with the page's data. */
  readonly titleKey = input<string>();
  readonly data = input<PageData<TitledContent>>();

  protected readonly content = computed(() => this.data()?.content());
  protected readonly titleParams = computed(() => ({ item: this.content()?.category }));
}
