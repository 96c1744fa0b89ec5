import { afterNextRender, DestroyRef, Directive, ElementRef, inject } from '@angular/core';
import type { GestureDetail } from '@ionic/angular';
import { GestureController } from '@ionic/angular/gesture-controller';
import { IonModalToken } from '@ionic/angular/ion-modal-token';
import { SheetHandle } from './sheet-handle';

/** The part of the visible content by which the sheet must have been dragged down to close. */
const closingShare = 0.2;
/** On the footer a short pull is enough. */
const closingDistanceOnFooter = 50;

/**
 * Lets the guest drag a sheet down by its content: a drag first scrolls the content to its top, then moves the sheet.
 * Stands on the `ion-content` of a sheet's screen; on a page it does nothing.
 */
@Directive({ selector: 'ion-content[appModalSwipeToClose]' })
export class ModalFitContentHeightDirective {
  private readonly content = inject<ElementRef<HTMLIonContentElement>>(ElementRef).nativeElement;
  private readonly modal = inject(IonModalToken, { optional: true });
  private readonly sheet = inject(SheetHandle, { optional: true });
  private readonly destroyRef = inject(DestroyRef);
  private readonly gestures = inject(GestureController);

  constructor() {
    if (this.modal && this.sheet) afterNextRender(() => this.followDrags(this.modal!, this.sheet!));
  }

  private async followDrags(modal: HTMLIonModalElement, sheet: SheetHandle) {
    const wrapper = modal.shadowRoot?.querySelector<HTMLElement>('.modal-wrapper');
    const scrollArea = await this.content.getScrollElement();
    if (!wrapper || this.destroyRef.destroyed) return;

    let isDragging = false;
    let isOnFooter = false;
    let isInsideScroller = false;
    /** How far the finger had moved when the content reached its top. */
    let scrolledDistance = 0;

    // The footer doesn't scroll: a drag that begins there moves the sheet at once.
    const isAtTop = () => isOnFooter || scrollArea.scrollTop <= 0;
    const moveSheet = (distance: number) => (wrapper.style.translate = `0 ${Math.max(0, distance)}px`);

    const start = ({ event }: GestureDetail) => {
      const part = (event.target as Element).closest('ion-content, ion-footer');
      isOnFooter = part?.tagName === 'ION-FOOTER';
      isInsideScroller = !isOnFooter && hasScrollerBelow(scrollArea, event);
      // Everything else, the sheet's own handle above all, follows the finger by itself.
      return part !== null;
    };

    const move = ({ deltaY }: GestureDetail) => {
      if (modal.canDismiss === false || isInsideScroller) return;
      if (!isDragging && !(deltaY > 0 && isAtTop())) {
        scrolledDistance = deltaY;
        return;
      }
      isDragging = true;
      this.content.scrollY = false;
      moveSheet(deltaY - scrolledDistance);
    };

    const end = async ({ deltaY }: GestureDetail) => {
      const isPulledDown = deltaY - scrolledDistance > scrollArea.clientHeight * closingShare && isAtTop();
      const isClosing = isDragging && (isPulledDown || (isOnFooter && deltaY > closingDistanceOnFooter));
      isDragging = false;
      scrolledDistance = 0;
      this.content.scrollY = true;
      if (!isClosing || !(await sheet.close())) moveSheet(0);
    };

    const gesture = this.gestures.create({
      el: wrapper,
      gestureName: 'swipe-down',
      // Above the sheet's own gesture, which gives up when the content was scrolled.
      gesturePriority: 41,
      direction: 'y',
      canStart: start,
      onMove: move,
      onEnd: (detail) => void end(detail),
    });
    gesture.enable();
    this.destroyRef.onDestroy(() => gesture.destroy());
  }
}

/** Whether the finger lies on something that scrolls by itself, such as a field with a long text. */
function hasScrollerBelow(scrollArea: HTMLElement, event: Event): boolean {
  const path = event.composedPath();
  return path
    .slice(0, path.indexOf(scrollArea))
    .filter((part) => part instanceof HTMLElement)
    .some(
      (part) => part.scrollHeight > part.clientHeight && /auto|scroll/.test(getComputedStyle(part).overflowY),
    );
}
