import { Directive, input } from '@angular/core';
import type { Observable } from 'rxjs';

/**
 * Lets the guest drag a sheet down by its content: a drag first scrolls the content to its top, then moves the sheet.
 * Stands on the `ion-content` of a sheet's screen.
 */
@Directive({ selector: '[appModalSwipeToClose]' })
export class ModalFitContentHeightDirective {
  /** Fires when the screen is about to be shown. */
  readonly viewWillEnterEvent = input<Observable<unknown>>();
  readonly autoHeight = input(false);
  readonly recalculateHeight = input<Observable<unknown>>();
  readonly triggerDeltaY = input(20);
  readonly maxHeight = input(90);
  readonly triggerToCloseDeltaY = input(50);
}
