/*
 * Shows the text of the agreement in a sheet with a button that closes it. Heading and content
 * come from text variables, and the content passes through linkyHtmlExt before it is set as HTML.
 * Elements inserted by innerHTML don't get the component's style scope, so the headings inside are
 * reached through ::ng-deep.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { reportVisit } from '../../core/marketing/report-visit';
import { SheetHandle } from '../../core/sheets/sheet-handle';
import { VarTextPipe } from '../../core/texts/var-text-pipe';
import { VarTextReactivePipe } from '../../core/texts/var-text-reactive-pipe';
import { AppButton } from '../../ui/button/app-button';
import { LinkyHtmlExtPipe } from '../../ui/html/linky-html-ext-pipe';
import { SheetFrame } from '../../ui/sheet/sheet-frame';

/** The public offer that a guest accepts by logging in. */
@Component({
  selector: 'app-agreement-page',
  imports: [AppButton, LinkyHtmlExtPipe, SheetFrame, VarTextPipe, VarTextReactivePipe],
  template: `
    <app-sheet-frame [heading]="'agreement.header.title' | var_text_reactive" [spokenClose]="false">
      <div
        class="app-brand-text content"
        [innerHTML]="'agreement.content' | var_text_reactive | linkyHtmlExt"
      ></div>
      <button footer type="button" appButton quiet (click)="dismiss()">
        {{ 'global.closeLabel' | var_text }}
      </button>
    </app-sheet-frame>
  `,
  styles: `
    .content ::ng-deep :is(h1, h2, h3, h4) {
      margin: var(--app-space-24) 0 var(--app-space-8);
      font-size: var(--app-text-body);
      font-weight: 700;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AgreementPage {
  private readonly sheet = inject<SheetHandle<'AgreementPage'>>(SheetHandle);

  constructor() {
    // Runs once for each instance of the page, so every new opening that builds one counts as a
    // visit.
    reportVisit('agreement-modal');
  }

  protected dismiss() {
    // Closes without a result; nothing here waits for the sheet to be gone.
    void this.sheet.close();
  }
}
