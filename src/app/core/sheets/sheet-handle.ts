import type { ModalId, SheetResult } from './sheet-table';

/**
 * What a sheet's own screen closes itself with, whatever lies above or below it:
 *
 *     private readonly sheet = inject<SheetHandle<'LoginPage'>>(SheetHandle);
 *     …
 *     await this.sheet.close(true);
 *
 * A screen that is also shown as a page injects it as optional.
 */
export abstract class SheetHandle<Id extends ModalId = ModalId> {
  /** For a screen that serves several sheets. */
  abstract readonly id: Id;

  /** Ask after every wait: a sheet that the guest has closed opens nothing and reports nothing any more. */
  abstract readonly isClosed: boolean;

  /** Settles when the sheet is gone: with false when it may not be closed now. */
  abstract close(value?: SheetResult<Id>): Promise<boolean>;

  /** Off while the sheet does something that must not be left half done: then nothing closes it. */
  abstract allowClosing(canDismiss: boolean): void;
}
