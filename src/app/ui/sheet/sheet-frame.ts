import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { ModalFitContentHeightDirective } from '../../core/sheets/modal-fit-content-height-directive';

/**
 * The frame of a sheet of a fixed height: title, content that scrolls, and below it what stays in view:
 *
 *     <app-sheet-frame heading="…">
 *       …
 *       <button footer type="button" appButton>…</button>
 *     </app-sheet-frame>
 */
@Component({
  selector: 'app-sheet-frame',
  imports: [IonContent, IonFooter, ModalFitContentHeightDirective],
  template: `
    <ion-content appModalSwipeToClose>
      <main>
        @if (heading()) {
          <h1 [id]="headingId()">{{ heading() }}</h1>
        }
        <ng-content />
      </main>
    </ion-content>
    <ion-footer class="ion-no-border">
      <ng-content select="[footer]" />
    </ion-footer>
  `,
  styleUrl: './sheet-frame.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SheetFrame {
  readonly heading = input.required<string>();
  readonly headingId = input('');
}
