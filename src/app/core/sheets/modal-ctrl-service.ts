import { inject, Injectable, Injector, runInInjectionContext, signal, Type, untracked } from '@angular/core';
import type { ModalOptions } from '@ionic/angular';
import { CodeOnDemand } from '../dialogs/code-on-demand';
import { describeSheet } from './describe-sheet';
import { growWithContent } from './grow-with-content';
import { Overlays } from './overlays';
import { SheetHandle } from './sheet-handle';
import { SHEET_SCREENS, SheetScreen } from './sheet-screens';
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

/** How every sheet opens that is no pop-up. */
const comingFromBelow: Partial<ModalOptions> = {
  breakpoints: [0, 1],
  initialBreakpoint: 1,
  backdropBreakpoint: 0,
  // With a single height a tap on the handle has nothing to do.
  handleBehavior: 'none',
};

/**
 * Opens sheets. Each id is open once; whoever opened it receives the value it was closed with, and nothing when the
 * guest swiped it away, when it was open already or when it has no screen.
 */
@Injectable({ providedIn: 'root' })
export class ModalCtrlService {
  private readonly overlays = inject(Overlays);
  private readonly screens = inject(SHEET_SCREENS);
  private readonly injector = inject(Injector);
  private readonly code = inject(CodeOnDemand);
  /** The oldest first. A sheet stands here from the moment it was asked for, so that a second tap opens no second one. */
  private readonly openSheets = signal<OpenSheet[]>([]);
  private readonly isCanDismissValue = signal(true);

  async openModal<Id extends ModalId>(
    id: Id,
    inputs?: SheetInputs<Id>,
    options: SheetOptions = {},
  ): Promise<SheetResult<Id>> {
    const screen = this.screens[id];
    const isOpen = untracked(this.openSheets).some((sheet) => sheet.id === id);
    if (!screen || isOpen) return undefined;

    const sheet = new OpenSheet(id);
    this.openSheets.update((sheets) => [...sheets, sheet]);
    try {
      const component = await this.loadScreen(screen);
      if (!component || !this.isOpen(sheet)) return undefined;
      return (await this.show(sheet, component, inputs, {
        ...options,
        cssClass: options.cssClass ?? screen.size,
      })) as SheetResult<Id>;
    } finally {
      sheet.isClosed = true;
      this.openSheets.update((sheets) => sheets.filter((other) => other !== sheet));
    }
  }

  /**
   * Closes the top-most sheet: for the back button. A screen closes itself through its `SheetHandle`. False when no
   * sheet is on top: a date field, for example, opens a wheel of the kit's own above it.
   */
  async closeModal(value?: unknown): Promise<boolean> {
    const sheet = untracked(this.openSheets).at(-1);
    if (!sheet || sheet.element !== (await (await this.overlays.sheets()).getTop())) return false;
    await sheet.close(value);
    return true;
  }

  /** Takes all sheets away at once, those too that may not be closed. Their openers receive nothing. */
  async removeAllModals(): Promise<void> {
    const sheets = untracked(this.openSheets).toReversed();
    this.openSheets.set([]);
    for (const sheet of sheets) await sheet.remove();
  }

  /**
   * For what takes the place of the open sheets, but has still to come: the returned function closes them as if swiped
   * away, and settles when they are. It leaves them when the guest has opened another one above them since.
   */
  closeLater(): () => Promise<void> {
    const covered = untracked(this.openSheets);
    return async () => {
      const sheets = untracked(this.openSheets).toReversed();
      if (!sheets.every((sheet) => covered.includes(sheet))) return;
      // The last one to hold the page gives it back to screen readers. Closing together, none would be the last.
      sheets.slice(0, -1).forEach((sheet) => sheet.letGoOfPage());
      await Promise.all(sheets.map((sheet) => sheet.close()));
    };
  }

  getIsOpenStatus(): boolean {
    return this.openSheets().length > 0;
  }

  /** The ids of the open sheets, the oldest first. */
  getOpenModals(): ModalId[] {
    return this.openSheets().map((sheet) => sheet.id);
  }

  /** The switch that payment and login screens turn off while they must stay open. */
  setIsCanDismissValue(canDismiss: boolean) {
    this.isCanDismissValue.set(canDismiss);
  }

  getIsCanDismissValue(): boolean {
    return this.isCanDismissValue();
  }

  private isOpen(sheet: OpenSheet): boolean {
    return untracked(this.openSheets).includes(sheet);
  }

  private async loadScreen({ load }: SheetScreen): Promise<Type<unknown> | undefined> {
    const loaded = await this.code.fetch(() =>
      Promise.all([runInInjectionContext(this.injector, load), this.overlays.sheets()]),
    );
    return loaded?.[0];
  }

  private async show(sheet: OpenSheet, component: Type<unknown>, inputs: object = {}, options: SheetOptions) {
    const { showBackdrop = true, handle = true, backdropDismiss, canDismiss, cssClass } = options;
    const controller = await this.overlays.sheets();
    const element = await controller.create({
      component,
      componentProps: { ...inputs },
      injector: Injector.create({
        providers: [{ provide: SheetHandle, useValue: sheet }],
        parent: this.injector,
      }),
      ...(cssClass !== 'pop-up' && comingFromBelow),
      showBackdrop,
      handle,
      backdropDismiss: backdropDismiss ?? true,
      canDismiss: canDismiss ?? true,
      cssClass,
    });
    if (!this.isOpen(sheet)) return element.remove();

    sheet.element = element;
    const dismissal = element.onWillDismiss();
    const presented = element.present();
    if (cssClass === 'auto-height') growWithContent(element);
    await presented;
    describeSheet(element);
    const { data } = await dismissal;
    // What moves out takes no taps: other rows slide under the finger. Its frame keeps them from the page below.
    element.firstElementChild?.toggleAttribute('inert', true);
    // The sheet below may close while this one moves out.
    sheet.letGoOfPage();
    return data;
  }
}

class OpenSheet extends SheetHandle {
  element?: HTMLIonModalElement;
  override isClosed = false;

  constructor(readonly id: ModalId) {
    super();
  }

  override async close(value?: unknown): Promise<boolean> {
    return (await this.element?.dismiss(value)) ?? false;
  }

  override allowClosing(canDismiss: boolean) {
    if (this.element) this.element.canDismiss = canDismiss;
  }

  /** The last sheet that holds the page gives it back to screen readers. */
  letGoOfPage() {
    if (!this.element) return;
    this.element.focusTrap = false;
    // The kit notes that only with the next frame. Until then it would take back the focus that an opener sets.
    this.element.classList.add('ion-disable-focus-trap');
  }

  async remove(): Promise<void> {
    if (!this.element) return;
    this.element.canDismiss = true;
    this.element.animated = false;
    await this.element.dismiss();
  }
}
