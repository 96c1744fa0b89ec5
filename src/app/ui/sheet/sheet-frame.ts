import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { ModalFitContentHeightDirective } from '../../core/sheets/modal-fit-content-height-directive';
import { SpokenClose } from './spoken-close';

/**
 * The frame of a sheet of a fixed height: title, content that scrolls, and what stays in view above and below it:
 *
 *     <app-sheet-frame heading="…">
 *       <app-places-bar bar />
 *       …
 *       <button footer type="button" appButton>…</button>
 *     </app-sheet-frame>
 *
 * What has `slot="fixed"`, such as a map, lies behind the content.
 */
@Component({
  selector: 'app-sheet-frame',
  imports: [IonContent, IonFooter, ModalFitContentHeightDirective, SpokenClose],
  template: `
    <ng-content select="[bar]" />
    <ion-content appModalSwipeToClose>
      <ng-content select="[slot=fixed]" />
      <main>
        @if (spokenClose()) {
          <app-spoken-close />
        }
        @if (heading()) {
          <h1
            [id]="headingId()"
            [attr.data-location]="headingMark()?.location"
            [attr.data-text]="headingMark()?.text"
          >
            @if (icon()) {
              <i aria-hidden="true" [class]="'app-icon-' + icon()"></i>
            }
            {{ heading() }}
          </h1>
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
  /** An icon of the platform's set: "card" for `app-icon-card`. */
  readonly icon = input<string>();
  readonly headingId = input('');
  /** How outside tools find the heading. */
  readonly headingMark = input<{ location: string; text: string }>();
  /** Off where the sheet has a button of its own that closes it, or has to stay. */
  readonly spokenClose = input(true);
}
