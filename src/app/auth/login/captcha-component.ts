import {
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  ElementRef,
  inject,
  isDevMode,
  output,
  signal,
} from '@angular/core';
import { AppStateService } from '../../core/app-state/app-state-service';
import { AlertService } from '../../core/dialogs/alert-service';
import { ScriptLoader } from '../../core/outside/script-loader';
import { GLOBAL_WINDOW } from '../../core/platform/global-window';
import { VariablesStateService } from '../../core/texts/variables-state-service';
import type { SmartCaptcha } from './smart-captcha';

/**
 * The invisible check that a human asks for a confirmation code. It is on when the platform has named a key for it.
 * Each `execute` ends with one of the two events.
 */
@Component({
  selector: 'app-captcha',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CaptchaComponent {
  private readonly alert = inject(AlertService);
  private readonly appState = inject(AppStateService);
  private readonly captchaContainer = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly destroyRef = inject(DestroyRef);
  private readonly scripts = inject(ScriptLoader);
  private readonly texts = inject(VariablesStateService);
  private readonly windowRef = inject(GLOBAL_WINDOW);
  private widget?: Promise<() => void>;

  /** The token for one request. */
  readonly nextEvent = output<string>();
  /** The guest has closed the challenge, or the service has failed. */
  readonly noToken = output();
  /** From `execute` until one of the two. */
  readonly isAwaitingToken = signal(false);

  get isOn(): boolean {
    return !!this.siteKey;
  }

  /**
   * Call when the platform's settings have arrived. Rejects when the check is on and can't be had, unless a guest waits
   * for it already: they read it once.
   */
  async init(): Promise<void> {
    if (!this.isOn) return;
    this.widget = this.drawWidget();
    await this.widget.catch((error: unknown) => {
      this.widget = undefined;
      if (!this.isAwaitingToken()) throw error;
    });
  }

  async execute(): Promise<void> {
    this.isAwaitingToken.set(true);
    try {
      const run = await (this.widget ??= this.drawWidget());
      run();
    } catch (error) {
      this.widget = undefined;
      this.fail(error);
    }
  }

  private get siteKey(): string {
    return this.appState.getConfirmationCodeSettings()?.smart_captcha_site_key ?? '';
  }

  /** Resolves with the way to run the check. */
  private async drawWidget(): Promise<() => void> {
    const { DEPLOYMENT } = this.windowRef;
    await this.scripts.load(DEPLOYMENT?.captchaScriptAddress);
    const captcha = this.windowRef.smartCaptcha;
    if (!captcha) throw new Error('The captcha is missing');

    const captchaWidgetId = captcha.render(this.captchaContainer, {
      sitekey: (isDevMode() && DEPLOYMENT?.captchaDevelopmentKey) || this.siteKey,
      hl: 'ru',
      invisible: true,
      hideShield: true,
    });
    this.listen(captcha, captchaWidgetId);
    this.destroyRef.onDestroy(() => captcha.destroy(captchaWidgetId));
    return () => captcha.execute(captchaWidgetId);
  }

  private listen(captcha: SmartCaptcha, captchaWidgetId: number) {
    captcha.subscribe(captchaWidgetId, 'success', (token) => {
      this.isAwaitingToken.set(false);
      this.nextEvent.emit(token);
      captcha.reset(captchaWidgetId);
    });
    captcha.subscribe(captchaWidgetId, 'challenge-hidden', () => this.giveUp());
    for (const failure of ['network-error', 'javascript-error'] as const) {
      captcha.subscribe(captchaWidgetId, failure, () => this.fail(failure));
    }
  }

  private fail(reason: unknown) {
    if (!this.isAwaitingToken() || this.destroyRef.destroyed) return;
    console.error('The captcha failed', reason);
    void this.alert.error(this.texts.getVariable('apiHelper.checkConnectionWarning'));
    this.giveUp();
  }

  /** A challenge is also hidden after a success. */
  private giveUp() {
    if (this.isAwaitingToken()) this.noToken.emit();
    this.isAwaitingToken.set(false);
  }
}
