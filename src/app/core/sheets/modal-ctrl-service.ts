import { inject, Injectable } from '@angular/core';
import { SHEET_SCREENS } from './sheet-screens';
import type { ModalId, SheetInputs, SheetResult, SheetSize } from './sheet-table';

export interface SheetOptions {
  /** Whether a tap beside the sheet closes it. */
  backdropDismiss?: boolean | null;
  /** Asked before every way of closing, with the close value and the way ("gesture", "backdrop" …). */
  canDismiss?: boolean | CanDismiss | null;
  showBackdrop?: boolean;
  handle?: boolean;
  /** In place of the size that the sheet usually has. */
  cssClass?: SheetSize;
}

export type CanDismiss = (value?: unknown, role?: string) => Promise<boolean>;

/**
 * Opens sheets. Each id is open once; whoever opened it receives the value it was closed with, and nothing when the
 * guest swiped it away, when it was open already or when it has no screen.
 */
@Injectable({ providedIn: 'root' })
export class ModalCtrlService {
  private readonly screens = inject(SHEET_SCREENS);

  async openModal<Id extends ModalId>(
    id: Id,
    inputs?: SheetInputs<Id>,
    options: SheetOptions = {},
  ): Promise<SheetResult<Id>> {
    return undefined;
  }

  /** Closes the top-most sheet: for the back button. A screen closes itself through its `SheetHandle`. */
  async closeModal(value?: unknown): Promise<void> {}

  /** Takes all sheets away at once, those too that may not be closed. Their openers receive nothing. */
  async removeAllModals(): Promise<void> {}

  getIsOpenStatus(): boolean {
    return false;
  }

  /** The ids of the open sheets, the oldest first. */
  getOpenModals(): readonly ModalId[] {
    return [];
  }

  /** The switch that payment and login screens turn off while they must stay open. */
  setIsCanDismissValue(canDismiss: boolean) {}

  getIsCanDismissValue(): boolean {
    return true;
  }

  /** Gives the top-most sheet the switch's value of this moment. */
  async setClickCanDismiss(): Promise<void> {}

  /** Lets the top-most sheet be dragged down only while its content is scrolled to the top. */
  async setScrollCanDismiss(event: Event): Promise<void> {}
}
