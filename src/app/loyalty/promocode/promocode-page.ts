/*
 * Sends a promo code to the platform and leads the buyer to the main page once it is accepted. One
 * signal both locks the field and marks the button as busy: it is set before the request and
 * released only by a failure, so the buyer can correct the code and try again. After a success the
 * message has to be closed before the page changes.
 */
import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  inject,
  signal,
  viewChild,
} from '@angular/core';
import { ApiService } from '../../core/api/api-service';
import { AlertService } from '../../core/dialogs/alert-service';
import { NavService } from '../../core/navigation/nav-service';
import { VarTextPipe } from '../../core/texts/var-text-pipe';
import { VariablesStateService } from '../../core/texts/variables-state-service';
import { AppMetricaIdDirective } from '../../ui/analytics/app-metrica-id-directive';
import { AppButton } from '../../ui/button/app-button';
import { AppField } from '../../ui/form/app-field';
import { MessagesButtonComponent } from '../../ui/messages/messages-button-component';
import { PageFrame } from '../../ui/page/page-frame';

/** The page has to stand still before the phone's keyboard can rise. */
const pauseBeforeFocus = 300;

/** The buyer enters a promo code that is good without an order. */
@Component({
  selector: 'app-promocode-page',
  imports: [AppButton, AppField, AppMetricaIdDirective, MessagesButtonComponent, PageFrame, VarTextPipe],
  template: `
    <app-page-frame [heading]="'promocodePage.title' | var_text">
      <app-messages-button end appMetricaId="message-button-click" />
      <form (submit)="applyPromocode($event)">
        <div class="field app-surface">
          <i class="app-icon-promokod" aria-hidden="true"></i>
          @let placeholder = 'promocodePage.input.placeholder' | var_text;
          <input
            #field
            appField
            type="text"
            autocapitalize="characters"
            autocomplete="off"
            enterkeyhint="done"
            spellcheck="false"
            [attr.aria-label]="placeholder"
            [disabled]="disabled()"
            [placeholder]="placeholder"
            [(text)]="promocode"
          />
        </div>
        <button type="submit" appButton [busy]="disabled()">{{ 'global.applyLabel' | var_text }}</button>
      </form>
    </app-page-frame>
  `,
  styles: `
    form {
      display: flex;
      flex-direction: column;
      gap: var(--app-space-16);
      padding: var(--app-space-24) var(--app-space-16);
    }

    .field {
      display: flex;
      align-items: center;
      gap: var(--app-space-12);
      padding: var(--app-space-8) var(--app-space-16);
    }

    i {
      flex: none;
      color: var(--app-surface-icon-color);
      font-size: 1.5rem;
    }

    input {
      font-size: var(--app-text-title);
      font-weight: 600;

      &::placeholder {
        font-size: var(--app-text-body);
        font-weight: 400;
      }
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PromocodePage {
  private readonly alert = inject(AlertService);
  private readonly api = inject(ApiService);
  private readonly nav = inject(NavService);
  private readonly texts = inject(VariablesStateService);
  /**
   * Read as an element, because the page needs the native input in order to focus it.
   */
  private readonly field = viewChild.required<string, ElementRef<HTMLInputElement>>('field', {
    read: ElementRef,
  });

  protected readonly promocode = signal('');
  /** From the tap on, and after a success for good: the code has done its work. */
  protected readonly disabled = signal(false);

  constructor() {
    // The required query has no result until the view has been rendered, so the field can't be
    // reached in the constructor itself. The timer then adds the pause.
    afterNextRender(() => setTimeout(() => this.field().nativeElement.focus(), pauseBeforeFocus));
  }

  protected async applyPromocode(event: Event) {
    // Without this the browser would submit the form itself and load the page anew.
    event.preventDefault();
    // The form can also be submitted from the keyboard, so the state of the button alone wouldn't
    // stop a second request.
    if (this.disabled()) return;
    this.disabled.set(true);
    // Taken before the request, as the buyer may leave the page while it runs or while the message
    // is open.
    const isStillHere = this.nav.noteWhereabouts();
    try {
      await this.api.activatePromocode(this.getPromocode());
    } catch (error) {
      // Released before the message is awaited, so the field is usable as soon as that is closed.
      this.disabled.set(false);
      await this.alert.error(error);
      return;
    }
    // Awaited, unlike a passing notice: going to the main page waits until the buyer has read it.
    await this.alert.alert('', this.texts.getVariable('promocodePage.successMessage'));
    // Whoever has moved on by then stays where they are.
    if (isStillHere()) await this.nav.main();
  }

  /** Nine digits are read more easily in threes, and the platform knows them so. */
  private getPromocode(): string {
    // 123456789 is sent as 123-456-789. A code without nine digits in a row, such as one already
    // written with hyphens, goes out as it was typed.
    return this.promocode().replace(/(\d{3})(\d{3})(\d{3})/, '$1-$2-$3');
  }
}
