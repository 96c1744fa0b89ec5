import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { SheetHandle } from '../../core/sheets/sheet-handle';
import { VarTextPipe } from '../../core/texts/var-text-pipe';

/** The way out of a sheet for those who listen to it or use keys: everybody else pulls it down. */
@Component({
  selector: 'app-spoken-close',
  imports: [VarTextPipe],
  template: `
    @if (sheet) {
      <button type="button" (click)="sheet.close()">{{ 'global.closeLabel' | var_text }}</button>
    }
  `,
  styles: `
    button {
      position: absolute;
      z-index: 2;
      top: var(--app-space-8);
      right: var(--app-space-8);
      min-height: var(--app-touch-size);
      padding: 0 var(--app-space-12);
      border-radius: var(--app-radius-small);
      background: var(--app-surface-color);
      color: var(--app-text-color);
      font: inherit;

      &:not(:focus-visible) {
        clip-path: inset(50%);
      }
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SpokenClose {
  /** A screen that is also shown as a page is left like one. */
  protected readonly sheet = inject(SheetHandle, { optional: true });
}
