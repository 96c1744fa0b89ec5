/*
 * Offers the countries with the present one marked, and carries out a change when the button is
 * tapped. `CountryChoice` writes the mark into `organizationId`, and `setCountry` compares it with
 * the stored id, asks for confirmation, forgets, stores and reloads, in that order. Each step is
 * awaited, so a refusal or an error leaves the later ones undone.
 */
import { Component, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { AppStateService } from '../../core/app-state/app-state-service';
import { AlertService } from '../../core/dialogs/alert-service';
import { reportVisit } from '../../core/marketing/report-visit';
import { NavService } from '../../core/navigation/nav-service';
import { GLOBAL_WINDOW } from '../../core/platform/global-window';
import { BusyAction } from '../../core/requests/guards';
import { SheetHandle } from '../../core/sheets/sheet-handle';
import { ForgetService } from '../../core/storage/forget-service';
import { VarTextPipe } from '../../core/texts/var-text-pipe';
import { VariablesStateService } from '../../core/texts/variables-state-service';
import { AppButton } from '../../ui/button/app-button';
import { SheetFrame } from '../../ui/sheet/sheet-frame';
import { CountryChoice } from './country-choice';

/** Changes the country of the app. Another one has its own buyers, so everything that was known is forgotten. */
@Component({
  selector: 'app-set-country-modal',
  imports: [AppButton, CountryChoice, SheetFrame, VarTextPipe],
  template: `
    <app-sheet-frame [heading]="'modal.setCountry.header.text' | var_text">
      <app-country-choice
        screen="app-set-country-modal"
        [organizations]="organizations()"
        [(organizationId)]="organizationId"
      />
      <button
        footer
        type="button"
        appButton
        id="app-set-country-modal__button"
        [busy]="change.busy()"
        [disabled]="!organizationId()"
        (click)="change.run(setCountry)"
      >
        {{ 'global.selectLabel' | var_text }}
      </button>
    </app-sheet-frame>
  `,
})
export class SetCountryModalComponent {
  private readonly appState = inject(AppStateService);
  private readonly alert = inject(AlertService);
  private readonly forget = inject(ForgetService);
  private readonly nav = inject(NavService);
  private readonly sheet = inject<SheetHandle<'SetCountryModalComponent'>>(SheetHandle);
  private readonly texts = inject(VariablesStateService);
  private readonly windowRef = inject(GLOBAL_WINDOW);

  /**
   * The empty list lets the sheet be drawn before the organisations arrive.
   */
  protected readonly organizations = toSignal(this.appState.organizations(), { initialValue: [] });
  /**
   * Starts with the present country. A second tap on the marked row makes it empty, which disables
   * the button.
   */
  protected readonly organizationId = signal(this.appState.getOrganizationId());
  protected readonly change = new BusyAction();

  constructor() {
    reportVisit('set-country-modal');
  }

  /**
   * An arrow function in a field, so that `this` still holds when the template passes it to
   * `change.run`.
   */
  protected readonly setCountry = async () => {
    const organizationId = this.organizationId();
    // The same country needs neither a question nor a restart.
    if (organizationId === this.appState.getOrganizationId()) return void this.sheet.close();
    // After a refusal the sheet stays open with the new mark, and nothing has been stored.
    if (!(await this.isConfirmed())) return;

    // Going from 'ru' to 'kz', the data of 'ru' goes first, then 'kz' is stored. The reload must
    // come last, since it ends this page and any work still under way.
    await this.forget.forgetOrganization();
    await this.appState.setOrganizationId(organizationId);
    // `pathname` carries neither query nor fragment, so the app restarts on the same path without
    // them.
    this.nav.urlWithReload(this.windowRef.location.pathname);
  };

  private isConfirmed() {
    // Completes the name of a text: 'header' becomes 'modal.setCountry.confirm.header'.
    const text = (name: string) => this.texts.getVariable(`modal.setCountry.confirm.${name}`);
    return this.alert.confirm({
      header: text('header'),
      message: text('message'),
      noText: text('noText'),
      yesText: text('yesText'),
    });
  }
}
